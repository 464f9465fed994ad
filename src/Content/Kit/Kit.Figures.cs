namespace Hairpin.Content;

public static partial class Kit
{
    const float FigureLens = 20;

    static readonly Atmosphere PlainAir = new() { FogDensity = 0 };

    /// <summary>
    /// A thing in 3D with nothing round it, which lives as long as this image. The camera is turned by <paramref name="angles"/> and
    /// looks at <paramref name="middle"/>; the picture shows so many metres from its bottom to its top.
    /// </summary>
    public static CameraImage Figure(Box box, SceneObject thing, float metres, Vector3 middle, Vector3 angles)
    {
        var camera = new Camera { FieldOfView = FigureLens, Atmosphere = PlainAir, IsTransparent = true };
        var distance = metres / 2 / MathF.Tan(FigureLens / 2 * Maths.Deg2Rad);
        var studio = new SceneObject("Studio");
        studio.Add(thing);
        studio.Add(new SceneObject("Camera")
        {
            Position = middle - Rotation.Euler(angles).Rotate(Vector3.UnitZ) * distance,
            Angles = angles,
            Components = { camera },
        });
        return Group("Figure", box).Add(new CameraImage { Camera = camera, Studio = studio });
    }
}
