using System.Diagnostics;

namespace Hairpin.RoughPlay;

/// <summary>Notes every popup that comes unasked and out of its turn, or under a finger that is busy.</summary>
sealed class Doorkeeper(Diary diary) : Component
{
    /// <summary>What a tap leads to comes within this.</summary>
    const double SecondsAfterTouch = 1;

    /// <summary>They ask before they open, and are asked for here by their names alone: a new one has no business in this list.</summary>
    static readonly HashSet<string> Doors =
    [
        nameof(IdleSessionPopupOrchestrator), nameof(TutorialManager), nameof(RoadEnd),
        nameof(RoadQuestObject), nameof(ConnectionManager), nameof(RaceFinishLine),
    ];

    double _touched = double.NegativeInfinity;

    /// <summary>A second chest follows in the popup of the first.</summary>
    ScreenType _open;

    protected override void Listen(Wires wires) => wires.On(ref EventManager.ChangeScreen, Look);

    protected override void Frame()
    {
        _open = EventManager.RecentPopupScreen;
        if (EventSystem.PressBeganOnInterface || EventManager.IsAdPlaying) _touched = Time.Unscaled;
    }

    void Look(ScreenType screen)
    {
        var screens = Container.Current.Resolve<IScreenDataProvider>().GetScreens();
        if (screen == _open || !screens.TryGetValue(screen, out var settings) || !settings.IsPopup) return;

        // The asynchronous parts of a class are classes within it.
        var callers = new StackTrace().GetFrames().Select(frame => frame.GetMethod()?.DeclaringType).OfType<Type>()
            .Select(type => type.DeclaringType ?? type).TakeWhile(type => type != typeof(GameLoop)).ToList();
        if (callers.Exists(type => type.Namespace == "Hairpin.RoughPlay" && type != typeof(Doorkeeper))) return;
        if (callers.Find(type => Doors.Contains(type.Name)) is { } door)
        {
            // On another screen it is what the tap has opened.
            if (EventSystem.IsTouched && EventManager.RecentMainScreen == ScreenType.Idle) diary.NoteFault($"{screen} opens under the finger, by {door.Name}.");
            return;
        }
        if (Time.Unscaled - _touched < SecondsAfterTouch) return;
        var opener = callers.Find(type =>
            type != typeof(Doorkeeper) && type != typeof(ScreenLoader) && type.Namespace!.StartsWith("Hairpin", StringComparison.Ordinal));
        diary.NoteFault($"{screen} opens past the door, by {opener?.Name}.");
    }
}
