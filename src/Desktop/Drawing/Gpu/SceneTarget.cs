/*
 * Draws a 3D picture into framebuffers of its own, at a scale of the window's size and with
 * several samples per pixel if asked. Begin fits the storage to the size and binds it, CopyDepth
 * can be called while drawing goes on, and End merges the samples and turns back to the window.
 * After that Texture can be shown, or CopyToWindow stretches it over the window. With samples the
 * drawing goes into _sampled, without them straight into _picture, which holds Texture.
 */
using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>Where a 3D picture is drawn before it goes into the window, which may be larger, or into the interface.</summary>
/// <param name="filter">How shaders see between its pixels.</param>
sealed unsafe class SceneTarget(int filter) : IDisposable
{
    readonly uint _picture = Rlgl.LoadFramebuffer(), _sampled = Rlgl.LoadFramebuffer();
    readonly uint _depth = NewRenderbuffer(), _sampledColor = NewRenderbuffer();
    /// <summary>
    /// Both stay 0 until the first CopyDepth, so a picture whose depth nobody reads doesn't pay for
    /// them.
    /// </summary>
    uint _solid, _solidDepth;
    (int Width, int Height) _window, _size, _solidSize;
    int _samples;

    /// <summary>Holds the picture after <see cref="End"/>.</summary>
    public uint Texture { get; private set; }

    public Vector2 Size => new(_size.Width, _size.Height);

    uint Drawn => _samples > 0 ? _sampled : _picture;

    public void Begin(Vector2 window, float scale, int samples)
    {
        _window = ((int)window.X, (int)window.Y);
        // Rounds up, so a small scale can't bring a side down to 0: 540x960 at 0.33 becomes
        // 179x317. One sample counts as none. Storage is made anew only if size or samples differ
        // from the last time.
        var shape = (((int)MathF.Ceiling(window.X * scale), (int)MathF.Ceiling(window.Y * scale)), samples > 1 ? samples : 0);
        if (shape != (_size, _samples))
        {
            (_size, _samples) = shape;
            Reshape();
        }
        Gl.BindFramebuffer(Gl.Framebuffer, Drawn);
        Rlgl.Viewport(0, 0, _size.Width, _size.Height);
    }

    /// <summary>The depth of all that has been drawn so far, as a texture.</summary>
    public uint CopyDepth()
    {
        if (_solidSize != _size) ReshapeDepth();
        Copy(Drawn, _solid, _size, Gl.DepthBit);
        // Copy leaves other framebuffers bound, so what is drawn next has to be led back.
        Gl.BindFramebuffer(Gl.Framebuffer, Drawn);
        return _solidDepth;
    }

    /// <summary>From here on the window is drawn into.</summary>
    public void End()
    {
        // Samples can only be merged between pictures of one size and format, and the window's format is the system's choice.
        if (_samples > 0) Copy(_sampled, _picture, _size);
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        Rlgl.Viewport(0, 0, _window.Width, _window.Height);
    }

    public void CopyToWindow()
    {
        Copy(_picture, 0, _window);
        // Copy left _picture bound for reading; this sets both sides to the window again.
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
    }

    public void Dispose()
    {
        Rlgl.UnloadTexture(Texture);
        Rlgl.UnloadFramebuffer(_picture);
        Rlgl.UnloadFramebuffer(_sampled);
        FreeDepth();
        // The call wants an address, which a local can give without being pinned.
        var (depth, color) = (_depth, _sampledColor);
        Gl.DeleteRenderbuffers(1, &depth);
        Gl.DeleteRenderbuffers(1, &color);
    }

    static uint NewRenderbuffer()
    {
        uint id;
        Gl.GenRenderbuffers(1, &id);
        return id;
    }

    void Copy(uint from, uint to, (int Width, int Height) size, int bits = Gl.ColorBit)
    {
        Gl.BindFramebuffer(Gl.ReadFramebuffer, from);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, to);
        // Merging samples needs equal sizes, and depth can't be smoothed. Both are copied at the
        // picture's own size and so get Nearest; only a window of another size gets Linear.
        var stretching = size == _size ? Gl.Nearest : Gl.Linear;
        Gl.BlitFramebuffer(0, 0, _size.Width, _size.Height, 0, 0, size.Width, size.Height, bits, stretching);
    }

    void Reshape()
    {
        // The first time this is 0, which OpenGL ignores.
        Rlgl.UnloadTexture(Texture);
        Texture = Rlgl.LoadTexture(null, _size.Width, _size.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MIN_FILTER, filter);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MAG_FILTER, filter);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.FramebufferAttach(_picture, Texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        // Takes the depth off _picture. If _sampled is drawn into, _depth gets several samples
        // below, and together with the plain Texture it would make _picture incomplete. Without
        // samples Attach puts it back.
        Rlgl.FramebufferAttach(_picture, 0, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);

        // Attach works on the framebuffer that is bound, so this has to come first.
        Gl.BindFramebuffer(Gl.Framebuffer, Drawn);
        Attach(_depth, Gl.Depth24, Gl.DepthAttachment);
        if (_samples > 0) Attach(_sampledColor, Gl.Rgba8, Gl.ColorAttachment);
    }

    // Samples of depth can only be merged into the format that they have.
    void ReshapeDepth()
    {
        FreeDepth();
        (_solidSize, _solid) = (_size, Rlgl.LoadFramebuffer());
        uint texture;
        Gl.GenTextures(1, &texture);
        _solidDepth = texture;
        Rlgl.EnableTexture(texture);
        Gl.TexImage2D(Gl.Texture2D, 0, Gl.Depth24, _size.Width, _size.Height, 0, Gl.DepthComponent, Gl.UnsignedInt, null);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, Gl.Nearest);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MAG_FILTER, Gl.Nearest);
        Rlgl.FramebufferAttach(_solid, texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }

    void FreeDepth()
    {
        if (_solid == 0) return;
        Rlgl.UnloadTexture(_solidDepth);
        Rlgl.UnloadFramebuffer(_solid);
    }

    void Attach(uint buffer, int format, int attachment)
    {
        Gl.BindRenderbuffer(Gl.Renderbuffer, buffer);
        // With 0 samples this makes plain storage, so one call serves both cases.
        Gl.RenderbufferStorageMultisample(Gl.Renderbuffer, _samples, format, _size.Width, _size.Height);
        Gl.FramebufferRenderbuffer(Gl.Framebuffer, attachment, Gl.Renderbuffer, buffer);
    }
}
