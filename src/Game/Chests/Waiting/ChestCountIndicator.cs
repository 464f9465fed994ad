using Hairpin.Game.ChestSystem;

namespace Hairpin.Game;

/// <summary>The number of the chests that wait, or that they are more than it has room for. It stands still while somebody holds it.</summary>
public sealed class ChestCountIndicator : Component
{
    /// <summary>The largest number that fits.</summary>
    public const int Max = 99;

    const float FadeSeconds = 0.33f;

    [Inject] ChestManager _chestManager = null!;
    [Inject] IChestCollectionProvider _chests = null!;

    bool _isBlocked;

    public required Text chestCountLabel { get; init; }

    /// <summary>Show the best of those that wait.</summary>
    public required IReadOnlyList<Image> chestIcons { get; init; }

    /// <summary>All that is seen of the number.</summary>
    public required CanvasGroup chestCountIndicator { get; init; }

    /// <summary>Takes the place of a number that is too large.</summary>
    public required CanvasGroup maxLabelIndicator { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref ChestManager.OnChestCountChanged, UpdateChestCount);
        wires.On(ref EventManager.ChestCountChanged, ConfigureMaxLabel);
        wires.On(ref EventManager.BlockChestCurrencyDisplay, BlockCurrency);
    }

    protected override void Enabled() => Refresh();

    static void Fade(CanvasGroup group, bool isShown)
    {
        Tween.KillAll(group);
        group.DOFade(isShown ? 1 : 0, FadeSeconds).SetEase(Ease.OutCirc).SetUnscaled();
    }

    void Refresh()
    {
        UpdateChestCount(_chestManager.GetChestCount());
        ConfigureMaxLabel();
    }

    void UpdateChestCount(int count)
    {
        if (_isBlocked) return;
        chestCountLabel.Value = $"{count}";
        if (count == 0) return;
        var best = _chests.GetChest(ChestContentType.Customization, _chestManager.GetHighestTierInQueue())?.chestSprite;
        foreach (var icon in chestIcons) icon.Sprite = best;
    }

    void ConfigureMaxLabel()
    {
        if (_isBlocked) return;
        var count = _chestManager.GetChestCount();
        Fade(chestCountIndicator, count is > 0 and <= Max);
        Fade(maxLabelIndicator, count > Max);
    }

    void BlockCurrency(bool isBlocked)
    {
        _isBlocked = isBlocked;
        Refresh();
    }
}
