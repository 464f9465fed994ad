using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>Where the 3D picture is drawn: straight into the window, or aside when it is smaller than that or has smooth edges.</summary>
sealed unsafe class SceneTarget
{
    readonly Surface _drawn = new(), _resolved = new();
    (int Width, int Height) _window, _size;
    int _samples;

    bool IsScaled => _size != _window;
    bool IsDirect => !IsScaled && _samples == 0;

    public void Begin(Vector2 window, float scale, int samples)
    {
        _window = ((int)window.X, (int)window.Y);
        _size = ((int)MathF.Ceiling(window.X * scale), (int)MathF.Ceiling(window.Y * scale));
        _samples = samples > 1 ? samples : 0;
        Rlgl.BindFramebuffer(Gl.Framebuffer, IsDirect ? 0 : _drawn.Sized(_size, _samples));
        Rlgl.Viewport(0, 0, _size.Width, _size.Height);
    }

    public void End()
    {
        if (IsDirect)
            return;

        // Samples can only be merged between pictures of one size.
        uint source = _drawn.Id;
        if (IsScaled && _samples > 0)
        {
            Copy(source, _resolved.Sized(_size, 0), _size);
            source = _resolved.Id;
        }
        Copy(source, 0, _window);
        Rlgl.BindFramebuffer(Gl.Framebuffer, 0);
        Rlgl.Viewport(0, 0, _window.Width, _window.Height);
    }

    void Copy(uint from, uint to, (int Width, int Height) size)
    {
        Rlgl.BindFramebuffer(Gl.ReadFramebuffer, from);
        Rlgl.BindFramebuffer(Gl.DrawFramebuffer, to);
        int filter = size == _size ? Gl.Nearest : Gl.Linear;
        Gl.BlitFramebuffer(0, 0, _size.Width, _size.Height, 0, 0, size.Width, size.Height, Gl.ColorBit, filter);
    }

    sealed class Surface
    {
        readonly uint _color = NewRenderbuffer(), _depth = NewRenderbuffer();
        ((int Width, int Height) Size, int Samples) _shape;

        public uint Id { get; } = Rlgl.LoadFramebuffer();

        public uint Sized((int Width, int Height) size, int samples)
        {
            if (_shape == (size, samples))
                return Id;

            _shape = (size, samples);
            Rlgl.BindFramebuffer(Gl.Framebuffer, Id);
            Attach(_color, Gl.Rgba8, Gl.ColorAttachment);
            Attach(_depth, Gl.Depth24, Gl.DepthAttachment);
            return Id;
        }

        static uint NewRenderbuffer()
        {
            uint id;
            Gl.GenRenderbuffers(1, &id);
            return id;
        }

        void Attach(uint buffer, int format, int attachment)
        {
            Gl.BindRenderbuffer(Gl.Renderbuffer, buffer);
            Gl.RenderbufferStorageMultisample(Gl.Renderbuffer, _shape.Samples, format, _shape.Size.Width, _shape.Size.Height);
            Gl.FramebufferRenderbuffer(Gl.Framebuffer, attachment, Gl.Renderbuffer, buffer);
        }
    }
}
