namespace Hairpin.Engine;

/// <summary>What the player asks of the finger without touching the mouse.</summary>
/// <param name="Holds">It is to be down.</param>
/// <param name="Drags">From -1, to the left, to 1.</param>
/// <param name="Leaves">It is to tap what leads back.</param>
public readonly record struct FingerKeys(bool Holds, float Drags, bool Leaves);

/// <summary>
/// Moves the one finger for a few keys or a gamepad: down on the road, sideways there, and on the way out of a screen. The game can't tell
/// it from the mouse.
/// </summary>
public sealed class KeyFinger
{
    /// <summary>Canvas units a second.</summary>
    const float DragSpeed = 600;

    /// <summary>As far as the finger goes to either side. The road is narrower, so the way back always counts at once.</summary>
    const float DragReach = 350;

    FingerKeys _before;
    Vector2 _downAt;
    float _dragged;

    /// <summary>The finger is down for a key, and the mouse has to wait.</summary>
    public bool IsDown { get; private set; }

    static Vector2 Road => Canvas.Size / 2;
    static bool IsRoadFree => EventSystem.Raycast(Road) is null;

    /// <summary>Called once a frame, while the mouse leaves the finger alone.</summary>
    public void Follow(FingerKeys keys)
    {
        // A key that is still held when a screen closes goes on to the road, but never presses a button that appears.
        if (keys.Holds && !IsDown && (IsRoadFree ? Road : _before.Holds ? null : OnlyChoice()) is { } place)
        {
            (IsDown, _downAt, _dragged) = (true, place, 0);
            Pointer.Move(place);
            Pointer.Press();
        }
        if (IsDown && !keys.Holds)
        {
            IsDown = false;
            Pointer.Release();
        }
        if (IsDown && _downAt == Road)
        {
            _dragged = Math.Clamp(_dragged + keys.Drags * DragSpeed * Time.UnscaledDelta, -DragReach, DragReach);
            Pointer.Move(Road + new Vector2(_dragged, 0));
        }
        if (keys.Leaves && !_before.Leaves && !IsDown && Reachable().LastOrDefault(button => button.LeadsBack) is { } wayOut)
        {
            Pointer.Move(wayOut.RectTransform.CanvasPosition);
            Pointer.Press();
            Pointer.Release();
        }
        _before = keys;
    }

    /// <summary>
    /// Where to press what goes on, or the one button that can be pressed, or else the page, if it waits for a tap anywhere.
    /// </summary>
    static Vector2? OnlyChoice()
    {
        var choices = Reachable().ToList();
        if (choices is not [])
            return (choices.Find(button => button.LeadsOn) ?? (choices is [var only] ? only : null))?.RectTransform.CanvasPosition;
        return EventSystem.Raycast(Road)?.GetInParents<Button>() is { IsUsable: true } page && page.Get<Backdrop>() is null ? Road : null;
    }

    /// <summary>What a finger can press now, from the back to the front. A button as large as the page isn't a choice.</summary>
    static IEnumerable<Button> Reachable() => InterfaceProbe.Visible<Button>().Where(button =>
        button.IsUsable
        && button.RectTransform.CanvasRect.Height < Canvas.Size.Y * 0.9f
        && EventSystem.Raycast(button.RectTransform.CanvasPosition)?.GetInParents<Button>() == button);
}
