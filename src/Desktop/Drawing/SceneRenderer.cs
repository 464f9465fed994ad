using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>Draws what the current camera sees. <see cref="Draw"/> is the order of the picture.</summary>
sealed class SceneRenderer
{
    /// <summary>Enough to be through before the shortest loading screen is.</summary>
    const int ShadersWarmedAFrame = 2;

    static readonly Texture OddSized = new(3, 3, new byte[3 * 3]);

    readonly View _view = new();
    readonly Shaders _shaders = new();
    readonly SceneTarget _target = new();
    readonly List<MeshRenderer> _painted = [], _scenery = [], _flat = [];
    readonly Shadows _shadows;
    readonly PaintPass _paintPass;
    readonly GroundPass _groundPass;
    readonly PropPass _propPass;
    readonly BackdropPass _backdropPass;
    readonly FlatPass _flatPass;
    readonly ParticlePass _particlePass;
    readonly WeatherPass _weatherPass;
    readonly SmoothingPass _smoothingPass;
    readonly Mesh _nothing = new("Nothing", new Vertex[3], [0, 1, 2]);
    int _warmShaders;

    public SceneRenderer()
    {
        _shadows = new(_view, _shaders, Store);
        _paintPass = new(_view, _shaders, Store, _shadows);
        _groundPass = new(_view, _shaders, Store);
        _propPass = new(_view, _shaders, Store);
        _backdropPass = new(_view, _shaders, Store);
        _flatPass = new(_view, _shaders, Store);
        _particlePass = new(_view, _shaders, Store);
        _weatherPass = new(_view, _shaders, Store);
        _smoothingPass = new(_view, _shaders, Store);
    }

    public GpuStore Store { get; } = new();

    /// <summary>How edges are smoothed. In software, samples would double the cost of a frame, so a filter does it.</summary>
    public bool Multisamples { get; set; } = !Gl.IsSoftware;

    public bool IsWarm => _warmShaders == _shaders.All.Count;

    public void Draw(Vector2 window)
    {
        var camera = Camera.Current;
        Store.BeginFrame();
        _view.Begin(camera, window);
        SortRenderers();
        if (camera is not null)
            _shadows.Prepare();

        _target.Begin(window, _view.Quality.RenderScale, Multisamples ? _view.Quality.Samples : 1);
        Clear(camera is null ? Vector3.Zero : _view.Haze);
        Rlgl.EnableDepthTest();
        if (camera is not null)
        {
            _groundPass.Draw(_scenery);
            StartOnPixels();
            _paintPass.Draw(_painted);
            StartOnPixels();
            _propPass.Draw();
            _backdropPass.Draw();
            _shadows.Draw();
            _flatPass.Draw(_flat);
            _particlePass.Draw();
            _weatherPass.Draw();
        }
        for (int i = 0; i < ShadersWarmedAFrame && !IsWarm; i++)
            Warm(_shaders.All[_warmShaders++]);
        ShowInWindow();
    }

    void ShowInWindow()
    {
        _target.End();
        Rlgl.DisableDepthTest();
        if (_view.Quality.Samples > 1 && !Multisamples)
            _smoothingPass.Draw(_target);
        else
            _target.CopyToWindow();
    }

    void SortRenderers()
    {
        _painted.Clear();
        _scenery.Clear();
        _flat.Clear();
        foreach (var renderer in MeshRenderer.All)
        {
            if (renderer.Mesh is not { TriangleCount: > 0 } mesh)
                continue;
            if (_view.Sees(renderer.Bounds))
                ListFor(renderer.Shading).Add(renderer);
            else
                Store.Prepare(mesh);
        }
    }

    List<MeshRenderer> ListFor(Shading shading) => shading switch
    {
        Shading.Paint => _painted,
        Shading.Scenery => _scenery,
        _ => _flat,
    };

    // Drivers compile a shader when it first draws, for up to a tenth of a second: better behind the loading screen than on the road.
    // They compile it anew for other inputs, so it gets all that any shader reads.
    void Warm(ShaderProgram shader)
    {
        shader.Use(_view);
        Store.Bind(texture: null);
        _propPass.DrawOne(_nothing);
        if (shader != _shaders.Flat)
            return;

        // In software a texture whose sides aren't powers of two is another input, and the lettering on signs is one.
        Store.Bind(OddSized);
        _propPass.DrawOne(_nothing);
    }

    // Software OpenGL places corners on this thread and fills pixels on the others, but only once it is told to begin.
    static unsafe void StartOnPixels()
    {
        if (Gl.IsSoftware)
            Gl.Flush();
    }

    static void Clear(Vector3 color)
    {
        color = Vector3.Min(color, Vector3.One) * 255;
        Rlgl.EnableDepthMask();
        Rlgl.ClearColor((byte)color.X, (byte)color.Y, (byte)color.Z, 255);
        Rlgl.ClearScreenBuffers();
    }
}
