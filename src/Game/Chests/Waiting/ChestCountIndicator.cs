using Hairpin.Game.ChestSystem;

namespace Hairpin.Game;

/// <summary>The number of the chests that wait. It stands still while somebody holds it.</summary>
public sealed class ChestCountIndicator : Component
{
    const float FadeSeconds = 0.33f;

    [Inject] ChestManager _chestManager = null!;

    bool _isBlocked;

    public required Text chestCountLabel { get; init; }
    public required CanvasGroup chestCountIndicator { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref ChestManager.OnChestCountChanged, UpdateChestCount);
        wires.On(ref EventManager.BlockChestCurrencyDisplay, BlockCurrency);
    }

    protected override void Enabled() => UpdateChestCount(_chestManager.GetChestCount());

    void UpdateChestCount(int count)
    {
        if (_isBlocked) return;
        chestCountLabel.Value = $"{count}";
        chestCountIndicator.DOFade(count > 0 ? 1 : 0, FadeSeconds).SetEase(Ease.OutCirc);
    }

    void BlockCurrency(bool isBlocked)
    {
        _isBlocked = isBlocked;
        UpdateChestCount(_chestManager.GetChestCount());
    }
}
