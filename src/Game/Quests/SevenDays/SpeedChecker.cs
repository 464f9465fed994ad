namespace Hairpin.Game;

/// <summary>
/// Tells, whenever the finger leaves the road, for which days of the challenge the car has been faster than ever. What counts is how fast it
/// gets on: the speedometer also shows wheels that spin.
/// </summary>
public sealed class SpeedChecker : Component
{
    float _sessionPeakSpeed;

    protected override void Frame()
    {
        if (Pointer.Pressed) _sessionPeakSpeed = 0;
        if (Pointer.IsDown) _sessionPeakSpeed = MathF.Max(_sessionPeakSpeed, DVK_GameInputProvider.CarOnRoad?.speed ?? 0);
        if (Pointer.Released && _sessionPeakSpeed > 0) Report(_sessionPeakSpeed);
    }

    static void Report(float peak)
    {
        for (int day = 1, days = Counting.OpenDays(); day <= days; day++)
        {
            if (peak > QuestEventManager.GetProgress?.Invoke(ProgressUseType.SevenDayChallenge, ProgressType.ReachSpeed, day))
                EventManager.MaxSpeedChanged?.Invoke(day, peak);
        }
    }
}
