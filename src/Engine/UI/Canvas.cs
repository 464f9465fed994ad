namespace Hairpin.Engine;

/// <summary>
/// The root of a piece of interface. Canvases lie over each other by their sorting order; of equal ones, the one enabled last is
/// on top. A canvas inside another one keeps its place, but is lifted out to its own order.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>What every screen is laid out for. The window shows all of it, as large as fits, in its middle.</summary>
    public static readonly Vector2 Size = new(1080, 1920);

    public int SortingOrder
    {
        get;
        set
        {
            field = value;
            if (IsRunning)
                Enlist();
        }
    }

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

    internal Rect Area => IsInWorld ? default : new Rect(Vector2.Zero, Size);

    /// <summary>The enabled canvases from the bottom to the top.</summary>
    [field: ThreadStatic]
    internal static List<Canvas> All => field ??= [];

    protected override void Enabled() => Enlist();

    protected override void Disabled() => All.Remove(this);

    void Enlist()
    {
        All.Remove(this);
        All.Insert(All.FindLastIndex(other => !other.LiesAbove(this)) + 1, this);
    }

    bool LiesAbove(Canvas other) => IsInWorld == other.IsInWorld ? SortingOrder > other.SortingOrder : other.IsInWorld;
}
