namespace Hairpin.Game;

/// <summary>Whether a milestone brings one kind of reward just now.</summary>
public abstract class RewardAnimationTriggerCondition
{
    public abstract bool IsAvailable();
}

public sealed class GoldCondition : RewardAnimationTriggerCondition
{
    public override bool IsAvailable() => true;
}

public sealed class WrenchCondition : RewardAnimationTriggerCondition
{
    public override bool IsAvailable() => true;
}

/// <summary>Merchant tokens come while the merchant is there.</summary>
public sealed class MerchantCurrencyCondition : RewardAnimationTriggerCondition
{
    [Inject] ICurrentEventProvider _currentEvent = null!;
    [Inject] IFeatureDataProvider _features = null!;

    public override bool IsAvailable() =>
        _currentEvent.GetCurrentEventType() == EventTypes.BlackMarket && _features.IsFeatureUnlocked(FeatureType.Events);
}

public sealed class RaceEventCondition : RewardAnimationTriggerCondition
{
    [Inject] ICurrentEventProvider _currentEvent = null!;

    public override bool IsAvailable() => _currentEvent.GetCurrentEventType() == EventTypes.Milestone;
}

public sealed class TuningKeyCondition : RewardAnimationTriggerCondition
{
    public override bool IsAvailable() => KeyTuningState.IsActive;
}

/// <summary>Knows the condition of each kind of reward that upgrades can bring.</summary>
public static class RewAnimationTriggerFactory
{
    /// <exception cref="ArgumentOutOfRangeException">Upgrades never bring this kind.</exception>
    public static RewardAnimationTriggerCondition Create(RewardType type)
    {
        RewardAnimationTriggerCondition condition = type switch
        {
            RewardType.Gold => new GoldCondition(),
            RewardType.Wrench => new WrenchCondition(),
            RewardType.PitStopCurrency => new MerchantCurrencyCondition(),
            RewardType.RaceEventCurrency => new RaceEventCondition(),
            RewardType.TuningKey => new TuningKeyCondition(),
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, "Upgrades don't bring this kind of reward."),
        };
        Container.Current.Inject(condition);
        return condition;
    }
}
