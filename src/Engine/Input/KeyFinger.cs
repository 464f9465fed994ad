namespace Hairpin.Engine;

/// <summary>What the player asks of the finger without touching the mouse.</summary>
/// <param name="Holds">It is to be down.</param>
/// <param name="Drags">From -1, to the left, to 1.</param>
/// <param name="Leaves">It is to tap what leads back.</param>
/// <param name="Drives">Where the road is free it is meant, whatever button is chosen. Elsewhere it never presses what is chosen.</param>
/// <param name="Climbs">From -1, down, to 1: on a page, the way to the next button.</param>
public readonly record struct FingerKeys(bool Holds, float Drags, bool Leaves, bool Drives = false, float Climbs = 0);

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

    /// <summary>An arrow that is tapped sooner after driving is still meant for the bend, and chooses no button.</summary>
    const double SecondsOfRest = 0.4;

    /// <summary>So long after a choice, or after what was chosen has done its last for a press, the finger is back on the road.</summary>
    const double SecondsToPress = 4, SecondsToRepeat = 1.5;

    /// <summary>A choice that came unasked isn't pressed sooner: nobody has seen it yet.</summary>
    const double SecondsToNoticeIt = 0.5;

    /// <summary>A key that stays down longer means the road, on a button that does nothing until it is let go, or has just been bought.</summary>
    const double SecondsOfTap = 0.5;

    const double FirstRepeat = 0.5, NextRepeat = 0.16;

    /// <summary>A longer frame counts as this much: nobody could let go of a key in it, or see what it brought.</summary>
    const float LongestFrame = 0.1f;

    double _now;
    FingerKeys _before;
    Vector2 _from;
    bool _isOnRoad;
    float _dragged;
    double _letGo = double.NegativeInfinity, _chosenUntil, _noticedAt, _heldUntil;

    /// <summary>The way on which an arrow asks to go on, how often it has done so by now, and when it does next.</summary>
    ((int Across, int Up) Way, int Steps, double Next) _asked;

    /// <summary>Chosen last, since the finger was on the road.</summary>
    Control? _last;

    /// <summary>The buttons that were pressed since the finger was on the road, the latest last: one of them has led to the page that lies on top.</summary>
    readonly List<Control> _doors = [];

    /// <summary>What was chosen has gone out of sight, as when a page opens or closes.</summary>
    bool _isLost;

    /// <summary>Pressed since it was chosen.</summary>
    Control? _pressed;

    /// <summary>What was shown, or lay further on in a list, when a key last pressed something that costs nothing.</summary>
    HashSet<Control>? _known;

    /// <summary>A key went down where it may mean a tap or the road.</summary>
    bool _mayTap;

    /// <summary>The finger is down for a key, and the mouse has to wait.</summary>
    public bool IsDown { get; private set; }

    /// <summary>The button or slider over which the finger waits.</summary>
    public Control? Chosen { get; private set; }

    /// <summary>The chosen slider was pressed: until it is pressed again, the arrows move it.</summary>
    public bool HasSlider { get; private set; }

    /// <summary>A press beside all buttons drives. In a garage there is nowhere to drive.</summary>
    public bool HasRoad { get; set; } = true;

    static Vector2 Road => Canvas.Size / 2;
    bool IsRoadFree => HasRoad && EventSystem.Raycast(Road) is null;

    /// <summary>Called once a frame, while the mouse leaves the finger alone.</summary>
    public void Follow(FingerKeys keys)
    {
        _now += MathF.Min(Time.UnscaledDelta, LongestFrame);
        if (!IsDown) Forget();
        if (keys.Drives && (Chosen is not null && !IsRoadFree || AsksForChoice(keys))) keys = keys with { Holds = false, Drives = false };
        if (Chosen is Slider && keys.Holds && !_before.Holds) HasSlider = !HasSlider;

        var holds = HasSlider ? SideOf(keys.Drags) != 0 : keys.Holds;
        if (_mayTap && !keys.Holds) BuyAgain();
        if (!holds && IsDown) Release();
        else if (IsDown && Chosen is Button { PointerDown: not null, IsReady: true }) _heldUntil = _now + SecondsToRepeat;
        else if (IsDown && Chosen is Button && _now > _heldUntil && IsRoadFree) SlideOff();
        if (!IsDown && !HasSlider) Choose(WayOf(keys), before: WayOf(_before));
        if (holds && !IsDown && PlaceFor(keys) is { } place) Press(place);
        if (IsDown && (_isOnRoad || HasSlider)) Drag(keys.Drags);
        if (keys.Leaves && !_before.Leaves) Leave();
        (_before, EventSystem.Chosen) = (keys, Chosen);
    }

    /// <summary>A mouse clicks a button while a key drives: for that long the mouse has the finger.</summary>
    public void GiveWayTo(Vector2 click)
    {
        if (IsDown && EventSystem.Raycast(click) is not null) Release();
    }

    /// <summary>Called instead while the mouse is down: then only the way out counts.</summary>
    public void FollowBesideMouse(FingerKeys keys)
    {
        if (keys.Leaves && !_before.Leaves) Leave();
        _before = _before with { Leaves = keys.Leaves };
    }

    /// <summary>What a finger can work now, from the back to the front. A button as large as the page isn't a choice.</summary>
    static IEnumerable<Control> Reachable() =>
        InterfaceProbe.Visible<Control>().Where(control => control is (Button or Slider or TextField) and { IsReady: true } && IsInSight(control));

    /// <summary>With all that lists hold. What most players do next, but can't do yet, will be new once they can.</summary>
    static IEnumerable<Control> Shown() => InterfaceProbe.Visible<Control>().SelectMany(control => control.GetAllInChildren<Control>())
        .Where(control => control.IsReady || control.Appeal < Appeal.Main);

    static bool IsInSight(Control control) =>
        control.IsRunning
        && control.SceneObject.GetInChildren<Graphic>() is not null
        && control.RectTransform.CanvasRect.Height < Canvas.Size.Y * 0.9f
        && EventSystem.Raycast(control.RectTransform.CanvasPosition)?.GetInParents<Control>() == control;

    static ScrollRect? ListWithMore(int side) => InterfaceProbe.Visible<ScrollRect>().Find(list =>
        list.HidesMore(side) && EventSystem.Raycast(list.RectTransform.CanvasPosition)?.GetInParents<ScrollRect>() == list);

    /// <summary>As one reads: row by row, from left to right. What stands beside a larger one is in its row.</summary>
    static List<Control> InReadingOrder(IEnumerable<Control> controls)
    {
        List<(int Row, float X, Control Control)> order = [];
        var (row, bottom) = (0, float.PositiveInfinity);
        foreach (var control in controls.OrderByDescending(control => control.RectTransform.CanvasPosition.Y))
        {
            var (place, rect) = (control.RectTransform.CanvasPosition, control.RectTransform.CanvasRect);
            if (place.Y < bottom) (row, bottom) = (row + 1, rect.Min.Y);
            order.Add((row, place.X, control));
        }
        return [.. order.OrderBy(place => (place.Row, place.X)).Select(place => place.Control)];
    }

    /// <summary>A thumb that only rests on the stick asks for nothing.</summary>
    static int SideOf(float drags) => MathF.Abs(drags) > 0.5f ? MathF.Sign(drags) : 0;

    /// <summary>An arrow up on a page with several buttons, or with a list that goes on. What is being told goes on with any key.</summary>
    bool AsksForChoice(FingerKeys keys) =>
        keys.Climbs > 0 && !_before.Drives && !IsRoadFree && (Reachable().Skip(1).Any() || ListWithMore(-1) is not null)
        && EventSystem.Raycast(Road)?.GetInParents<Button>() is not { LeadsOn: true };

    (int Across, int Up) WayOf(FingerKeys keys) =>
        SideOf(keys.Drags) is not 0 and var side ? (side, 0)
        : keys.Climbs != 0 && (Chosen is not null || !keys.Drives) && !IsRoadFree ? (0, SideOf(keys.Climbs))
        : default;

    void Press(Vector2 place)
    {
        if (Chosen is TextField text)
        {
            // Without the hand, which would lie on what is written.
            text.Focus();
            Chosen = null;
            return;
        }
        (IsDown, _isOnRoad, _from, _dragged, _heldUntil) = (true, place == Road, place, 0, _now + SecondsOfTap);
        if (_isOnRoad) (_last, _asked, _isLost) = (null, default, false);
        if (_isOnRoad) _doors.Clear();
        else if (Chosen is Button { LeadsBack: false } door && !_doors.Contains(door)) _doors.Add(door);
        (_pressed, _known) = (Chosen, Chosen is Button { Commits: false } ? [.. Shown()] : null);
        Pointer.Move(place);
        Pointer.Press();
    }

    void Release()
    {
        (IsDown, _chosenUntil) = (false, _now + SecondsToRepeat);
        if (_isOnRoad) _letGo = _now;
        Pointer.Release();
    }

    void BuyAgain()
    {
        _mayTap = false;
        if (Chosen is not { IsReady: true }) return;
        Tap(Chosen);
        _chosenUntil = _now + SecondsToRepeat;
    }

    static void Tap(Control control)
    {
        Pointer.Move(control.RectTransform.CanvasPosition);
        Pointer.Press();
        Pointer.Release();
    }

    /// <summary>The button isn't pressed then.</summary>
    void SlideOff()
    {
        Pointer.Move(Road);
        Release();
        Chosen = null;
    }

    void Drag(float drags)
    {
        var reach = _isOnRoad ? DragReach : Canvas.Size.X;
        _dragged = Math.Clamp(_dragged + drags * DragSpeed * Time.UnscaledDelta, -reach, reach);
        Pointer.Move(_from + new Vector2(_dragged, 0));
    }

    /// <summary>
    /// By the way out that lies on top, unless a text or a slider is to be left first. A finger that is down lets go of the car, and presses
    /// nothing.
    /// </summary>
    void Leave()
    {
        if (TextField.Focused is not null)
        {
            // In its turn, after what was typed before it.
            Typing.Press(EditKey.Escape);
            return;
        }
        if (HasSlider)
        {
            HasSlider = false;
            return;
        }
        if (IsDown) SlideOff();
        else Pointer.Release();
        if (Reachable().LastOrDefault(control => control.LeadsBack) is { } wayOut) Tap(wayOut);
    }

    Vector2? PlaceFor(FingerKeys keys)
    {
        if (Chosen is Slider slider) return HasSlider ? slider.Handle.CanvasPosition : null;

        // Who steers while he presses means the road.
        bool isRoadFree = IsRoadFree, drives = isRoadFree && (keys.Drives || SideOf(keys.Drags) != 0);
        if (drives) Chosen = null;

        // Whoever has bought there may want one more, or to drive: a tap never drives, and a key that stays down never spends.
        if (isRoadFree && (Chosen is { IsReady: false } || Chosen is Button { Commits: true } && Chosen == _pressed))
        {
            if (!_before.Holds) (_mayTap, _heldUntil) = (true, _now + SecondsOfTap);
            if (_now <= _heldUntil) return null;
            Chosen = null;
        }

        // A key that is still held when a screen closes goes on to the road, but never presses a button that appears. A mouse's click may be
        // about to bring one.
        if (drives || _before.Holds) return isRoadFree && !Pointer.HasMore ? Road : null;
        if (_now < _noticedAt)
        {
            // Whoever presses on and on hasn't looked, and buys nothing by it.
            if (Chosen is Button { Commits: true }) _noticedAt = _now + SecondsToNoticeIt;
            return null;
        }
        if ((Chosen ?? Reachable().FirstOrDefault(control => control.LeadsOn)) is { } meant) return meant.RectTransform.CanvasPosition;
        return isRoadFree ? Road : PlaceOnScreen();
    }

    /// <summary>The one button that isn't a way out, or the page itself, if it waits for a tap anywhere. Among several the player chooses.</summary>
    Vector2? PlaceOnScreen()
    {
        switch (Reachable().ToList())
        {
            case []:
                return EventSystem.Raycast(Road)?.GetInParents<Button>() is { IsUsable: true } page && page.Get<Backdrop>() is null ? Road : null;
            case [var only]:
                return only.LeadsBack ? null : only.RectTransform.CanvasPosition;
            default:
                (Chosen, _noticedAt, _known) = (First(), _now + SecondsToNoticeIt, null);
                return null;
        }
    }

    /// <summary>What has gone, or was chosen long ago, isn't meant any more.</summary>
    void Forget()
    {
        _isLost |= Chosen is not null && !IsInSight(Chosen);
        if (Chosen is not null && (!IsInSight(Chosen) || _now > _chosenUntil && IsRoadFree)) Chosen = null;
        HasSlider &= Chosen is not null;
    }

    /// <summary>Goes on to the next control on the way of an arrow, at once and again while it stays down.</summary>
    void Choose((int Across, int Up) way, (int Across, int Up) before)
    {
        if (way != default && way != before) _asked = (way, 0, _letGo + SecondsOfRest);
        else if (way == default && _asked.Steps > 0) _asked = default;
        if (_asked.Way == default || _now < _asked.Next) return;

        var (from, opened) = (Chosen, FirstOpened());

        // From a button that has opened nothing the hand goes on: it has led to no page.
        if (from is not null && opened is null) _doors.Remove(from);
        _last = Chosen = from is null ? Neighbour() ?? Door() ?? opened ?? First()
            : opened ?? (_asked.Way.Up != 0 ? GoUp(from, _asked.Way.Up) : GoOn(from, _asked.Way.Across));
        _isLost = false;
        _asked = (_asked.Way, _asked.Steps + 1, _now + (_asked.Steps == 0 ? FirstRepeat : NextRepeat));
        (_chosenUntil, _noticedAt, _pressed, _known) = (_now + SecondsToPress, 0, null, null);

        // So that the next one of a list comes in sight, too. Where it is the same, the list is on its way to show more.
        if (Chosen != from) Chosen?.GetInParents<ScrollRect>()?.CenterOn(Chosen.RectTransform);
    }

    /// <summary>Where a list is still in sight, but what was chosen there has gone, as when it was bought: what it offers next.</summary>
    Control? Neighbour() => _isLost && _last is { } gone && !IsInSight(gone) && gone.GetInParents<ScrollRect>() is { } list
        ? First(Reachable().Where(control => control.GetInParents<ScrollRect>() == list))
        : null;

    /// <summary>Where a page has closed, the button that led to it: whatever else calls there, nobody has gone to it.</summary>
    Control? Door() => _isLost ? _doors.FindLast(IsInSight) : null;

    /// <summary>
    /// What most wants to be pressed; of equals the nearest to where the finger was before. To begin with, that is the first tab of the driving
    /// screen, or the top left of any other.
    /// </summary>
    Control? First(IEnumerable<Control>? among = null)
    {
        var start = _last is not null && IsInSight(_last) ? _last.RectTransform.CanvasPosition
            : new Vector2(0, IsRoadFree ? 0 : Canvas.Size.Y);
        return (among ?? Reachable()).MinBy(control => (-(int)control.Appeal, Vector2.Distance(control.RectTransform.CanvasPosition, start)));
    }

    /// <summary>Whoever has opened a panel by its tab wants to go in.</summary>
    Control? FirstOpened() =>
        _known is null ? null : First(Reachable().Where(control => control.Appeal > Appeal.WayBack && !_known.Contains(control)));

    /// <summary>To the nearest one above, or below; at its end a list shows what else it holds.</summary>
    static Control GoUp(Control chosen, int up)
    {
        var (from, height) = (chosen.RectTransform.CanvasPosition, chosen.RectTransform.CanvasRect.Height);
        var next = Reachable()
            .Select(control => (Control: control, Way: (control.RectTransform.CanvasPosition - from) * new Vector2(1, up)))
            .Where(each => each.Way.Y > height / 2)
            .OrderBy(each => each.Way.Y + MathF.Abs(each.Way.X) / 2)
            .FirstOrDefault().Control;
        if (next is null && ListWithMore(-up) is { Vertical: true } list) list.Roll(up);
        return next ?? chosen;
    }

    /// <summary>
    /// To the next one in reading order; after the last comes the first, once a list has shown all that it holds. On the road, what only explains
    /// or takes time lies at the far end, so that nobody slips there from the upgrades.
    /// </summary>
    Control GoOn(Control chosen, int side)
    {
        var order = InReadingOrder(Reachable().Append(chosen).Distinct());
        if (IsRoadFree && order.Find(control => control.Appeal != Appeal.Aside) is { } farthest)
            order = [.. order.OrderBy(control => control == farthest ? 0 : control.Appeal == Appeal.Aside ? 1 : 2)];

        var next = order.IndexOf(chosen) + side;
        if (next >= 0 && next < order.Count) return order[next];

        // Who has just bought there looks for another upgrade, not for what lies at the other end. If he does, he asks once more.
        if (IsRoadFree && chosen == _pressed) return chosen;
        if (IsRoadFree || ListWithMore(side) is not { } list) return order[(next + order.Count) % order.Count];
        list.Roll(-side);
        return chosen;
    }
}
