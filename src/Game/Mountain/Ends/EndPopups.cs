namespace Hairpin.Game;

/// <summary>
/// A popup that shows what an end of the road is worth, and whose one button asks for the switch. The switch pays and closes it; if
/// the switch fails, the popup stays and can be claimed again.
/// </summary>
public abstract class EndPopup : Component, IInitializable
{
    public required Text Title { get; init; }
    public required Button ClaimButton { get; init; }
    public required IReadOnlyList<RewardWidget> RewardWidgets { get; init; }

    public abstract void Initialize();

    protected abstract void Claim();

    protected override void Created() => ClaimButton.Clicked += Claim;

    protected void Show(IReadOnlyList<Reward> rewards)
    {
        foreach (var (index, widget) in RewardWidgets.Index())
        {
            widget.SceneObject.Active = index < rewards.Count;
            if (index < rewards.Count) widget.Initialize(rewards[index].rewardAmount, rewards[index].rewardType);
        }
    }
}

/// <summary>The end of a hill: the next car and the rewards.</summary>
public sealed class CarSwitchPopup : EndPopup
{
    [Inject] EndRewards _rewards = null!;
    [Inject] ILevelDatabaseProvider _levelDatabase = null!;
    [Inject("carUnlockCount")] GenericParameter<int> _carUnlockCount = null!;

    public required Image CarImage { get; init; }
    public required Text CarName { get; init; }

    /// <summary>Points at the button, the first time only.</summary>
    public required SceneObject NavigationObject { get; init; }

    public override void Initialize()
    {
        Title.SetTerm("HillComplete/HillComplete", _rewards.Hill);
        NavigationObject.Active = _carUnlockCount.Value == 1;
        Show(_rewards.MissedKeys > 0 ? [new(RewardType.Key, _rewards.MissedKeys), .. _rewards.OfHill] : _rewards.OfHill);
        if (_levelDatabase.GetNextLevelData() is not { } next) return;
        CarImage.Sprite = next.FreshPicture;
        CarName.Value = next.CarName.ToUpperInvariant();
    }

    protected override void Claim() => EventManager.OnCarSwitchNeeded?.Invoke();
}

/// <summary>The summit: the mountain's badge takes its place among the others.</summary>
public sealed class MountainCompletePopup : EndPopup
{
    [Inject] EndRewards _rewards = null!;
    [Inject("CurrentMountain")] GenericParameter<int> _currentMountain = null!;

    public required Text EarnedBadgeText { get; init; }
    public required Text ClaimText { get; init; }
    public required Image MainBadge { get; init; }

    /// <summary>One for each mountain, in the order of <see cref="MountainLooks.Names"/>.</summary>
    public required IReadOnlyList<Image> CollectedBadges { get; init; }

    public required Color NotCollectedTint { get; init; }

    public override void Initialize()
    {
        var mountain = _currentMountain.Value;
        Title.SetTerm("HillComplete/MountainComplete", mountain + 1);
        EarnedBadgeText.Term = mountain == 0 ? "HillComplete/EarnedFirstBadge" : "HillComplete/EarnedNewBadge";
        ClaimText.SetTerm("HillComplete/ToMountain", mountain + 2);
        Show(_rewards.OfMountain);

        MainBadge.Sprite = Sprite.Named("big_badge_" + MountainLooks.NameOf(mountain));
        MainBadge.Transform.LocalScale = new(0.2f);
        MainBadge.Transform.TweenScale(1, 0.5f).SetEase(Ease.OutBack);
        foreach (var (index, badge) in CollectedBadges.Index()) badge.Color = index <= mountain ? Color.White : NotCollectedTint;
        if (CollectedBadges.ElementAtOrDefault(mountain) is not { } earned) return;
        earned.Color = NotCollectedTint;
        new Sequence().AppendInterval(0.6f).Append(earned.TweenColor(Color.White, 0.15f)).Join(earned.Transform.PunchScale(0.5f, 0.4f, 3));
    }

    protected override void Claim() => Scene.Find<MountainCurtain>()?.LeadToNextMountain();
}
