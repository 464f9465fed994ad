namespace Hairpin.Game;

/// <summary>One prize of a race.</summary>
public sealed class RaceRewardUIItem : Component
{
    RaceRewardPack? _pack;
    string _format = "x{0}";

    public required Image RewardImage { get; init; }
    public required Text RewardAmountLabel { get; init; }

    public void Initialize(RaceRewardPack pack)
    {
        _pack = pack;
        RewardImage.Sprite = UISpriteMappingSO.Instance.GetSpriteByRewardType(pack.RewardType) ?? RewardImage.Sprite;
        Show(pack.RewardAmount);
    }

    /// <summary>What stands around the amount, from the next one on.</summary>
    public void SetFormat(string format) => _format = format;

    public void SetLabelColor(Color color) => RewardAmountLabel.Color = color;

    /// <summary>Shows the prize as it grows. Only money and gold do.</summary>
    public void ApplyMultiplier(double multiplier)
    {
        if (_pack is { RewardType: RewardType.Money or RewardType.Gold }) Show(GetAmount() * multiplier);
    }

    public double GetAmount() => _pack?.RewardAmount ?? 0;

    void Show(double amount) => RewardAmountLabel.Value = string.Format(_format, CurrencyFormatter.FormatGain(amount));
}
