using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>
/// Draws the interface over whatever is in the window: one texture, one shader, one call. Only pictures that cameras take part it.
/// </summary>
sealed unsafe class InterfaceRenderer : IDisposable
{
    const int UsualMostQuads = 4096;

    const string VertexShader = """
        #version 330
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 vertexUv;
        layout(location = 2) in vec4 vertexColor;
        uniform vec2 window;
        out vec2 uv;
        out vec4 color;
        void main() { uv = vertexUv; color = vertexColor; gl_Position = vec4(2.0 * position / window - 1.0, 0.0, 1.0); }
        """;

    const string FragmentShader = """
        #version 330
        in vec2 uv;
        in vec4 color;
        uniform sampler2D atlas;
        out vec4 pixel;
        void main() { pixel = texture(atlas, uv) * color; }
        """;

    readonly SceneRenderer _scene;
    readonly InterfaceBatch _batch = new();
    readonly List<uint> _pictures = [];
    readonly Shader _shader = Raylib.LoadShaderFromMemory(VertexShader, FragmentShader);
    readonly uint _vertexArray = Rlgl.LoadVertexArray();
    readonly GpuBuffer _vertices = new(holdsIndices: false, changesOften: true);
    readonly GpuBuffer _indices = new(holdsIndices: true, changesOften: false);
    readonly int _windowUniform;
    int _indexedQuads;
    uint _texture;
    int _textureSize, _filter;

    public InterfaceRenderer(SceneRenderer scene)
    {
        _scene = scene;
        _windowUniform = Raylib.GetShaderLocation(_shader, "window");
        Rlgl.EnableVertexArray(_vertexArray);
        _vertices.Feed(0, 2, Gl.Float, normalized: false, sizeof(InterfaceVertex), offset: 0);
        _vertices.Feed(1, 2, Gl.Float, normalized: false, sizeof(InterfaceVertex), offset: 8);
        _vertices.Feed(2, 4, Gl.UnsignedByte, normalized: true, sizeof(InterfaceVertex), offset: 16);
        IndexQuads(UsualMostQuads);
        Rlgl.DisableVertexArray();
    }

    /// <inheritdoc cref="InterfaceBatch.HidesWorld"/>
    public bool HidesWorld => _batch.HidesWorld;

    /// <inheritdoc cref="InterfaceBatch.IsStill"/>
    public bool IsStill => _batch.IsStill;

    /// <summary>Makes this frame's interface, which <see cref="Draw"/> then shows.</summary>
    /// <param name="window">Its size in pixels.</param>
    public void Prepare(Vector2 window) => _batch.Build(window, mayLag: !Application.IsVirtual);

    /// <inheritdoc cref="Prepare"/>
    public void Draw(Vector2 window)
    {
        if (!_batch.KeepsOldTexture) UpdateTexture(_batch.Atlas);

        TakePictures(window);

        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.EnableShader(_shader.Id);
        Rlgl.SetUniform(_windowUniform, &window, (int)ShaderUniformDataType.Vec2, 1);
        Upload(_batch.Vertices);
        var next = 0;
        for (var i = 0; i < _pictures.Count; i++)
        {
            var picture = _batch.Cameras[i].FirstVertex / 4;
            DrawSprites(next, picture);
            DrawQuads(_pictures[i], picture, picture + 1);
            next = picture + 1;
        }
        DrawSprites(next, _batch.Vertices.Length / 4);
    }

    public void Dispose()
    {
        Rlgl.UnloadTexture(_texture);
        Rlgl.UnloadVertexArray(_vertexArray);
        _vertices.Dispose();
        _indices.Dispose();
        Raylib.UnloadShader(_shader);
    }

    void TakePictures(Vector2 window)
    {
        _pictures.Clear();
        if (_batch.Cameras.Count == 0) return;

        foreach (var (_, camera, pixels) in _batch.Cameras) _pictures.Add(_scene.TakePicture(camera, pixels));
        Rlgl.Viewport(0, 0, (int)window.X, (int)window.Y);
    }

    void Upload(ReadOnlySpan<InterfaceVertex> corners)
    {
        Rlgl.EnableVertexArray(_vertexArray);
        if (corners.Length / 4 > _indexedQuads) IndexQuads(corners.Length / 2);
        if (corners.Length > 0) _vertices.Write(corners);
    }

    /// <summary>Most lie exactly on the window's pixels. In software, reading one pixel of the texture costs much less than mixing four.</summary>
    void DrawSprites(int from, int to)
    {
        while (from < to)
        {
            var isSharp = IsSharp(from);
            var next = from + 1;
            while (next < to && IsSharp(next) == isSharp) next++;
            SetFilter(isSharp ? Gl.Nearest : Gl.Linear);
            DrawQuads(_texture, from, next);
            from = next;
        }
    }

    /// <summary>Each pixel of the window shows exactly one of the texture.</summary>
    bool IsSharp(int quad)
    {
        const float Tolerance = 0.1f;
        var (corner, opposite) = (_batch.Vertices[quad * 4], _batch.Vertices[quad * 4 + 2]);
        var shown = Vector2.Abs(opposite.Uv - corner.Uv) * _textureSize;
        var off = Vector2.Abs(corner.Position - Vector2.Round(corner.Position))
            + Vector2.Abs(Vector2.Abs(opposite.Position - corner.Position) - shown);

        // A single pixel of the texture may be stretched.
        return (off.X < Tolerance || shown.X < 1 + Tolerance) && (off.Y < Tolerance || shown.Y < 1 + Tolerance);
    }

    void SetFilter(int filter)
    {
        if (filter == _filter) return;

        _filter = filter;
        Rlgl.TextureParameters(_texture, Rlgl.TEXTURE_MIN_FILTER, filter);
        Rlgl.TextureParameters(_texture, Rlgl.TEXTURE_MAG_FILTER, filter);
    }

    void DrawQuads(uint texture, int from, int to)
    {
        if (from == to) return;

        Rlgl.EnableTexture(texture);
        Gl.DrawElementsInstanced(Gl.Triangles, (to - from) * 6, Gl.UnsignedInt, from * 6 * sizeof(int), 1);
    }

    void IndexQuads(int quads)
    {
        _indices.Write<int>(Quads.Indices(quads));
        _indexedQuads = quads;
    }

    void UpdateTexture(Atlas atlas)
    {
        if (atlas.Size != _textureSize)
        {
            Rlgl.UnloadTexture(_texture);
            _textureSize = atlas.Size;
            _texture = Rlgl.LoadTexture(null, atlas.Size, atlas.Size, PixelFormat.UncompressedR8G8B8A8, 1);
            _filter = 0;
        }
        foreach (var patch in atlas.Patches)
        {
            fixed (byte* pixels = patch.Pixels)
                Rlgl.UpdateTexture(_texture, patch.X, patch.Y, patch.Width, patch.Height, PixelFormat.UncompressedR8G8B8A8, pixels);
        }
        atlas.Patches.Clear();
    }
}
