namespace Hairpin.Engine;

/// <summary>
/// Looks along its object's +z. Of the enabled cameras one fills the window, with the interface on top. Its field of view spans the
/// height of a tall canvas; a window of another shape shows more round it. Others are shown by a <see cref="CameraImage"/>.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>How much larger a wide window shows all. It is lower than a tall one, but has room at its sides.</summary>
    public const float WideZoom = 1.2f;

    [field: ThreadStatic]
    static List<Camera> All => field ??= [];

    /// <summary>The camera that fills the window: the one of the highest priority, and of those the one enabled last.</summary>
    public static Camera? Current
    {
        get
        {
            Camera? best = null;
            foreach (var camera in All)
            {
                if (camera.FillsWindow && (best is null || camera.Priority >= best.Priority)) best = camera;
            }
            return best;
        }
    }

    public int Priority { get; set; }

    /// <summary>Degrees from the bottom of the canvas to its top.</summary>
    public float FieldOfView { get; set; } = 60;

    public float NearClip { get; set; } = 0.3f;
    public float FarClip { get; set; } = 150;

    /// <summary>Metres to what the picture is about. From far away it is shown through no more fog than from near by.</summary>
    public float Focus { get; set; }

    /// <summary>Swaps left and right.</summary>
    public bool IsMirrored { get; set; }

    /// <summary>A lamp on the camera, from 0 to 1, that shows cars in their true colours at night. It doesn't reach the scenery.</summary>
    public float WorkLight { get; set; }

    /// <summary>Replaces <see cref="Atmosphere.Current"/> while this camera is shown.</summary>
    public Atmosphere? Atmosphere { get; set; }

    /// <summary>It sees no sky and no weather: in a <see cref="CameraImage"/> the interface shows through round a figure.</summary>
    public bool IsTransparent { get; init; }

    /// <summary>Off for the camera of a <see cref="CameraImage"/>.</summary>
    public bool FillsWindow { get; internal set; } = true;

    /// <summary>
    /// On a wide page the middle of its picture lies so far from the window's, in halves of the page: the scene makes room for a panel.
    /// </summary>
    public Vector2 WideShift { get; set; }

    /// <summary>
    /// From a place that is counted from the camera to the camera's space. Kilometres from the world's origin, a matrix that also moves it
    /// would be off by millimetres.
    /// </summary>
    public Matrix4x4 FromEye => Matrix4x4.CreateLookToLeftHanded(Vector3.Zero, Transform.Forward, Transform.Up);

    /// <summary>
    /// From the camera's space to a window or picture of this size, depth from -1 to 1. This is the one place where the left-handed world is
    /// mirrored for the graphics card.
    /// </summary>
    public Matrix4x4 Projection(Vector2 window) =>
        Projection(window, FillsWindow ? Canvas.SizeFor(window).Y * InterfaceBatch.ScaleFor(window) : window.Y);

    /// <param name="height">What the field of view spans.</param>
    Matrix4x4 Projection(Vector2 window, float height)
    {
        var page = Canvas.SizeFor(window);
        var isWide = FillsWindow && page != Canvas.TallPage;
        var zoom = height / MathF.Tan(FieldOfView / 2 * Maths.Deg2Rad) * (isWide ? WideZoom : 1);
        var shift = isWide ? WideShift * page * (height / page.Y) / window : default;
        return new Matrix4x4
        {
            M11 = (IsMirrored ? -zoom : zoom) / window.X,
            M22 = zoom / window.Y,
            M31 = shift.X,
            M32 = shift.Y,
            M33 = (FarClip + NearClip) / (FarClip - NearClip),
            M34 = 1,
            M43 = -2 * FarClip * NearClip / (FarClip - NearClip),
        };
    }

    /// <summary>Where a point of the world appears, in canvas units. Only meaningful if it <see cref="IsInFront"/>.</summary>
    public Vector2 WorldToCanvasPoint(Vector3 world)
    {
        var clip = Vector4.Transform(world - Transform.Position, FromEye * Projection(Canvas.Size, Canvas.Size.Y));
        return (clip.AsVector2() / MathF.Max(clip.W, NearClip) + Vector2.One) / 2 * Canvas.Size;
    }

    public bool IsInFront(Vector3 world) => Vector3.Dot(world - Transform.Position, Transform.Forward) > NearClip;

    protected override void Enabled() => All.Add(this);

    protected override void Disabled() => All.Remove(this);
}
