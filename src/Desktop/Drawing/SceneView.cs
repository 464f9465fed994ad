namespace Hairpin.Desktop;

/// <summary>Draws what one camera sees. <see cref="Draw"/> is the order of the picture.</summary>
sealed class SceneView(View view, Shaders shaders, GpuStore store, Shadows shadows)
{
    static readonly Texture OddSized = new(3, 3, new byte[3 * 3]);

    readonly List<MeshRenderer> _painted = [], _scenery = [], _water = [], _flat = [];
    readonly PaintPass _paintPass = new(view, shaders, store, shadows);
    readonly GroundPass _groundPass = new(view, shaders, store);
    readonly WaterPass _waterPass = new(view, shaders, store);
    readonly PropPass _propPass = new(view, shaders, store);
    readonly BackdropPass _backdropPass = new(view, shaders, store);
    readonly FlatPass _flatPass = new(view, shaders, store);
    readonly TrailPass _trailPass = new(view, shaders, store);
    readonly ParticlePass _particlePass = new(view, shaders, store);
    readonly WeatherPass _weatherPass = new(view, shaders, store);
    readonly Mesh _nothing = new("Nothing", new Vertex[3], [0, 1, 2]);

    /// <summary>Finds what the camera sees, and hands the graphics card some of what may come into view.</summary>
    public void Sort()
    {
        _painted.Clear();
        _scenery.Clear();
        _water.Clear();
        _flat.Clear();
        foreach (var renderer in MeshRenderer.All)
        {
            if (renderer.Mesh is not { TriangleCount: > 0 } mesh)
                continue;
            if (view.Sees(renderer.Bounds))
                ListFor(renderer).Add(renderer);
            else
                store.Prepare(mesh);
        }
    }

    /// <param name="passDrawn">Hears the name of each pass after it.</param>
    public void Draw(SceneTarget target, Action<string>? passDrawn = null)
    {
        _paintPass.Draw(_painted);
        Gl.StartOnPixels();
        passDrawn?.Invoke("cars");
        _propPass.Draw();
        Gl.StartOnPixels();
        passDrawn?.Invoke("props");
        _groundPass.Draw(_scenery);
        Gl.StartOnPixels();
        passDrawn?.Invoke("ground");
        if (!view.IsTransparent)
            _backdropPass.Draw();
        passDrawn?.Invoke("sky and far land");
        _propPass.DrawShadows();
        shadows.Draw(view);
        passDrawn?.Invoke("shadows");
        _waterPass.Draw(_water);
        _flatPass.Draw(_flat);
        _trailPass.Draw();
        passDrawn?.Invoke("water, marks, trails");
        _particlePass.Draw(target);
        if (!view.IsTransparent)
            _weatherPass.Draw();
        passDrawn?.Invoke("particles and weather");
    }

    // Drivers compile a shader when it first draws, for up to a tenth of a second: better behind the loading screen than on the road.
    // A driver compiles a shader again when its inputs change, so this draws with all that any shader reads.
    public void Warm(ShaderProgram shader)
    {
        shader.Use(view);
        store.Bind(texture: null);
        _propPass.DrawOne(_nothing);
        if (shader != shaders.Flat)
            return;

        // In software a texture whose sides aren't powers of two is another input, and the lettering on signs is one.
        store.Bind(OddSized);
        _propPass.DrawOne(_nothing);
    }

    List<MeshRenderer> ListFor(MeshRenderer renderer) => renderer.Shading switch
    {
        Shading.Paint => _painted,
        Shading.Scenery => renderer.IsWater ? _water : _scenery,
        _ => _flat,
    };
}
