/*
 * Keeps the button for waiting chests in step with the queue, and with chests still flying towards
 * it. The queue's count decides whether the button is seen, while the part that has landed decides
 * the number. A requested flight sets _currencyFlyInProgress, which freezes visibility and picture
 * in UpdateVisuals until the last chest lands or the screen changes. Apart from that, Frame starts
 * and stops the wobble as Attention gives or takes the turn.
 */
using static Hairpin.Content.Kit;
using DriverChest = Hairpin.Game.InventorySystem.ChestType;

namespace Hairpin.Content;

/// <summary>Stands for the driver's chests that wait: the best of them, and how many. Chests that were won fly here.</summary>
sealed class InventoryChestOpenButton : Component
{
    const string ClickedKey = "IsInventoryChestButtonClickedForTutorial";
    const float ResetSeconds = 0.1f;

    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject] FlyingAmounts _flying = null!;

    /// <summary>
    /// Empty means that no wobble runs; Frame and Animation both go by that.
    /// </summary>
    readonly List<Tween> _idle = [];
    /// <summary>
    /// The tier now pictured. During a flight it may lag behind the queue's best, and it climbs as
    /// better chests land.
    /// </summary>
    DriverChest _highestTierInQueue;
    bool _currencyFlyInProgress;
    /// <summary>
    /// Holds back the number alone; visibility and picture go on following the queue.
    /// </summary>
    bool _blockDisplayUpdate;

    public required QVButton Button { get; init; }
    public required Image ChestIcon { get; init; }
    public required Text ChestCountText { get; init; }
    public required CanvasGroup CanvasGroup { get; init; }

    /// <summary>It wobbles only while nothing else asks for the player more urgently.</summary>
    public required Attention Attention { get; init; }

    /// <summary>The very first chest opens at a tap; later ones are shown before.</summary>
    static bool ClickedForTutorial
    {
        get => Preferences.GetInt(ClickedKey) == 1;
        set => Preferences.SetInt(ClickedKey, value ? 1 : 0);
    }

    [Docked(Dock.DriverChests)]
    static SceneObject Template()
    {
        var pile = Pile(Box.Fill, "chests/Driver_COMMON", "");
        var (button, group) = (pile.SceneObject.Require<QVButton>(), new CanvasGroup());
        // Asks for attention only while visible, so an empty queue does not compete for the turn.
        var attention = new Attention { Urge = Urge.Chest, Asks = () => group.Alpha > 0 };
        button.TaughtBy(new InventoryChestOpenButtonTutorial { TutorialType = TutorialType.InventoryChestOpenButton });
        pile.SceneObject.With(group, attention, new InventoryChestOpenButton
        {
            Button = button, ChestIcon = pile.Icon, ChestCountText = pile.Amount, CanvasGroup = group, Attention = attention,
        });
        var target = pile.Icon.RectTransform;
        // The flies get a layer one above the HUD, and every chest kind is bound to the same icon
        // as its target.
        return Group("DriverChests", Box.Fill, pile, Layer("Flies", Sorting.Hud + 1).With(new UICurrencyPanel
        {
            Screen = ScreenType.Idle, Bindings = [.. DriverChestReward.Kinds.Select(type => new CurrencyUIBinding(type, target))],
        }));
    }

    protected override void Created() => Button.Clicked += OnOpenButtonClicked;

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.ChestQueueUpdated, UpdateVisuals);
        // Starts the wobble without asking Attention; if the turn belongs to another, the next
        // Frame ends it.
        wires.On(ref InventoryEventManager.ChestPreOpenPanelClosed, Animation);
        wires.On(ref InventoryEventManager.ChestFlyCompleted, ChestFlyCompleted);
        wires.On(ref EventManager.BlockDriverChestAmountDisplay, BlockDisplay);
        wires.On(ref EventManager.CurrencyFlyRequested, CurrencyFlySequenceRequested);
        wires.On(ref EventManager.ChangeScreen, ChangeScreen);
        wires.On(ref _flying.Changed, UpdateVisuals);
    }

    protected override void Enabled()
    {
        _currencyFlyInProgress = false;
        UpdateVisuals();
    }

    protected override void Disabled() => KillAnimation();

    protected override void Frame()
    {
        if (Attention.HasTurn) Animation();
        else if (_idle.Count > 0) CompleteAnimation();
    }

    void UpdateVisuals()
    {
        // Without a handler the queue counts as empty, which hides the button.
        var count = InventoryEventManager.GetQueuedChestCount?.Invoke() ?? 0;
        var landed = _flying.Landed(count, DriverChestReward.Kinds);
        if (!_blockDisplayUpdate)
        {
            ChestCountText.Value = landed == 0 ? "" : $"x{landed}";
            ChestCountText.SceneObject.Active = landed > 0;
        }
        // The queue already holds the flying chests, so going on would show the best tier before
        // it has arrived.
        if (_currencyFlyInProgress) return;

        CanvasGroup.SetVisible(count > 0);
        // The best tier is asked for only when there is a chest to have one.
        if (count > 0) ShowChest(InventoryEventManager.GetHighestTierInQueue!());
    }

    void ShowChest(DriverChest type)
    {
        _highestTierInQueue = type;
        ChestIcon.Sprite = UIUtils.GetChestVisual(type).ChestSprite;
    }

    void BlockDisplay(bool block)
    {
        _blockDisplayUpdate = block;
        UpdateVisuals();
    }

    void OnOpenButtonClicked()
    {
        // With the tutorial skipped, the panel opens and the stored mark is left as it was.
        // Otherwise the first tap starts the queue directly and sets the mark, so the next tap
        // takes the upper branch.
        if (_gameSettings.IsTutorialSkipped() || ClickedForTutorial)
        {
            EventManager.ChangeScreen?.Invoke(ScreenType.DriverChestPreOpen);
        }
        else
        {
            InventoryEventManager.ActivateChestQueue?.Invoke();
            ClickedForTutorial = true;
        }
        CompleteAnimation();
    }

    // Chests on their way.

    /// <summary>They are in the queue already, but the button shows each only when it has arrived.</summary>
    void CurrencyFlySequenceRequested(RewardType type, double amount)
    {
        if (!DriverChestReward.Kinds.Contains(type)) return;
        _currencyFlyInProgress = true;
        // Shown at once, even if the button was hidden, so the chests have something to fly to.
        CanvasGroup.SetVisible(true);
    }

    void ChestFlyCompleted(DriverChest type, bool isLast)
    {
        // A lower chest landing after a better one leaves the picture alone.
        if (InventoryEventManager.IsTierHigher!(type, _highestTierInQueue)) ShowChest(type);
        // Cleared before UpdateVisuals, which would otherwise return early and leave the picture
        // of the flight.
        if (isLast) _currencyFlyInProgress = false;
        UpdateVisuals();
    }

    /// <summary>
    /// Keeps a flight cut off by a screen change from freezing the button. Nothing is redrawn here;
    /// the next UpdateVisuals catches up.
    /// </summary>
    void ChangeScreen(ScreenType screen) => _currencyFlyInProgress = false;

    // The wobble.

    void Animation()
    {
        // Frame calls this again and again while the button has the turn; without the check,
        // tweens would pile up.
        if (_idle.Count > 0) return;
        var transform = ChestIcon.Transform;
        // The icon swells to 1.1 after 1.5 seconds, and from 1.7 seconds also rocks between -5 and
        // 5 degrees.
        _idle.Add(transform.TweenScale(1.1f, 0.5f).SetDelay(1.5f).SetLoops(Tween.Forever, yoyo: true));
        _idle.Add(Tween.Value(-5, 5, 0.15f, degrees => transform.LocalEulerAngles = new(0, 0, degrees))
            .SetDelay(1.7f).SetLoops(Tween.Forever, yoyo: true));
    }

    void KillAnimation()
    {
        _idle.ForEach(tween => tween.Kill());
        _idle.Clear();
    }

    void CompleteAnimation()
    {
        // The endless tweens must go first, or they would work against the two that bring the icon
        // back to size 1 and upright.
        KillAnimation();
        ChestIcon.Transform.TweenScale(1, ResetSeconds);
        ChestIcon.Transform.TweenLocalRotation(Quaternion.Identity, ResetSeconds);
    }
}
