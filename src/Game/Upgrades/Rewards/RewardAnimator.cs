namespace Hairpin.Game;

/// <summary>Shows on an upgrade card what a milestone has paid: the card flashes, and the rewards fly to their counters.</summary>
public sealed class RewardAnimator : Component
{
    const float FlashSeconds = 0.2f;

    /// <summary>Lights the whole card up.</summary>
    public required Graphic Shine { get; init; }

    public required CurrencyFlyActionHandler Fly { get; init; }

    /// <summary>The first keys just lie on the counter: the player doesn't know yet what flies there.</summary>
    static bool KnowsKeys => EventManager.TuningTutorialTriggered || EventManager.IsTutorialCompleted(TutorialType.TabDependentTuning);

    public void PlayAnimation(UpgradeRewards rewards, RectTransform source)
    {
        if (rewards.Milestone) Flash();
        Fly.SetSource(source);
        foreach (var reward in rewards.Paid)
        {
            if (reward != RewardType.Wrench && (reward != RewardType.TuningKey || KnowsKeys)) Fly.PlayFlyAs(reward, 1, add: false);
        }
    }

    /// <summary>Lets the icon of something just earned swell and flicker.</summary>
    public static void AnimateIcon(Transform currencyIcon)
    {
        Tween.KillAll(currencyIcon);
        currencyIcon.LocalScale = Vector3.One;
        new Sequence()
            .Append(currencyIcon.TweenScale(1.2f, 0.3f))
            .Append(currencyIcon.TweenScale(1, 0.2f).SetEase(Ease.Flash))
            .SetTarget(currencyIcon);
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnScreenChanged, KillTargetAnimations);

    protected override void Disabled() => KillTargetAnimations(ScreenType.None);

    void Flash()
    {
        KillTargetAnimations(ScreenType.None);
        _ = Shine.TweenAlpha(0.75f, FlashSeconds).SetLoops(2, yoyo: true);
    }

    void KillTargetAnimations(ScreenType screen)
    {
        Tween.KillAll(Shine);
        Shine.Alpha = 0;
    }
}
