namespace Hairpin.Desktop;

/// <summary>Where the mouse was, in pixels from the window's top left, and whether its left button was down.</summary>
/// <param name="IsPress">The button went down just then, in this window. One that is already down may come from another.</param>
readonly record struct MouseState(Vector2 Position, bool IsDown, bool IsPress);

/// <summary>
/// Every move and click of the mouse, in order. Raylib tells only how the mouse stands after all the events of a frame, which loses a
/// touchpad's tap, and in a slow frame any click.
/// </summary>
interface IMouseLog : IDisposable
{
    /// <summary>What has happened since somebody last emptied it.</summary>
    Queue<MouseState> States { get; }
}
