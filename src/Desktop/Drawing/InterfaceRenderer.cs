using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>Draws the interface over whatever is in the window: one texture, one shader, one call.</summary>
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

    readonly InterfaceBatch _batch = new();
    readonly Shader _shader = Raylib.LoadShaderFromMemory(VertexShader, FragmentShader);
    readonly uint _vertexArray = Rlgl.LoadVertexArray();
    readonly GpuBuffer _vertices = new(holdsIndices: false, changesOften: true);
    readonly GpuBuffer _indices = new(holdsIndices: true, changesOften: false);
    readonly int _windowUniform;
    int _indexedQuads;
    uint _texture;
    int _textureSize;

    public InterfaceRenderer()
    {
        _windowUniform = Raylib.GetShaderLocation(_shader, "window");
        Rlgl.EnableVertexArray(_vertexArray);
        _vertices.Feed(0, 2, Gl.Float, normalized: false, sizeof(InterfaceVertex), offset: 0);
        _vertices.Feed(1, 2, Gl.Float, normalized: false, sizeof(InterfaceVertex), offset: 8);
        _vertices.Feed(2, 4, Gl.UnsignedByte, normalized: true, sizeof(InterfaceVertex), offset: 16);
        IndexQuads(UsualMostQuads);
        Rlgl.DisableVertexArray();
    }

    /// <param name="window">Its size in pixels.</param>
    public void Draw(Vector2 window)
    {
        _batch.Build(window, mayLag: !Application.IsVirtual);
        if (!_batch.KeepsOldTexture)
            UpdateTexture(_batch.Atlas);

        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.EnableShader(_shader.Id);
        Rlgl.SetUniform(_windowUniform, &window, (int)ShaderUniformDataType.Vec2, 1);
        Rlgl.EnableTexture(_texture);
        DrawQuads(_batch.Vertices);
    }

    public void Dispose()
    {
        Rlgl.UnloadTexture(_texture);
        Rlgl.UnloadVertexArray(_vertexArray);
        _vertices.Dispose();
        _indices.Dispose();
        Raylib.UnloadShader(_shader);
    }

    void DrawQuads(ReadOnlySpan<InterfaceVertex> corners)
    {
        int quads = corners.Length / 4;
        if (quads == 0)
            return;

        Rlgl.EnableVertexArray(_vertexArray);
        if (quads > _indexedQuads)
            IndexQuads(2 * quads);
        _vertices.Write(corners);
        Gl.DrawElementsInstanced(Gl.Triangles, quads * 6, Gl.UnsignedInt, 0, 1);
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
            Rlgl.TextureParameters(_texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
            Rlgl.TextureParameters(_texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        }
        foreach (var patch in atlas.Patches)
        {
            fixed (byte* pixels = patch.Pixels)
                Rlgl.UpdateTexture(_texture, patch.X, patch.Y, patch.Width, patch.Height, PixelFormat.UncompressedR8G8B8A8, pixels);
        }
        atlas.Patches.Clear();
    }
}
