using Raylib_cs;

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

    public void Draw(SceneTarget target)
    {
        _groundPass.Draw(_scenery);
        StartOnPixels();
        _paintPass.Draw(_painted);
        StartOnPixels();
        _propPass.Draw();
        if (!view.IsTransparent)
            _backdropPass.Draw();
        shadows.Draw(view);
        _waterPass.Draw(_water);
        _flatPass.Draw(_flat);
        _trailPass.Draw();
        _particlePass.Draw(target);
        if (!view.IsTransparent)
            _weatherPass.Draw();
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

    // Software OpenGL places corners on this thread and fills pixels on the others, but only once it is told to begin.
    static unsafe void StartOnPixels()
    {
        if (Gl.IsSoftware)
            Gl.Flush();
    }

    List<MeshRenderer> ListFor(MeshRenderer renderer) => renderer.Shading switch
    {
        Shading.Paint => _painted,
        Shading.Scenery => renderer.IsWater ? _water : _scenery,
        _ => _flat,
    };
}
