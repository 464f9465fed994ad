namespace Hairpin.Game;

/// <summary>Shows one reward in a popup: its icon and its amount.</summary>
public sealed class RewardWidget : Component
{
    public required Image Icon { get; init; }
    public required Text RewardCountText { get; init; }
    public IReadOnlyList<SceneObject> VipObjects { get; init; } = [];

    /// <summary>Tells what a card adds, where it adds something to this kind of reward.</summary>
    public SceneObject? Bonus { get; init; }

    public void Initialize(double rewardCount, RewardType rewardType, bool isVip = false)
    {
        RewardCountText.Value = CurrencyFormatter.FormatReward(rewardCount);
        Icon.Sprite = UISpriteMappingSO.Instance.GetSpriteByRewardType(rewardType) ?? Icon.Sprite;
        foreach (var mark in VipObjects) mark.Active = isVip;
    }

    public void Show() => SceneObject.Active = true;

    public void Hide() => SceneObject.Active = false;
}
