/*
 * Puts the speed, the limits and the state of the car's speed limiter into a text label on every
 * frame. Created switches the component off outside dev mode or without a limiter, so Frame can
 * require one.
 */
using static System.FormattableString;

namespace Hairpin.Game;

/// <summary>Writes what the car's <see cref="DVK_AdvancedSpeedLimiter"/> is doing, for developers.</summary>
public sealed class DVK_AdvancedSpeedLimiter_DebugUI : DVK_Core
{
    public required Text label { get; init; }

    protected override void Created()
    {
        if (Application.IsDev && Get<DVK_AdvancedSpeedLimiter>() is not null) return;

        Log.Info("[DVK_AdvancedSpeedLimiter_DebugUI] It works only with --dev, beside a speed limiter.");
        IsEnabled = false;
    }

    protected override void Frame()
    {
        var limiter = SceneObject.Require<DVK_AdvancedSpeedLimiter>();
        // The first match wins: a limiter that is switched off reads as off, whatever its locks
        // say.
        var state = !limiter.enableSpeedLimiter ? "off"
            : limiter.IsStopRequested() ? "stopping"
            : limiter.IsLockedAtIdle() ? "held at idle"
            : limiter.IsLockedAtMax() ? "held at the maximum"
            : "free";
        var means = limiter.IsUsingVelocityControl() ? "by force" : "by its pedals";
        label.Value = Invariant($"{CarController.speed:0.0} km/h of {limiter.GetIdleSpeed():0} to {limiter.GetMaxSpeed():0}: {state}, {means}");
    }
}
