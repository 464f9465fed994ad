namespace Hairpin.Engine;

/// <summary>The finger on the interface, in canvas units.</summary>
/// <param name="Delta">Its way since the last event.</param>
/// <param name="PressedAt">Where it came down.</param>
public readonly record struct PointerEvent(Vector2 Position, Vector2 Delta, Vector2 PressedAt);

/// <summary>
/// A component that hears of a finger that comes down on its object or on something inside it. The nearest one gets the finger,
/// beside the button that may lie between.
/// </summary>
public interface IPointerHandler
{
    void OnPointerDown(PointerEvent finger);

    /// <summary>Follows every <see cref="OnPointerDown"/>, wherever the finger is by then.</summary>
    void OnPointerUp(PointerEvent finger);
}

/// <summary>
/// A component that is dragged by its object or by something inside it. It gets a finger that comes down on itself at once; from a
/// button inside it takes the finger over as soon as that wanders, and then the button isn't clicked.
/// </summary>
public interface IDragHandler
{
    void OnBeginDrag(PointerEvent finger);
    void OnDrag(PointerEvent finger);

    /// <summary>Follows every <see cref="OnBeginDrag"/>.</summary>
    void OnEndDrag(PointerEvent finger);
}
