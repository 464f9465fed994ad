/*
 * Presents one co-pilot with his figure, his items and their joint profit, and lets the player
 * invite him or prolong his stay. Activate is the way in, from an event or from ShowOffer: it
 * stores the co-pilot, shows the panel and redraws it. CloseButtonAction is the way out for the
 * close button, a successful invitation and several events, and its closing event also hides the
 * info panels. The foot shows either the offer of more time, the invitation or the remaining time.
 * Each slot decides for itself whether it shows an item, an empty place or a lock.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>A co-pilot in what he wears, and what he adds to the drive. He is invited here, or asked to stay for a clip.</summary>
sealed class CoPilotEquipedItemsDisplayManager : DriverPanel
{
    /// <summary>
    /// Preferences key; the value 1 says that the offer of more time has been shown once.
    /// </summary>
    const string HighlightedKey = "IsHighlightedCoPilotInvitePanel";

    [Inject] AdManager _ads = null!;
    [Inject] CoPilotTimerManager _timer = null!;

    /// <summary>
    /// Null until the first Activate, and kept after closing. The button handlers rely on the panel
    /// having been opened before.
    /// </summary>
    CoPilotData? _coPilot;
    /// <summary>
    /// Read from the timer in Enabled and then kept up to date by the event.
    /// </summary>
    bool _isExtraTimeAvailable;

    public required SceneObject Stand { get; init; }
    public required CoPilotEquipedItemDisplayOnInventory[] Slots { get; init; }
    public required Text OverallDynamicAttributeText { get; init; }
    public required Button EquipedItemsInfoButton { get; init; }
    public required KitButton InviteButton { get; init; }
    public required KitButton ExtraTimeButton { get; init; }
    public required Text CoPilotDurationText { get; init; }
    public bool IsPanelOpen { get; private set; }

    /// <summary>The first time of all that somebody would stay longer, the panel says so by itself.</summary>
    public bool IsOfferUnseen => _isExtraTimeAvailable && !IsPanelOpen && Preferences.GetInt(HighlightedKey) != 1;

    public static SceneObject Template()
    {
        var popup = Popup(1000, 1270, "CoPilot/Title");
        var top = Box.Fill.TopPart(750);
        var sky = new Plate(44, new(Theme.Navy.Lip, Theme.Blue.Bottom), Theme.Edge);
        var stand = Group("Stand", Box.Fill.Inset(Theme.Edge));
        var window = Shape(top.Inset(220, 0), sky, Shape(Box.Fill.Inset(Theme.Edge), new RaysShape(0.75f, 38)), stand);
        // Values 0 to 2 go down the left side, 3 to 5 down the right. Value 4, for example, lands
        // on the right in the middle of three lines.
        var slots = Enum.GetValues<ItemType>().Select(tab => CoPilotEquipedItemDisplayOnInventory.Template(
            ((int)tab < 3 ? top.LeftPart(204) : top.RightPart(204)).Line((int)tab % 3, 3, 14), tab)).ToArray();
        var profit = Label(Box.Fill.WithoutRight(134).WithoutLeft(20), "", Theme.Number.Sized(50)).AfterIcon("income", scale: 1.7f);
        var info = IconButton(Box.Fill.Spot(1, 0.5f, 84, 84).Move(-64, 0), "info", Theme.Blue);
        // Invitation, offer and time share this one place, so UpdateButtons must leave only one of
        // them active.
        var foot = Box.Fill.BottomPart(176).Inset(100, 0);
        var invite = Button(foot, "CoPilot/Invite", Theme.Green).Named("Invite");
        var extra = Button(foot, "", Theme.Yellow, "film").Named("MoreTime");
        var time = Label(foot, "", Theme.Huge.Sized(90)).AfterIcon("unit", scale: 1.2f);
        popup.Room.Holding(
        [
            window, .. slots.Select(slot => (Piece)slot.SceneObject), Well(Box.Fill.Strip(780, 116).Inset(70, 0), profit, info), invite, extra, time,
        ]);
        return Sleeping(new CoPilotEquipedItemsDisplayManager
        {
            Popup = popup,
            Stand = stand,
            Slots = slots,
            OverallDynamicAttributeText = profit,
            EquipedItemsInfoButton = info,
            InviteButton = invite,
            ExtraTimeButton = extra,
            CoPilotDurationText = time,
        });
    }

    public void ShowOffer()
    {
        // Marked as seen before anything opens, so IsOfferUnseen is false from here on.
        Preferences.SetInt(HighlightedKey, 1);
        if (InventoryEventManager.GetInvitedCoPilot?.Invoke() is { } invited) Activate(invited);
    }

    protected override void Created()
    {
        Popup.Close.Clicked += CloseButtonAction;
        InviteButton.Clicked += () =>
        {
            // Whoever handles the event decides. IsInvited is read only afterwards, so if the
            // invitation does not take effect the panel stays open.
            InventoryEventManager.InviteCoPilot?.Invoke(_coPilot!.ID);
            // The panel has nothing more to ask once he is invited.
            if (_coPilot!.IsInvited) CloseButtonAction();
        };
        ExtraTimeButton.Clicked += ExtraTimeButtonAction;
        // Both sums are worked out at the tap, for the co-pilot shown at that moment.
        EquipedItemsInfoButton.Clicked += () => InventoryEventManager.CoPilotOpenEquipedItemsAttributesInfoPanel?.Invoke(
            InventoryEventManager.GetCoPilotEquipedItemsDynamicAttribute!(_coPilot!), InventoryEventManager.GetCoPilotEquipedItemsStaticAttributes!(_coPilot!));
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.OpenCoPilotCharacterInventory, Activate);
        wires.On(ref InventoryEventManager.OnCoPilotTimeChanged, UpdateTimerText);
        wires.On(ref InventoryEventManager.OnCoPilotInvited, UpdateButtons);
        wires.On(ref InventoryEventManager.OnExtraTimeAvailableStateChanged, OnExtraTimeAvailableStateChanged);
        wires.On(ref InventoryEventManager.CoPilotOnActiveTimeEndedAfterExtraTime, CloseButtonAction);

        // The car may roll over the line while the panel is open.
        wires.On(ref EventManager.RollScreenCameraFocusRequested, (_, _) => CloseButtonAction());
    }

    /// <summary>
    /// The event reports only changes, so the present state is fetched from the timer here.
    /// </summary>
    protected override void Enabled() => _isExtraTimeAvailable = _timer.IsExtraTimeAvailable;

    // A clip may be loaded, or lost, at any moment.
    protected override void Frame()
    {
        // Asks about clips only while the offer can be seen.
        if (!IsPanelOpen || !_isExtraTimeAvailable) return;
        // The button needs a clip that is ready and no ad running at the moment.
        SetExtraTimeButtonActivity(VelloranAPI.IsRewardedReady() && !EventManager.IsAdPlaying);
    }

    void SetExtraTimeButtonActivity(bool isActive)
    {
        ExtraTimeButton.Interactable = isActive;
        // The label changes along with the state: the minutes to be gained, or a note that the
        // clip is loading.
        if (isActive) ExtraTimeButton.Label.SetTerm("CoPilot/MoreTime", _timer.ExtraCoPilotDurationMinutes);
        else ExtraTimeButton.Label.Term = "CoPilot/Loading";
    }

    void Activate(CoPilotData coPilot)
    {
        // Both fields are set before drawing, since UpdateVisuals reads the co-pilot. A call while
        // the panel is open simply switches to another one.
        _coPilot = coPilot;
        IsPanelOpen = true;
        Show();
        UpdateVisuals();
        InventoryEventManager.OnCoPilotInventoryOpened?.Invoke();
        // Comes last because UpdateVisuals has just replaced the figure; raised earlier, it would
        // concern the old one.
        InventoryEventManager.DisplayItemsOnCoPilotCharacter?.Invoke(coPilot);
    }

    void UpdateVisuals()
    {
        Popup.Title.Value = _coPilot!.Name;
        // An empty place may yield null here, which the slot shows as its bare room.
        foreach (var slot in Slots) slot.Initialize(_coPilot.ItemOn(slot.ItemType));
        OverallDynamicAttributeText.Value = ItemTexts.Profit(InventoryEventManager.GetCoPilotEquipedItemsDynamicAttribute!(_coPilot));
        // Copied to a list first, because the loop destroys the very children it walks over.
        foreach (var old in Stand.Children.ToList()) old.Destroy();
        Stand.Add(CoPilotFigure.Template(_coPilot.Name));
        UpdateButtons();
    }

    void UpdateButtons()
    {
        // An invitation or a timer event can arrive before any co-pilot was opened here.
        if (_coPilot is null) return;
        // The offer goes before all else. Without it, the invitation shows for one not yet
        // invited, and the time for one who is, so exactly one of the three stands in the foot.
        ExtraTimeButton.SceneObject.Active = _isExtraTimeAvailable;
        InviteButton.SceneObject.Active = !_isExtraTimeAvailable && !_coPilot.IsInvited;
        CoPilotDurationText.SceneObject.Active = !_isExtraTimeAvailable && _coPilot.IsInvited;
        // Being visible is not enough: the button also waits until an invitation is possible, and
        // a missing handler counts as no.
        InviteButton.Interactable = InventoryEventManager.IsCoPilotReadyToInvite?.Invoke() ?? false;
    }

    /// <summary>
    /// The cooldown is left aside here; the invite panel is the one that shows it.
    /// </summary>
    void UpdateTimerText(TimeSpan? active, TimeSpan? cooldown) => CoPilotDurationText.Value = CoPilotTexts.Full(active);

    void OnExtraTimeAvailableStateChanged(bool isAvailable)
    {
        // Stored before UpdateButtons reads it. When the offer ends the panel closes, and the foot
        // is still set right for the next opening.
        _isExtraTimeAvailable = isAvailable;
        if (!isAvailable) CloseButtonAction();
        UpdateButtons();
    }

    /// <summary>
    /// The tap only asks for the clip; the time is extended in the callback, not here.
    /// </summary>
    void ExtraTimeButtonAction() => _ads.ShowReward(() => InventoryEventManager.ExtendActiveTime?.Invoke(), placement: "copilot");

    void CloseButtonAction()
    {
        // Several events end here even when the panel is shut. The check lets Hide and the closing
        // event run once for each opening.
        if (!IsPanelOpen) return;
        IsPanelOpen = false;
        Hide();
        InventoryEventManager.OnCoPilotInventoryClosed?.Invoke();
    }
}

/// <summary>One of the six places round a co-pilot: what he wears there. A tap tells what it does.</summary>
sealed class CoPilotEquipedItemDisplayOnInventory : Component
{
    (BaseInventoryInstanceItem, BaseInventoryItem)? _worn;

    public required ItemType ItemType { get; init; }
    public required ItemCardView Card { get; init; }

    /// <summary>Stands there while he wears nothing.</summary>
    public required QVButton Room { get; init; }

    public static CoPilotEquipedItemDisplayOnInventory Template(Box box, ItemType tab)
    {
        // The common hat only fills the hidden card until Initialize shows a real item.
        var card = ItemCard(Box.Fill, Tier.Common, "hat").Hidden();
        var room = Slot(Box.Fill, DriverBindings.IconOf(tab), $"Driver/{tab}");
        room.Interactable = false;
        return Group($"{tab}", box, room, card).Add(new CoPilotEquipedItemDisplayOnInventory { ItemType = tab, Card = card, Room = room });
    }

    public void Initialize(BaseInventoryInstanceItem? instance)
    {
        var isOpen = InventoryEventManager.IsTabUnlocked!(ItemType);
        // Something counts as worn only if the tab is unlocked, an instance is given and its
        // definition is found. If one of these fails, the room is shown instead of the card.
        _worn = isOpen && instance is not null && InventoryEventManager.GetBaseItem!(instance) is { } definition ? (instance, definition) : null;
        Card.SceneObject.Active = _worn is not null;
        Room.SceneObject.Active = _worn is null;
        // The lock depends on the tab alone, so an open but empty place looks normal.
        Room.State = isOpen ? ControlState.Normal : ControlState.Locked;
        if (_worn is var (item, itsDefinition)) Card.Show(item, itsDefinition);
    }

    /// <summary>
    /// Reads _worn at the tap, so one subscription serves for whatever item Initialize puts here
    /// later.
    /// </summary>
    protected override void Created() => Card.Clicked += () =>
    {
        if (_worn is var (item, definition)) InventoryEventManager.OpenCoPilotItemInfoPanel?.Invoke(item, definition);
    };
}

/// <summary>A co-pilot's figure; a finger turns him.</summary>
static class CoPilotFigure
{
    public static SceneObject Template(string name)
    {
        var joints = new FigureJoints(name);
        joints.SceneObject.With(new FigureMotion(joints), new CoPilotCharacterEquipmentManager(joints));
        // The finger turns this outer object, so the rotator does not write to the transform of
        // the figure inside.
        var turned = new SceneObject("Turned");
        turned.Add(joints.SceneObject);

        // His charm hangs beside him, and must be in the narrow picture, too.
        var figure = Figure(Box.Fill, turned, metres: 2.65f, middle: new(-0.12f, 0.93f, 0), angles: new(5, 180, 0));
        return figure.SceneObject.With(new CharacterRotator { Character = turned.Transform });
    }
}
