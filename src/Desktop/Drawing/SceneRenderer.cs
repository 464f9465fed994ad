using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>Draws what the current camera sees. <see cref="Draw"/> is the order of the picture.</summary>
sealed class SceneRenderer
{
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
    }

    public GpuStore Store { get; } = new();

    /// <summary>Whether edges are smoothed as the quality asks. In software that would double the cost of a frame.</summary>
    public bool MaySmooth { get; set; } = !Gl.IsSoftware;

    public bool IsWarm => _warmShaders == _shaders.All.Count;

    public void Draw(Vector2 window)
    {
        var camera = Camera.Current;
        Store.BeginFrame();
        _view.Begin(camera, window);
        SortRenderers();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        if (camera is not null)
            _shadows.Prepare();

        // In software, stretching a slightly smaller picture costs as much as it saves, and only blurs it.
        float scale = Gl.IsSoftware && _view.Quality.RenderScale > 0.8f ? 1 : _view.Quality.RenderScale;
        _target.Begin(window, scale, MaySmooth ? _view.Quality.Samples : 1);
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
        WarmNextShader();
        _target.End();
        RestoreRaylib();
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
                (renderer.Shading switch { Shading.Paint => _painted, Shading.Scenery => _scenery, _ => _flat }).Add(renderer);
            else
                Store.Prepare(mesh);
        }
    }

    // Drivers compile a shader when it first draws, for up to a tenth of a second: better behind the loading screen than on the road.
    // They compile it anew for other inputs, so it gets all that any shader reads.
    void WarmNextShader()
    {
        if (IsWarm)
            return;

        _shaders.All[_warmShaders++].Use(_view);
        Store.Bind(texture: null);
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

    static void RestoreRaylib()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(1);
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }
}
