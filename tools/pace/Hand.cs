namespace Hairpin.Pace;

/// <summary>Taps what a player could press now.</summary>
sealed class Hand(GameHost game)
{
    const double BeforeBuying = 0.9;

    Button? _lastTapped;

    /// <summary>The first of these buttons that can be pressed, and paid for.</summary>
    public bool TryTap(params ReadOnlySpan<string> names)
    {
        var buttons = InterfaceProbe.Visible<Button>();
        foreach (var name in names)
        {
            foreach (var button in buttons)
            {
                if (button.Name == name && TryTap(button)) return true;
            }
        }
        return false;
    }

    public bool TryTap(Button button)
    {
        var point = button.RectTransform.CanvasPosition;
        var isFree = button.Interactable && button is not IStateful { State: ControlState.TooExpensive or ControlState.Locked };
        if (!isFree || EventSystem.Raycast(point)?.GetInParents<Button>() != button) return false;

        // A second click where something was collected a moment ago buys nothing, so he pauses first.
        if (button.Commits && button != _lastTapped) game.Run(BeforeBuying);
        _lastTapped = button;
        game.Finger.Tap(point.X, point.Y);
        return true;
    }
}
