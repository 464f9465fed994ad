namespace Hairpin.Game;

/// <summary>A sign that pays. Its amount gives way to the tick.</summary>
public sealed class TelemetryMilestone : TelemetryGoal
{
    Milestone? _milestone;
    double _income;

    public required Text RewardText { get; init; }
    public required SceneObject RewardAmountObject { get; init; }

    protected override bool IsDone => _milestone is { IsClaimed: true };

    public void Initialize(Milestone milestone, double income)
    {
        _milestone = milestone;
        Show(income);
    }

    protected override void Frame()
    {
        base.Frame();
        RewardAmountObject.Active = !IsDone;

        // A card may have raised it.
        if (_milestone is { } milestone && milestone.Income != _income) Show(milestone.Income);
    }

    void Show(double income)
    {
        _income = income;
        RewardText.Value = CurrencyFormatter.FormatGain(income);
    }
}

/// <summary>A pick-up.</summary>
public sealed class TelemetryRoadReward : TelemetryGoal
{
    RoadReward? _roadReward;

    public required Image RewardImage { get; init; }

    protected override bool IsDone => _roadReward is { IsWaiting: false };

    public void Initialize(RoadReward roadReward, RewardType type)
    {
        _roadReward = roadReward;
        RewardImage.Sprite = UISpriteMappingSO.Instance.GetSpriteByRewardType(type) ?? RewardImage.Sprite;
    }
}

/// <summary>A thing that is done when the car has come so far.</summary>
public abstract class TelemetryPlace : TelemetryGoal
{
    [Inject] IHillDistanceParameters _hillDistance = null!;

    protected override bool IsDone => Distance <= _hillDistance.Max.Value;
}

/// <summary>Cargo that waits beside the road.</summary>
public sealed class TelemetryQuest : TelemetryPlace;

/// <summary>The point at which a feature opens.</summary>
public sealed class TelemetryFeature : TelemetryPlace;

/// <summary>A tick at so many metres of a race.</summary>
public sealed class TelemetryRaceMeterIndicator : TelemetryMarker
{
    protected override float ShownDistance => RaceTelemetryDistance.ToRaceRelative(Distance, RaceBuilder.RaceStartDistanceMeters);
}
