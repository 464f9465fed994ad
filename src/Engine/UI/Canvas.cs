namespace Hairpin.Engine;

/// <summary>
/// The root of a piece of interface. Canvases lie over each other by their sorting order; of equal ones, the one enabled last is
/// on top. A canvas inside another one keeps its place, but is lifted out to its own order.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>What screens are laid out for in any window but a wide one, which has a page of its own.</summary>
    public static readonly Vector2 TallPage = new(1080, 1920);

    /// <summary>
    /// A wide window has a page of its own, as wide as the window, but no wider than this: then the window goes on beside it. It is lower than
    /// the tall one, and so everything is a third larger in a window of the same height.
    /// </summary>
    public static readonly Vector2 WidePage = new(2560, 1440);

    /// <summary>One of each kind, to try a screen on.</summary>
    public static IEnumerable<Vector2> Pages => [TallPage, WidePage];

    /// <summary>From this width for each height on, a window is wide: 4:3, and a rounded pixel less.</summary>
    const float WideFrom = 1.33f;

    /// <summary>The wide page is never narrower. A window that is shows more of the world above and below it.</summary>
    const float NarrowestWide = 2160;

    /// <summary>What screens are laid out for now. The window shows all of it, as large as fits, in its middle.</summary>
    [field: ThreadStatic]
    public static Vector2 Size { get => field == default ? TallPage : field; private set; }

    public static bool IsWide => Size != TallPage;

    public int SortingOrder
    {
        get;
        set
        {
            field = value;
            if (IsRunning) Enlist();
        }
    }

    /// <summary>A wide window shows it as a tall one does, in the middle: it has no wide layout.</summary>
    public bool StaysTall { get; set; }

    /// <summary>Of the canvases below it nothing is seen: it lies on the world alone.</summary>
    public bool HidesOthers { get; init; }

    /// <summary>
    /// Above 0, the canvas is a label in the world with this many metres to a unit. Its origin is the object's position, and it lies
    /// below all other canvases and takes no taps. The scenery doesn't hide it.
    /// </summary>
    public float MetresPerUnit { get; init; }

    /// <summary>
    /// A label stands flat before the camera. Without this it is turned like its object, and read from the side to which the object's
    /// +z points.
    /// </summary>
    public bool FacesCamera { get; init; } = true;

    internal bool IsInWorld => MetresPerUnit > 0;

    internal Rect Area => IsInWorld ? default : new Rect(Vector2.Zero, IsLaidOutWide ? Size : TallPage);

    /// <summary>Its content lies where it belongs on a wide page.</summary>
    internal bool IsLaidOutWide => IsWide && !IsInWorld && !Outermost.StaysTall;

    /// <summary>From its area to the page that all canvases share, where the <see cref="Pointer"/> is.</summary>
    internal Matrix3x2 ToPage
    {
        get
        {
            if (IsInWorld || !IsWide || IsLaidOutWide) return Matrix3x2.Identity;
            var scale = Size.Y / TallPage.Y;
            return Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation((Size.X - TallPage.X * scale) / 2, 0);
        }
    }

    Canvas Outermost => SceneObject.Parent?.GetInParents<Canvas>()?.Outermost ?? this;

    /// <summary>The enabled canvases from the bottom to the top.</summary>
    [field: ThreadStatic]
    internal static List<Canvas> All => field ??= [];

    /// <summary>The page for a window of this size.</summary>
    public static Vector2 SizeFor(Vector2 window) =>
        window.Y > 0 && window.X >= WideFrom * window.Y
            ? new(Math.Clamp(WidePage.Y * window.X / window.Y, NarrowestWide, WidePage.X), WidePage.Y)
            : TallPage;

    /// <summary>From now on everything is laid out for a window of this size.</summary>
    public static void Follow(Vector2 window) => Size = SizeFor(window);

    protected override void Enabled() => Enlist();

    protected override void Disabled() => All.Remove(this);

    void Enlist()
    {
        All.Remove(this);
        All.Insert(All.FindLastIndex(other => !other.LiesAbove(this)) + 1, this);
    }

    bool LiesAbove(Canvas other) => IsInWorld == other.IsInWorld ? SortingOrder > other.SortingOrder : other.IsInWorld;
}
