namespace Hairpin.Game;

/// <summary>The revs as a fill. It holds still during a shift, and then jumps to the new gear's, with a trail that follows.</summary>
public sealed class RpmIndicator : Component
{
    const float TrailSeconds = 0.3f;

    [Inject("RpmNormalization")] GenericParameter<float> _revs = null!;
    [Inject("Shifting")] GenericParameter<bool> _shifting = null!;

    public required Image MainFiller { get; init; }

    /// <summary>Lies below the main filler, and is the trail.</summary>
    public required Image EffectMainFiller { get; init; }

    /// <summary>Marks the revs above the new gear's while the trail runs.</summary>
    public Image? EffectBackgroundFiller { get; init; }

    /// <summary>Takes the trail's place at a shift without delay.</summary>
    public InstantStaminaIndicator? InstantShiftEffect { get; init; }

    /// <param name="target">The revs, 0 to 1, at which the shift ends.</param>
    public void OnGearShifting(float target, float shiftDuration, bool isInstant)
    {
        var before = MainFiller.FillAmount;
        if (isInstant && InstantShiftEffect is { } effect)
        {
            effect.Initialize(before, target);
            effect.SceneObject.Active = true;
            return;
        }
        KillTween();
        InstantShiftEffect?.SceneObject.Active = false;
        EffectBackgroundFiller?.FillAmount = 1 - target;
        EffectBackgroundFiller?.SceneObject.Active = true;
        MainFiller.FillAmount = target;
        EffectMainFiller.FillAmount = before;
        EffectMainFiller.TweenFill(target, shiftDuration).SetEase(Ease.OutCubic).OnComplete(HideTrail);
    }

    public void KillTween() => Tween.KillAll(EffectMainFiller);

    protected override void Listen(Wires wires)
    {
        wires.On(ref _revs.OnValueChanged, Show);
        wires.On(ref _shifting.OnValueChanged, OnShifting);
    }

    protected override void Enabled()
    {
        KillTween();
        HideTrail();
        InstantShiftEffect?.SceneObject.Active = false;
    }

    void HideTrail()
    {
        EffectMainFiller.FillAmount = 0;
        EffectBackgroundFiller?.SceneObject.Active = false;
    }

    void OnShifting(bool isShifting)
    {
        if (!isShifting) OnGearShifting(_revs.Value, TrailSeconds, isInstant: false);
    }

    void Show(float revs)
    {
        if (!_shifting.Value) MainFiller.FillAmount = revs;
    }
}
