/*
 * Plays one windowed session through the menus and then through each hill of a mountain, and
 * prints the median and the dearest frame of every stop. Run opens each menu, then ends a hill,
 * holds the finger until input is blocked, claims and spins. Measure records the frames around
 * such an event and ranks them by the time of the game's thread. All steps share the one session,
 * so each must leave the screen on which the next one begins.
 */
namespace Hairpin.Benchmarks;

/// <summary>
/// The dearest frames as the menus first open and round the four ends of the first mountain, by the time that the game's thread has
/// run in them.
/// </summary>
static class EndsBenchmark
{
    public static void Run(WindowSize size)
    {
        using var session = new Session(size);
        session.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle);
        session.Game.Get<GenericParameter<bool>>("FreezeStamina").Value = true;
        (EventManager.IsForcedPowerActive, EventManager.ForcedPower) = (true, 10);
        Console.WriteLine("thread, ms       median    worst   on the clock: game, scene, interface, compiling, collecting");

        // Kept because the Tuning panel takes its place, and the hills are to be measured with the
        // usual one open.
        var usualPanel = EventManager.CurrentPanelType;
        foreach (var screen in new[] { ScreenType.Settings, ScreenType.ProgressMap })
        {
            Measure(session, $"{screen}", seconds: 1, () => EventManager.ChangeScreen?.Invoke(screen));
            EventManager.HidePopupScreen?.Invoke(screen);
        }
        Measure(session, "Tuning", seconds: 1, () => EventManager.OnPanelChanged?.Invoke(PanelType.Tuning));
        EventManager.OnPanelChanged?.Invoke(usualPanel);

        for (var hill = 1; hill <= LevelDatabaseSO.CarsPerMountain; hill++)
        {
            EventManager.CompleteCurrentHill?.Invoke();
            session.Record(seconds: 1);
            session.Game.Finger.Down();
            // The finger stays down until the game blocks input, and the arrival is measured only
            // from there.
            session.RunUntil(() => InputBlock.IsHeld);
            session.Game.Finger.Up();
            Measure(session, $"arrival {hill}");
            session.RunUntil(() => InterfaceProbe.FindButton("Claim") is not null);
            Press(session, "Claim");
            Measure(session, $"claim {hill}");

            // Reels draw the next car.
            session.RunUntil(() =>
            {
                if (InterfaceProbe.FindButton("Spin") is not null) Press(session, "Spin");
                // Asked after the press above, so one wait covers several spins: it ends only when
                // the reels are done and input is free again.
                return !RollScreenCarRevealAction.IsRollFlowActive && !InputBlock.IsHeld;
            });
        }
    }

    static void Press(Session session, string button)
    {
        session.Game.Finger.Down(button);
        session.Frame();
        session.Game.Finger.Up();
    }

    static void Measure(Session session, string name, double seconds = 4.5, Action? opening = null)
    {
        // The callback clears opening after its first call. The screen thus opens once, while
        // frames are being recorded, and the cost of opening it is among them.
        var frames = session.Record(seconds, () =>
        {
            opening?.Invoke();
            opening = null;
            return false;
        });
        var ranked = frames.OrderBy(frame => frame.MainThread).ToList();
        var worst = ranked[^1];
        double[] parts = [worst.Cost.Game, worst.Cost.Scene, worst.Cost.Interface, worst.Compiling, worst.Collecting];
        // The median is the element at half the count, the upper of the two middle ones if the
        // count is even: the third of four. The time at the end counts from the first recorded
        // frame.
        Console.WriteLine($"{name,-14}{ranked[ranked.Count / 2].MainThread * 1000,9:F1}{worst.MainThread * 1000,9:F1}   "
            + $"{string.Join(", ", parts.Select(part => $"{part * 1000:F1}"))} at {worst.Time - frames[0].Time:F1} s");
    }
}
