using Hub = Hairpin.Game.SevenDayChallenge.EventManager;

namespace Hairpin.Game;

/// <summary>Shows one reward of the challenge; from here it flies when it is granted.</summary>
public sealed class ChallengeReward : Component
{
    RewardConfig _reward = new(RewardType.None, 0);

    public required Image Icon { get; init; }
    public required Text AmountText { get; init; }

    /// <summary>Null in a preview, which is never granted.</summary>
    public CurrencyFlyActionHandler? CurrencyFlyActionHandler { get; init; }

    public bool IsPreview => CurrencyFlyActionHandler is null;

    public void Initialize(RewardConfig config)
    {
        _reward = config;
        var type = Hub.GetRewardType?.Invoke(config.rewardType) ?? config.rewardType;
        Icon.Sprite = UISpriteMappingSO.Instance.GetSpriteByRewardType(type) ?? Icon.Sprite;
        AmountText.Value = $"{(IsPreview ? "x" : "")}{CurrencyFormatter.FormatGain(config.rewardAmount)}";
        CurrencyFlyActionHandler?.SetCurrencyType(type);
    }

    public RewardConfig GetRewardConfig() => _reward;
}
