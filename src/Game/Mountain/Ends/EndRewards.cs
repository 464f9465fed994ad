namespace Hairpin.Game;

/// <summary>What the end of the current hill or mountain is worth. The popups show it and the switches pay it.</summary>
public sealed class EndRewards
{
    /// <summary>What a car earns whose three upgrades are bought to their end.</summary>
    public const int KeysOfACar = 21;

    [Inject] HillCompleteRewardsSO _hillRewards = null!;
    [Inject] MountainCompleteRewardsSO _mountainRewards = null!;
    [Inject] IFunnelEconomyContext _economy = null!;
    [Inject] ILevelSettingsProvider _stats = null!;
    [Inject] ClimbedMountain _climbed = null!;
    [Inject] LevelSettingsSO _levelSettings = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;
    [Inject("CurrentMountain")] GenericParameter<int> _currentMountain = null!;

    /// <summary>The hill that the current car climbs, counted from 1 within its mountain. An event has a hill for each of its cars.</summary>
    public int Hill =>
        EventManager.WeekendEventLoaded ? Math.Max(_currentLevelID.Value, 1) : _climbed.HillOf(_currentLevelID.Value);

    /// <summary>The keys that this mountain's cars could have earned, and didn't. They raise the income multiplier.</summary>
    public int MissedKeys => Math.Max(0, Hill % _climbed.HillsPerMountain * KeysOfACar - _economy.KeyMultiplierAmount);

    /// <summary>What the factor on all income becomes with them.</summary>
    public double IncomeFactorWithMissedKeys => KeyTuningState.ActiveVariant == KeyTuningVariant.B
        ? BoostManager.TotalMultiplier
        : BoostManager.TotalMultiplier * FactorOf(_economy.KeyMultiplierAmount + MissedKeys) / FactorOf(_economy.KeyMultiplierAmount);

    public IReadOnlyList<Reward> OfHill => Paying(_hillRewards.GetHillCompleteReward(Hill - 1).rewards);
    public IReadOnlyList<Reward> OfMountain => Paying(_mountainRewards.GetMountainCompleteRewards(_currentMountain.Value).rewards);

    /// <summary>The money that the next car comes with, for those who have the card for it. It is paid with the car.</summary>
    public IReadOnlyList<Reward> OfNextCar =>
        !EventManager.WeekendEventLoaded && EventManager.IsCardUnlocked(CardUpgradeType.OpeningBonus)
        && EventManager.MountainManager?.FollowingLevel is { } next
            ? [new(RewardType.Money, WelcomeGift.Of(
                _levelSettings.GetCurrentLevelSettings(next.LevelID, EventTypes.None), EventManager.GetCardUpgradeMultiplier(CardUpgradeType.OpeningBonus)))]
            : [];

    double FactorOf(int keys) => KeyBooster.FactorOf(keys, _stats.GetMultiplierKeyCount(), _stats.GetMultiplierKeyRate());

    static List<Reward> Paying(List<Reward> slots) => slots.FindAll(slot => slot.rewardType != RewardType.None && slot.rewardAmount > 0);
}
