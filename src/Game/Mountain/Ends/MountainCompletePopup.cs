namespace Hairpin.Game;

/// <summary>
/// The summit: the mountain's badge takes its place among the others. On the last one the popup also looks back on the whole road, which
/// begins anew behind it.
/// </summary>
public sealed class MountainCompletePopup : EndPopup
{
    [Inject] EndRewards _rewards = null!;
    [Inject] UnpaidWin _win = null!;
    [Inject] RollScreenAb _rollScreen = null!;
    [Inject] ILevelDatabaseProvider _levelDatabase = null!;
    [Inject("CurrentMountain")] GenericParameter<int> _currentMountain = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevel = null!;

    public required Text EarnedBadgeText { get; init; }
    public required Text ClaimText { get; init; }
    public required Image MainBadge { get; init; }

    /// <summary>One for each mountain, in the order of <see cref="MountainLooks.Names"/>.</summary>
    public required IReadOnlyList<Image> CollectedBadges { get; init; }

    public required Color NotCollectedTint { get; init; }

    /// <summary>Says what stays behind, and what comes along.</summary>
    public required Text FarewellText { get; init; }

    /// <summary>Says that no badge is missing any more.</summary>
    public required SceneObject AllCollected { get; init; }

    public override void Initialize()
    {
        // The parameter counts from 0, the player from 1.
        var mountain = _currentMountain.Value;
        var isLast = MountainLooks.IsLast(mountain);
        if (isLast) Title.Term = "HillComplete/RoadComplete";
        else Title.SetTerm("HillComplete/MountainComplete", mountain + 1);
        if (isLast) EarnedBadgeText.SetTerm("HillComplete/AllClimbed", _levelDatabase.TurnOf(_currentLevel.Value), mountain + 1);
        else EarnedBadgeText.Term = mountain == 0 ? "HillComplete/EarnedFirstBadge" : "HillComplete/EarnedNewBadge";
        EarnedBadgeText.IsEnabled = isLast || mountain < CollectedBadges.Count;
        FarewellText.Term = isLast ? "HillComplete/BeginsAnew" : "HillComplete/StaysHere";
        AllCollected.Active = mountain >= CollectedBadges.Count - 1;
        ClaimText.SetTerm("HillComplete/ToMountain", mountain + 2);

        // Behind the summit nobody sees the win screen of a race that he ran before it.
        Show([.. _rewards.OfMountain, .. _rewards.OfNextCar, .. _win.AllButMoney]);
        GrowMainBadge(mountain);
        AddToCollection(mountain);
    }

    protected override void Claim()
    {
        var camera = _rollScreen.RollScreenA ? RollScreenCameraController.Instance : null;
        if (camera is not null && EventManager.MountainManager?.FollowingLevel is { } next)
        {
            camera.UseMountainSwitchNext();
            RevealOnRollScreen(_levelDatabase, next);
        }
        else
        {
            Scene.Find<MountainCurtain>()?.LeadToNextMountain();
        }
    }

    void GrowMainBadge(int mountain)
    {
        MainBadge.Sprite = Sprite.Named(MountainLooks.IsLast(mountain) ? "big_trophy" : "big_badge_" + MountainLooks.NameOf(mountain));
        MainBadge.Transform.LocalScale = new(0.2f);
        MainBadge.Transform.TweenScale(1, seconds: 0.5f).SetEase(Ease.OutBack);
    }

    /// <summary>The new badge lights up beside the earlier ones. Beyond the last mountain they are all there already.</summary>
    void AddToCollection(int mountain)
    {
        foreach (var (index, badge) in CollectedBadges.Index()) badge.Color = index < mountain ? Color.White : NotCollectedTint;
        if (CollectedBadges.ElementAtOrDefault(mountain) is not { } earned) return;
        new Sequence()
            .AppendInterval(0.6f)
            .Append(earned.TweenColor(Color.White, seconds: 0.15f))
            .Join(earned.Transform.PunchScale(0.5f, seconds: 0.4f, vibrato: 3));
    }
}
