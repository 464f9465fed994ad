using Hub = Hairpin.Game.SevenDayChallenge.EventManager;

namespace Hairpin.Game;

/// <summary>Tells, whenever the finger leaves the road, for which days of the challenge the car has been faster than ever.</summary>
public sealed class SpeedChecker : Component
{
    [Inject("Speed")] GenericParameter<float> _playerSpeed = null!;

    float _sessionPeakSpeed;

    protected override void Frame()
    {
        if (Pointer.Pressed) _sessionPeakSpeed = 0;
        if (Pointer.IsDown) _sessionPeakSpeed = MathF.Max(_sessionPeakSpeed, _playerSpeed.Value);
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
