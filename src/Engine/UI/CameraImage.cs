namespace Hairpin.Engine;

/// <summary>
/// Shows in its rectangle what a camera sees: a figure on a screen, the road behind a car. That camera then never fills the window.
/// </summary>
public sealed class CameraImage : Graphic
{
    static readonly Vector3 FirstStudio = new(0, -2000, 0), NextStudio = new(300, 0, 0);

    public required Camera Camera
    {
        get;
        init
        {
            field = value;
            value.FillsWindow = false;
        }
    }

    /// <summary>
    /// A sleeping tree for this picture alone, such as a figure with its camera. It is awake while the image is, far below the world.
    /// </summary>
    public SceneObject? Studio { get; init; }

    /// <summary>Whose studio stands in which place.</summary>
    [field: ThreadStatic]
    static List<CameraImage?> Places => field ??= [];

    protected override void Enabled()
    {
        if (Studio is null) return;

        var place = Places.IndexOf(null);
        if (place < 0)
        {
            place = Places.Count;
            Places.Add(null);
        }
        Places[place] = this;
        Studio.Transform.Position = FirstStudio + NextStudio * place;
        Studio.Active = true;
        if (Studio.Scene is null) SceneObject.Scene!.Add(Studio);
    }

    protected override void Disabled()
    {
        if (Studio is null) return;

        Studio.Active = false;
        Places[Places.IndexOf(this)] = null;
    }

    protected override void Destroyed() => Studio?.Destroy();

    protected internal override void Paint(Painter painter, Rect rect)
    {
        if (Camera.IsRunning) painter.DrawCamera(Camera, rect, Color);
    }
}
