/*
 * Draws the collected points as a bar and puts a prize slot at each of its marks. Initialize sets
 * bar, number and slots at once; later, XpFlyCompleted lets the fill glide to the new total. Only
 * at its end does the number change and ProgressBarAnimationCompleted go out, on which the prize
 * slots refresh.
 */
using Hub = Hairpin.Game.SevenDayChallenge.EventManager;

namespace Hairpin.Game;

/// <summary>The bar of collected points, with a prize at each of its marks.</summary>
public sealed class ProgressBarController : Component
{
    const float FillSeconds = 0.5f;

    [Inject] ISevenDayChallengeDatabaseProvider _database = null!;

    Tween? _fill;

    public required Image ProgressBar { get; init; }
    public required Text XpText { get; init; }
    public required IReadOnlyList<ProgressReward> ProgressRewards { get; init; }

    /// <summary>Where a prize for no points would stand, and one at the full bar.</summary>
    public required (float MinX, float MaxX) Ends { get; init; }

    static int CollectedXp => Hub.GetCollectedXp?.Invoke() ?? 0;

    public void Initialize()
    {
        _fill?.Kill();
        var pins = Hub.GetPinPoints!();
        // Slots and prizes are paired in the dictionary's order, up to the shorter of the two;
        // slots left over are hidden below.
        foreach (var (slot, (xp, pin)) in ProgressRewards.Zip(pins))
            slot.Initialize(pin, float.Lerp(Ends.MinX, Ends.MaxX, ShareOf(xp)), xp);
        foreach (var (index, slot) in ProgressRewards.Index()) slot.SceneObject.Active = index < pins.Count;
        ProgressBar.FillAmount = ShareOf(CollectedXp);
        XpText.Value = $"{CollectedXp}";
    }

    protected override void Listen(Wires wires) => wires.On(ref Hub.XpFlyCompleted, XpFlyCompleted);

    /// <summary>
    /// If the full bar is 200 points, 50 gives 0.25 and 250 stays at 1.
    /// </summary>
    float ShareOf(int xp) => Maths.Clamp01((float)xp / _database.GetMaxXp());

    void XpFlyCompleted()
    {
        // Points that arrive during a fill replace it, and the new one starts from where the bar
        // stands.
        _fill?.Kill();
        _fill = Tween.To(() => ProgressBar.FillAmount, value => ProgressBar.FillAmount = value, ShareOf(CollectedXp), FillSeconds)
            .SetEase(Ease.Linear)
            .SetTarget(this)
            .OnComplete(() =>
            {
                XpText.Value = $"{CollectedXp}";
                Hub.ProgressBarAnimationCompleted?.Invoke();
            });
    }
}
