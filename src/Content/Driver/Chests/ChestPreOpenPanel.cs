/*
 * Shows the queue of waiting chests and turns a tap on either open button into one request to
 * InventoryEventManager. Template builds the parts and hands them to the component, and Initialize
 * fills them from the queue's count, best tier and kinds. A tap runs Open, which bars further
 * taps, leaves the screen, and lets OpenSoon raise the opening event a frame later. The flag
 * _isOpenActionInProgress spans that whole path and is cleared when the task ends.
 */
using static Hairpin.Content.Kit;
using DriverChest = Hairpin.Game.InventorySystem.ChestType;
using DriverChests = Hairpin.Game.InventorySystem.ChestManager;

namespace Hairpin.Content;

/// <summary>Shows the driver's chests that wait, and opens one or all of them.</summary>
sealed class ChestPreOpenPanel : Component, IInitializable
{
    const float Width = 940, Height = 1130, KindsHeight = 130;

    /// <summary>
    /// Set by Open before the screen closes, cleared in OpenSoon's finally block and again in
    /// Enabled.
    /// </summary>
    bool _isOpenActionInProgress;

    public required KitButton OpenX1Button { get; init; }
    public required KitButton OpenAllButton { get; init; }
    public required KitButton InfoButton { get; init; }
    public required KitButton CloseButton { get; init; }
    public required SceneObject Chest { get; init; }
    public required Text ChestCountText { get; init; }

    /// <summary>Holds the number of each kind, where there are several; the popup grows by it.</summary>
    public required SceneObject Kinds { get; init; }

    public required RectTransform Panel { get; init; }
    public required ChestContentInfoPanel ChestContentInfoPanel { get; init; }

    [Screen(ScreenType.DriverChestPreOpen, IsPopup = true)]
    static SceneObject Template()
    {
        var popup = Popup(Width, Height, "Driver/Chests");
        var top = Box.Fill.TopPart(590);
        var chest = Group("Chest", top);
        var number = Label(top.Spot(0, 1, 240, 130).Move(130, -90), "", Theme.Huge).Turned(6);
        var info = IconButton(top.Spot(1, 0, 96, 96).Move(-68, 68), "info", Theme.Blue);
        var (one, all) = WaitingChests.OpenButtons();
        var kinds = Group("Kinds", Box.Fill.Strip(644, 104)).With(new HorizontalLayout { Spacing = 14, Alignment = 0.5f });
        popup.Room.Holding(chest, number, info, kinds, one, all);
        var odds = ChestContentInfoPanel.Template();
        return Screen("DriverChests", Sorting.Popup, popup, odds).With(new ScreenOpenSound(SoundType.PopupOpen), new ChestPreOpenPanel
        {
            OpenX1Button = one,
            OpenAllButton = all,
            InfoButton = info,
            CloseButton = popup.Close,
            Chest = chest,
            ChestCountText = number,
            Kinds = kinds,
            Panel = popup.Panel.RectTransform,
            ChestContentInfoPanel = odds.Require<ChestContentInfoPanel>(),
        });
    }

    /// <summary>
    /// Nothing else calls UpdateVisuals, so the panel draws the queue as it stands now and does not
    /// follow later changes.
    /// </summary>
    public void Initialize() => UpdateVisuals();

    protected override void Created()
    {
        // The two strings serve the log only; what a tap does is in the delegate, which OpenSoon
        // calls later. With no listener, the delegate does nothing.
        OpenX1Button.Clicked += () => Open("x1", "ClaimX1Async", () => InventoryEventManager.ActivateChestQueue?.Invoke());
        OpenAllButton.Clicked += () => Open("xAll", "ClaimAllAsync", () => InventoryEventManager.ActivateAllChestOpen?.Invoke(false));
        // The best tier is asked for at the tap, not when the panel is built, so the odds match
        // the queue of that moment.
        InfoButton.Clicked += () => ChestContentInfoPanel.Activate(InventoryEventManager.GetHighestTierInQueue!());
        CloseButton.Clicked += CloseButtonAction;
    }

    protected override void Enabled()
    {
        // Open leaves the buttons switched off, so each showing has to switch them on again.
        _isOpenActionInProgress = false;
        SetOpenButtonsInteractable(true);
    }

    /// <summary>
    /// Raised however the screen goes, by the close button or by opening. The button beside the
    /// road answers by starting its wobble.
    /// </summary>
    protected override void Disabled() => InventoryEventManager.ChestPreOpenPanelClosed?.Invoke();

    static void CloseButtonAction() => EventManager.ChangeScreen?.Invoke(EventManager.RecentMainScreen);

    void UpdateVisuals()
    {
        // Both questions need a handler in place; without one these calls throw, unlike the events
        // raised with a question mark.
        var best = InventoryEventManager.GetHighestTierInQueue!();
        var count = InventoryEventManager.GetQueuedChestCount!();
        ChestCountText.Value = $"x{count}";
        CustomizationChestPreOpenPanel.OfferToOpen(count, OpenX1Button, OpenAllButton.Label);
        foreach (var button in (KitButton[])[OpenX1Button, OpenAllButton]) button.SetFace(UIUtils.GetChestVisual(best).ButtonBGSprite!);
        // Both child lists are copied into one array first, so the loop does not walk a list while
        // its members are destroyed. Without this step, a second call would stack new pictures on
        // the old.
        foreach (var old in (SceneObject[])[.. Chest.Children, .. Kinds.Children]) old.Destroy();
        Chest.Add(Showcase(Box.Fill, $"chests/Driver_{best}", ChestContentInfoPanel.TitleOf(best), DriverBindings.TierOf(best).Paint).SceneObject);
        ShowKinds(DriverChests.CountByKind());
    }

    /// <summary>The big picture is that of the best alone, so the number of all would be wrong beside it.</summary>
    void ShowKinds(List<(DriverChest Type, int Count)> kinds)
    {
        // With one kind the count stands beside the picture. With several it is hidden and the
        // popup grows from 1130 to 1260 to make room for the piles.
        ChestCountText.SceneObject.Active = kinds.Count == 1;
        Panel.SizeDelta = new(Width, kinds.Count > 1 ? Height + KindsHeight : Height);
        if (kinds.Count < 2) return;
        // Shares 850 among the piles, less the layout's spacing of 14, but lets none grow past
        // 130. Five kinds would give 156 and are held to 130; seven give about 107. The float
        // keeps the division from being cut to a whole number.
        var width = Math.Min(130, 850f / kinds.Count - 14);
        foreach (var (type, count) in kinds) Kinds.Holding(Pile(Box.Fill.LeftPart(width).Middle(width, width), $"chests/Driver_{type}", $"x{count}"));
    }

    void SetOpenButtonsInteractable(bool interactable) => OpenX1Button.Interactable = OpenAllButton.Interactable = interactable;

    void Open(string which, string name, Action open)
    {
        if (_isOpenActionInProgress)
        {
            Log.Warning($"[ChestPreOpenPanel] Ignored duplicate {which} claim click.");
            return;
        }
        // Set before the screen closes, so that a second click arriving during the change is
        // turned away above.
        _isOpenActionInProgress = true;
        SetOpenButtonsInteractable(false);
        CloseButtonAction();
        OpenSoon(name, open).Forget();
    }

    /// <summary>A frame after this screen has gone, so that the chest comes up over the drive.</summary>
    async Task OpenSoon(string name, Action open)
    {
        try
        {
            // If this wait is cancelled, open is not called and nothing is logged, but the finally
            // block still clears the flag.
            await Wait.Frame(Lifetime);
            open();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"[ChestPreOpenPanel] {name} failed: {error.Message}");
            throw;
        }
        finally
        {
            _isOpenActionInProgress = false;
        }
    }
}
