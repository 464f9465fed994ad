/*
 * Keeps the running total in _totalWrench and lets a tween count the label up to it; each new
 * amount stops the tween before it and starts another from the total so far.
 */
namespace Hairpin.Game;

/// <summary>Counts the bolts that this visit to the chests has brought.</summary>
public sealed class ChestScreenTotalWrenchIndicator : Component
{
    const float CountSeconds = 0.3f;

    double _totalWrench;
    Tween? _textTween;

    public required Text totalWrenchLabel { get; init; }

    /// <summary>Is there from the first bolt on.</summary>
    public required SceneObject counter { get; init; }

    public void OnChestScreenOpened()
    {
        KillTween();
        _totalWrench = 0;
        totalWrenchLabel.Value = "0";
        counter.Active = false;
    }

    public void AddWrench(double bolts)
    {
        if (bolts <= 0) return;

        KillTween();
        counter.Active = true;
        // After 50 bolts, 30 more count from 50 to 80, even where the first count was cut short.
        var from = (float)_totalWrench;
        _totalWrench += bolts;
        _textTween = Tween.Value(from, (float)_totalWrench, CountSeconds, value => totalWrenchLabel.Value = $"+{value:F0}")
            .SetEase(Ease.Linear).SetTarget(totalWrenchLabel).SetUnscaled();
    }

    public void KillTween() => _textTween?.Kill();

    protected override void Disabled() => KillTween();
}
