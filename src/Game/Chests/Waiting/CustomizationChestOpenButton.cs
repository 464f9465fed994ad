/*
 * Keeps the icon, number and visibility of the chest button in step with the queue and with chests
 * in flight. Changes of the queue, changes of the flying amounts and the last landing lead to
 * UpdateVisuals, which reads the queue anew. Two flags hold parts of it back: _blockDisplayUpdate
 * the number, _currencyFlyInProgress the icon and the visibility. During a flight,
 * ChestFlyCompleted can still raise the icon as chests land.
 */
using Hairpin.Game.ChestSystem;

namespace Hairpin.Game;

/// <summary>The chests that wait, on the driving screen: the best of them, and how many. Chests that fly in land on it.</summary>
public sealed class CustomizationChestOpenButton : Component
{
    [Inject] ChestManager _chestManager = null!;
    [Inject] IChestCollectionProvider _chestCollectionProvider = null!;
    [Inject] FlyingAmounts _flying = null!;

    bool _blockDisplayUpdate, _currencyFlyInProgress;
    /// <summary>
    /// The kind that the icon shows now. During a flight it can be lower than the best in the
    /// queue, and each landing chest is compared with it.
    /// </summary>
    ChestType _highestTierInQueue;

    public required Button button { get; init; }
    public required Image chestIcon { get; init; }
    public required Text chestCountText { get; init; }
    public required CanvasGroup canvasGroup { get; init; }

    public bool IsVisible => canvasGroup.Alpha > 0;

    public void UpdateVisuals()
    {
        var count = _chestManager.GetChestCount();
        // The number comes from landed but the visibility from count, so the button can be seen
        // with an empty text while chests are queued.
        var landed = _flying.Landed(count, CustomizationChestReward.Kinds);
        if (!_blockDisplayUpdate) chestCountText.Value = landed > 0 ? $"x{landed}" : "";
        if (_currencyFlyInProgress) return;
        canvasGroup.SetVisible(count > 0);
        ShowChest(_chestManager.GetHighestTierInQueue());
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref button.Clicked, OnOpenButtonClicked);
        wires.On(ref ChestManager.OnChestCountChanged, OnChestCountChanged);
        wires.On(ref EventManager.ChestFlyCompleted, ChestFlyCompleted);
        wires.On(ref EventManager.BlockCustomizationChestAmountDisplay, BlockDisplay);
        wires.On(ref EventManager.CurrencyFlyRequested, CurrencyFlySequenceRequested);
        wires.On(ref EventManager.ChangeScreen, ChangeScreen);
        wires.On(ref _flying.Changed, UpdateVisuals);
    }

    protected override void Enabled() => UpdateVisuals();

    /// <summary>
    /// Enabled calls UpdateVisuals, which obeys both flags, so one left standing would hold back
    /// the display when the button returns.
    /// </summary>
    protected override void Disabled() => _blockDisplayUpdate = _currencyFlyInProgress = false;

    [DebugHotkey(Key.A, "Adds a common car chest", Key.LeftAlt)]
    void AddCommon() => Add(ChestType.COMMON);

    [DebugHotkey(Key.S, "Adds a rare car chest", Key.LeftAlt)]
    void AddRare() => Add(ChestType.RARE);

    [DebugHotkey(Key.D, "Adds an epic car chest", Key.LeftAlt)]
    void AddEpic() => Add(ChestType.EPIC);

    [DebugHotkey(Key.F, "Adds a legendary car chest", Key.LeftAlt)]
    void AddLegendary() => Add(ChestType.LEGENDARY);

    [DebugHotkey(Key.G, "Adds a mythic car chest", Key.LeftAlt)]
    void AddMythical() => Add(ChestType.MYTHICAL);

    /// <summary>
    /// Takes the ordinary way through the queue, so the total, the events and the saving are the
    /// same as for a chest that was earned.
    /// </summary>
    void Add(ChestType type) => _chestManager.AddChest(type, ChestDropType.none, manipulated: false, isRewarded: false);

    static void OnOpenButtonClicked() => EventManager.ChangeScreen?.Invoke(ScreenType.CustomizationChestPreOpen);

    void OnChestCountChanged(int count) => UpdateVisuals();

    void ShowChest(ChestType type)
    {
        _highestTierInQueue = type;
        chestIcon.Sprite = _chestCollectionProvider.GetChest(ChestContentType.Customization, type)?.chestSprite;
    }

    void BlockDisplay(bool isBlocked) => _blockDisplayUpdate = isBlocked;

    void CurrencyFlySequenceRequested(RewardType type, double amount)
    {
        // Flights of other rewards are announced by the same event and must leave the button
        // alone.
        if (!CustomizationChestReward.IsCurrencyCustomizationChest(type)) return;
        ShowChest(_chestManager.GetHighestTierInQueue());
        // Shown even if the queue is still empty, so that the first chest has a button to land on.
        canvasGroup.SetVisible(true);
        _currencyFlyInProgress = true;
    }

    void ChestFlyCompleted(ChestType type, bool isLast)
    {
        // The comparison is strict: a chest of the kind already shown, or of a lower one, leaves
        // the icon as it is.
        if (_chestManager.IsChestTierHigher(type, _highestTierInQueue)) ShowChest(type);
        if (!isLast) return;
        // Must be cleared before the update, which would otherwise return before it reaches the
        // visibility and the icon.
        _currencyFlyInProgress = false;
        UpdateVisuals();
    }

    /// <summary>Also if the last chest never arrives.</summary>
    void ChangeScreen(ScreenType type) => _currencyFlyInProgress = false;
}
