namespace Hairpin.Engine;

/// <summary>What the player asks of the finger without touching the mouse.</summary>
/// <param name="Holds">It is to be down.</param>
/// <param name="Drags">From -1, to the left, to 1.</param>
/// <param name="Leaves">It is to tap what leads back.</param>
/// <param name="Drives">Where the road is free it is meant, whatever button is chosen.</param>
public readonly record struct FingerKeys(bool Holds, float Drags, bool Leaves, bool Drives = false);

/// <summary>
/// Moves the one finger for a few keys or a gamepad: down on the road and sideways there, from button to button while it is up, and on the
/// way out of a screen. The game can't tell it from the mouse.
/// </summary>
public sealed class KeyFinger
{
    /// <summary>Canvas units a second.</summary>
    const float DragSpeed = 600;

    /// <summary>As far as the finger goes to either side. The road is narrower, so the way back always counts at once.</summary>
    const float DragReach = 350;

    /// <summary>Who has just let the road go still steers, and chooses nothing.</summary>
    const double SecondsOfRest = 1;

    /// <summary>So long after a choice, or after a press on what was chosen, the finger is back on the road.</summary>
    const double SecondsToPress = 4, SecondsToRepeat = 1.5;

    const double FirstRepeat = 0.45, NextRepeat = 0.16;

    /// <summary>Buttons whose middles differ less in height stand in one row.</summary>
    const float RowHeight = 60;

    FingerKeys _before;
    bool _isOnRoad;
    float _dragged;
    double _letGo = double.NegativeInfinity, _chosenUntil, _nextChoice;

    /// <summary>Chosen last, since the finger was on the road.</summary>
    Button? _last;

    /// <summary>The finger is down for a key, and the mouse has to wait.</summary>
    public bool IsDown { get; private set; }

    /// <summary>The button over which the finger waits.</summary>
    public Button? Chosen { get; private set; }

    static Vector2 Road => Canvas.Size / 2;
    static bool IsRoadFree => EventSystem.Raycast(Road) is null;

    /// <summary>Called once a frame, while the mouse leaves the finger alone.</summary>
    public void Follow(FingerKeys keys)
    {
        if (!IsDown)
            Choose(keys.Drags);
        if (keys.Holds && !IsDown && PlaceFor(keys) is { } place)
        {
            (IsDown, _isOnRoad, _dragged) = (true, place == Road, 0);
            Pointer.Move(place);
            Pointer.Press();
        }
        if (IsDown && !keys.Holds)
        {
            (IsDown, _chosenUntil) = (false, Time.Unscaled + SecondsToRepeat);
            if (_isOnRoad)
                (_letGo, _last) = (Time.Unscaled, null);
            Pointer.Release();
        }
        if (IsDown && _isOnRoad)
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

    /// <summary>Where to press the one button that can be pressed and isn't a way out, or else the page, if it waits for a tap anywhere.</summary>
    static Vector2? OnlyChoice()
    {
        var choices = Reachable().ToList();
        if (choices is not [])
            return choices is [{ LeadsBack: false } only] ? only.RectTransform.CanvasPosition : null;
        return EventSystem.Raycast(Road)?.GetInParents<Button>() is { IsUsable: true } page && page.Get<Backdrop>() is null ? Road : null;
    }

    /// <summary>What a finger can press now, from the back to the front. A button as large as the page isn't a choice.</summary>
    static IEnumerable<Button> Reachable() => InterfaceProbe.Visible<Button>().Where(IsReachable);

    static bool IsReachable(Button button) => button.IsReady && IsInSight(button);

    static bool IsInSight(Button button) =>
        button.IsRunning
        && button.SceneObject.GetInChildren<Graphic>() is not null
        && button.RectTransform.CanvasRect.Height < Canvas.Size.Y * 0.9f
        && EventSystem.Raycast(button.RectTransform.CanvasPosition)?.GetInParents<Button>() == button;

    /// <summary>As one reads: row by row, from left to right.</summary>
    static (float Row, float X) PlaceInOrder(Button button)
    {
        var place = button.RectTransform.CanvasPosition;
        return (-MathF.Round(place.Y / RowHeight), place.X);
    }

    /// <summary>A thumb that only rests on the stick asks for nothing.</summary>
    static bool IsAside(float drags) => MathF.Abs(drags) > 0.5f;

    Vector2? PlaceFor(FingerKeys keys)
    {
        // Who steers while he presses means the road.
        bool isRoadFree = IsRoadFree, drives = isRoadFree && (keys.Drives || IsAside(keys.Drags));
        if (drives)
            Chosen = null;

        // A key that is still held when a screen closes goes on to the road, but never presses a button that appears.
        if (drives || _before.Holds)
            return isRoadFree ? Road : null;
        var meant = Chosen ?? Reachable().FirstOrDefault(button => button.LeadsOn);
        return meant?.RectTransform.CanvasPosition ?? (isRoadFree ? Road : OnlyChoice());
    }

    /// <summary>Moves on to the next button at that side, at once and again while the key stays down.</summary>
    void Choose(float drags)
    {
        double now = Time.Unscaled;
        if (Chosen is not null && (!IsReachable(Chosen) || now > _chosenUntil && IsRoadFree))
            Chosen = null;

        bool isHeld = IsAside(drags);
        if (!isHeld)
            _nextChoice = 0;
        else if (now < _letGo + SecondsOfRest)
            _nextChoice = double.PositiveInfinity;
        if (!isHeld || now < _nextChoice)
            return;

        _last = Chosen = Beside(drags > 0 ? 1 : -1) ?? Chosen;
        (_nextChoice, _chosenUntil) = (now + (_nextChoice == 0 ? FirstRepeat : NextRepeat), now + SecondsToPress);

        // So that the next one of a list comes in sight, too.
        Chosen?.GetInParents<ScrollRect>()?.CenterOn(Chosen.RectTransform);
    }

    /// <summary>
    /// The next button in reading order, at the end the first one again, also after one that can't be pressed any more. To begin with, one low
    /// on that side, where the next action is, that leads on rather than back.
    /// </summary>
    Button? Beside(int side)
    {
        if (_last is null || !IsInSight(_last) || Time.Unscaled > _chosenUntil + SecondsToPress)
        {
            var start = Road + new Vector2(side * 0.25f, IsRoadFree ? -0.375f : -0.25f) * Canvas.Size;
            return Reachable().MinBy(button => (!button.LeadsOn, button.LeadsBack, Vector2.Distance(button.RectTransform.CanvasPosition, start)));
        }
        List<Button> order = [.. Reachable().Append(_last).Distinct().OrderBy(PlaceInOrder)];
        return order[(order.IndexOf(_last) + side + order.Count) % order.Count];
    }
}
