namespace Hairpin.Game;

/// <summary>A bubble with the chances of a chest. The next press or turn of the wheel closes it, wherever it is.</summary>
public abstract class ChestOddsPanel : Component
{
    /// <summary>The press that has opened it must not close it.</summary>
    const double DeafSeconds = 0.1;

    double _shownAt;

    public required CanvasGroup canvasGroup { get; init; }

    /// <summary>One for each tier, from the lowest.</summary>
    public required IReadOnlyList<ChestDropInfo> infos { get; init; }

    public bool IsShown => canvasGroup.BlocksRaycasts;

    /// <inheritdoc cref="ChestDropInfo.Initialize"/>
    public void Show(ChestContentType contentType, int chestType, bool isManipulated = false)
    {
        foreach (var info in infos) info.Initialize(contentType, chestType, isManipulated);
        _shownAt = Time.Unscaled;
        SetVisibility(true);
    }

    public void SetVisibility(bool visible) => CanvasUtilities.SetPanelVisibility(canvasGroup, visible, startScaleFactor: 0.8f).SetUnscaled();

    protected override void Created() => canvasGroup.SetVisible(false);

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.PointerDown, ClickedAnywhere);
        wires.On(ref EventManager.PointerClick, ClickedAnywhere);
        wires.On(ref EventManager.PointerScroll, ClickedAnywhere);
    }

    void ClickedAnywhere()
    {
        if (IsShown && Time.Unscaled > _shownAt + DeafSeconds) SetVisibility(false);
    }
}

/// <summary>The chances of one kind of chest, for a button beside it. Of all such bubbles one is open.</summary>
public sealed class ChestDropInfoParent : ChestOddsPanel
{
    public ChestContentType contentType { get; init; }

    /// <summary>The number of the kind in its own family.</summary>
    public required int chestType { get; init; }

    public required Button infoButton { get; init; }

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref infoButton.Clicked, ButtonFunction);
        wires.On(ref EventManager.ChestInfoClicked, ChestInfoClicked);
    }

    void ButtonFunction() => EventManager.ChestInfoClicked?.Invoke(this);

    void ChestInfoClicked(ChestDropInfoParent sender)
    {
        if (sender == this) Show(contentType, chestType);
        else if (IsShown) SetVisibility(false);
    }
}

/// <summary>The chances of the best chest that waits.</summary>
public sealed class CustomizationChestContentInfo : ChestOddsPanel
{
    [Inject] ChestSystem.ChestManager _chests = null!;

    public void Activate(ChestType chestType) =>
        Show(ChestContentType.Customization, (int)chestType, _chests.GetQueue().Find(chest => chest.Type == chestType).Manipulated);
}

/// <summary>One bubble for a whole shelf: whoever opens it says about which chest.</summary>
public sealed class ShelfChestOdds : ChestOddsPanel
{
    public void Show(RewardType chest)
    {
        if (CustomizationChestReward.IsCurrencyCustomizationChest(chest))
            Show(ChestContentType.Customization, (int)CustomizationChestReward.ChestOf(chest));
        else
            Show(ChestContentType.Driver, (int)DriverChestReward.ChestOf(chest));
    }
}
