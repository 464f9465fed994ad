namespace Hairpin.Engine.Tests;

/// <summary>A running engine with an empty canvas and a finger.</summary>
public abstract class Page : IDisposable
{
    protected static readonly Vector2 Window = new(540, 960);

    protected TestLoop Loop { get; } = new();

    protected SceneObject Root => field ??= NewCanvas();

    public void Dispose()
    {
        Assert.Empty(Loop.Errors);
        Loop.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static T Put<T>(SceneObject parent, Box box, T component) where T : Component =>
        parent.Add(new SceneObject(typeof(T).Name).With(new RectTransform(box))).Add(component);

    protected SceneObject NewCanvas(int order = 0) =>
        Loop.Add(new SceneObject("Canvas").With(new RectTransform(), new Canvas { SortingOrder = order }));

    /// <summary>Presses at the first point, moves through the others, a frame each, and lifts.</summary>
    protected void Touch(params Vector2[] way)
    {
        foreach (var point in way)
        {
            Pointer.Move(point);
            Pointer.Press();
            Loop.Frame();
        }
        Pointer.Release();
        Loop.Frame();
    }
}
