using System.Runtime.InteropServices;
using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>Draws the interface over whatever is in the window: one texture, one shader, as a rule one call.</summary>
sealed unsafe class InterfaceRenderer : IDisposable
{
    /// <summary>As many as 16-bit indices reach.</summary>
    const int QuadsInACall = 16384;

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
        uniform sampler2D texture0;
        out vec4 pixel;
        void main() { pixel = texture(texture0, uv) * color; }
        """;

    readonly InterfaceBatch _batch = new();
    readonly Shader _shader = Raylib.LoadShaderFromMemory(VertexShader, FragmentShader);
    readonly int _windowUniform;
    readonly uint _vertexArray;
    readonly uint _vertexBuffer;
    readonly uint _indexBuffer;
    uint _texture;
    int _textureSize;

    public InterfaceRenderer()
    {
        _windowUniform = Raylib.GetShaderLocation(_shader, "window");
        _vertexArray = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_vertexArray);
        _vertexBuffer = Rlgl.LoadVertexBuffer(null, QuadsInACall * 4 * sizeof(InterfaceVertex), true);
        Rlgl.SetVertexAttribute(0, 2, Rlgl.FLOAT, false, sizeof(InterfaceVertex), 0);
        Rlgl.SetVertexAttribute(1, 2, Rlgl.FLOAT, false, sizeof(InterfaceVertex), 8);
        Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(InterfaceVertex), 16);
        for (uint attribute = 0; attribute < 3; attribute++)
            Rlgl.EnableVertexAttribute(attribute);

        ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
        var indices = new ushort[QuadsInACall * 6];
        for (int i = 0; i < indices.Length; i++)
            indices[i] = (ushort)(i / 6 * 4 + corners[i % 6]);
        fixed (ushort* data = indices)
            _indexBuffer = Rlgl.LoadVertexBufferElement(data, indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    public void Draw()
    {
        var window = new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        _batch.Build(window, mayLag: !Application.IsVirtual);
        Rlgl.DrawRenderBatchActive();
        Rlgl.ActiveTextureSlot(0);
        if (!_batch.KeepsOldTexture)
            UpdateTexture(_batch.Atlas);

        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableShader(_shader.Id);
        Rlgl.SetUniform(_windowUniform, &window, (int)ShaderUniformDataType.Vec2, 1);
        Rlgl.EnableTexture(_texture);
        Rlgl.EnableVertexArray(_vertexArray);
        for (var left = _batch.Vertices; !left.IsEmpty;)
        {
            int count = Math.Min(left.Length, QuadsInACall * 4);
            fixed (InterfaceVertex* data = left)
                Rlgl.UpdateVertexBuffer(_vertexBuffer, data, count * sizeof(InterfaceVertex), 0);
            DrawElements(0, count / 4 * 6, null);
            left = left[count..];
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
    }

    public void Dispose()
    {
        Rlgl.UnloadTexture(_texture);
        Rlgl.UnloadVertexBuffer(_vertexBuffer);
        Rlgl.UnloadVertexBuffer(_indexBuffer);
        Rlgl.UnloadVertexArray(_vertexArray);
        Raylib.UnloadShader(_shader);
    }

    [DllImport("raylib", EntryPoint = "rlDrawVertexArrayElements")]
    static extern void DrawElements(int offset, int count, void* buffer);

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
