using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>Draws what the current camera sees into the window, and what others see into pictures for the interface.</summary>
sealed class SceneRenderer
{
    /// <summary>Enough to be through before the shortest loading screen is.</summary>
    const int ShadersWarmedAFrame = 2;

    /// <summary>A picture that nobody has looked at for this many frames is freed.</summary>
    const int FramesKept = 120;

    readonly View _view = new(), _pictureView = new();
    readonly Shaders _shaders = new();
    readonly SceneTarget _target = new(Gl.Nearest);
    readonly Shadows _shadows;
    readonly SceneView _scene, _picturedScene;
    readonly SmoothingPass _smoothingPass;
    readonly Dictionary<(Camera Camera, Vector2 Pixels), (SceneTarget Target, long Used)> _pictures = [];
    int _warmShaders;

    public SceneRenderer()
    {
        _shadows = new(_view, _shaders, Store);
        _scene = new(_view, _shaders, Store, _shadows);
        _picturedScene = new(_pictureView, _shaders, Store, _shadows);
        _smoothingPass = new(_view, _shaders, Store);
    }

    public GpuStore Store { get; } = new();

    /// <summary>How edges are smoothed. In software, samples would double the cost of a frame, so a filter does it.</summary>
    public bool Multisamples { get; set; } = !Gl.IsSoftware;

    /// <summary>Hears the name of each part of the window's picture when it has been drawn.</summary>
    public Action<string>? PassDrawn { get; set; }

    public bool IsWarm => _warmShaders == _shaders.All.Count;

    /// <summary>Draws the picture that <see cref="Show"/> then puts into the window.</summary>
    public void Draw(Vector2 window)
    {
        var camera = Camera.Current;
        Store.BeginFrame();
        FreeUnusedPictures();
        _view.Begin(camera, window);
        _scene.Sort();
        if (camera is not null)
            _shadows.Prepare();

        BeginPicture(window);
        Clear(camera is null ? Vector3.Zero : _view.Haze, alpha: 1);
        PassDrawn?.Invoke("clearing, shadow masks");
        if (camera is not null)
            _scene.Draw(_target, PassDrawn);
        WarmShaders();
        if (IsWarm && ShaderWarmUp.TryTake(out var wanted))
            _scene.Warm(_shaders.Of(wanted));
        Gl.StartOnPixels();
    }

    public void Show(Vector2 window)
    {
        _target.End();
        Rlgl.DisableDepthTest();

        // What is stretched is soft enough, and to smooth it first would cost as much as to draw it in full size.
        if (Multisamples || _view.Quality.Samples == 1 || _target.Size != window)
            _target.CopyToWindow();
        else
            _smoothingPass.Draw(_target);
        PassDrawn?.Invoke("smoothing");
    }

    /// <summary>Leaves the window black, for a screen that covers all of it.</summary>
    public void Hide(Vector2 window)
    {
        Store.BeginFrame();
        if (!IsWarm)
            WarmUnseen(window);
        Clear(Vector3.Zero, alpha: 1);
        Rlgl.DisableDepthTest();
    }

    /// <summary>Draws what a camera sees now, and returns the texture that holds it.</summary>
    public uint TakePicture(Camera camera, Vector2 pixels)
    {
        var target = _pictures.TryGetValue((camera, pixels), out var known) ? known.Target : new SceneTarget(Gl.Linear);
        _pictures[(camera, pixels)] = (target, _view.Frame);
        _pictureView.Begin(camera, pixels);
        _picturedScene.Sort();

        // A figure covers few pixels: there real samples are worth their cost in software too.
        target.Begin(pixels, scale: 1, _pictureView.Quality.Samples);
        Clear(camera.IsTransparent ? Vector3.Zero : _pictureView.Haze, alpha: camera.IsTransparent ? 0 : 1);
        _picturedScene.Draw(target);
        target.End();
        Rlgl.DisableDepthTest();
        return target.Texture;
    }

    void BeginPicture(Vector2 window) =>
        _target.Begin(window, _view.Quality.RenderScale, Multisamples ? _view.Quality.Samples : 1);

    void WarmShaders()
    {
        for (var i = 0; i < ShadersWarmedAFrame && !IsWarm; i++)
            _scene.Warm(_shaders.All[_warmShaders++]);
    }

    /// <summary>Behind the loading screen nobody minds a long frame. The last one is for what a change of the quality would need at once.</summary>
    void WarmUnseen(Vector2 window)
    {
        _view.Begin(Camera.Current, window);
        BeginPicture(window);
        WarmShaders();
        if (IsWarm)
        {
            // Of an odd size, as the window's mostly is: in software a texture whose sides are powers of two is another input.
            using var small = new SceneTarget(Gl.Nearest);
            small.Begin(new(10, 10), scale: 0.5f, samples: 1);
            small.End();
            small.CopyToWindow();
        }
        Show(window);
    }

    static void Clear(Vector3 color, float alpha)
    {
        color = Vector3.Min(color, Vector3.One) * 255;
        Rlgl.EnableDepthMask();
        Rlgl.ClearColor((byte)color.X, (byte)color.Y, (byte)color.Z, (byte)(alpha * 255));
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableDepthTest();
    }

    void FreeUnusedPictures()
    {
        foreach (var (place, (target, used)) in _pictures)
        {
            if (_view.Frame - used > FramesKept && _pictures.Remove(place))
                target.Dispose();
        }
    }
}
