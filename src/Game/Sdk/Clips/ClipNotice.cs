namespace Hairpin.Game;

/// <summary>Tells the player for a moment that a clip has paid nothing, and why.</summary>
public sealed class ClipNotice : Component
{
    const float ShownSeconds = 2.5f;
    const float FadeSeconds = 0.3f;

    [Inject] AdManager _ads = null!;

    public required CanvasGroup Group { get; init; }
    public required Text Words { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref _ads.RewardMissed, Show);

    void Show(AdOutcome outcome)
    {
        Words.Term = outcome == AdOutcome.ClosedEarly ? "Clip/ClosedEarly" : "Clip/Failed";
        Tween.KillAll(Group);
        Group.Alpha = 1;
        Group.DOFade(0, FadeSeconds).SetDelay(ShownSeconds).SetUnscaled();
    }
}
