/*
 * Lists the co-pilots who could come along or, while none may be invited, counts down the cooldown
 * in a smaller popup. Activate sets _isPanelOpen, shows the panel and calls UpdateVisuals, which
 * picks one of the two views and rebuilds the rows. A row only raises events, either to open a
 * co-pilot's inventory or to invite him. The panel closes when OnCoPilotInvited reports success,
 * not at the tap itself.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>Who could come along; or, while nobody may be invited, how long that will last.</summary>
sealed class CoPilotInvitePanel : DriverPanel
{
    /// <summary>
    /// The layout is cut for this number: it sets the lines in PlaceOf and which index counts as
    /// the odd one.
    /// </summary>
    const int MostCoPilots = 5;

    /// <summary>One below the other; on a wide page in two columns.</summary>
    static readonly Box Invitation = Box.Fill.Middle(1000, 1520).Move(0, 20).OnWide(Box.Fill.Middle(1960, 1080).Move(0, 28));

    static readonly Box Cooldown = Box.Fill.Middle(1000, 960).Move(0, 20);

    [Inject] CoPilotTimerManager _timer = null!;

    /// <summary>
    /// Guards UpdateVisuals and CloseButtonAction, and is the answer to others who ask whether this
    /// panel is open.
    /// </summary>
    bool _isPanelOpen;

    public required Text Heading { get; init; }
    public required SceneObject CoPilots { get; init; }
    public required SceneObject CoPilotsHolder { get; init; }
    public required SceneObject CooldownPanel { get; init; }
    public required Text CooldownText { get; init; }

    public static SceneObject Template()
    {
        var popup = Popup(Invitation, "CoPilot/Title");
        var heading = Label(Box.Fill.TopPart(64).Move(0, -10), "", Theme.Price);
        var holder = Group("CoPilots", Box.Fill.Inset(22));
        var tray = Tray(Box.Fill.WithoutTop(70).Inset(-12, 0).WithoutBottom(-12), holder);
        var time = Label(Box.Fill.Spot(0.5f, 0.84f, 700, 130), "", Theme.Huge).AfterIcon("unit", scale: 1.2f);
        var cooldown = Group(
            "Cooldown",
            Box.Fill,
            Icon(Box.Fill.Spot(0.5f, 0.3f, 400, 400), "faces/Casey"),
            Paragraph(Box.Fill.Spot(0.5f, 0.66f, 800, 120), "CoPilot/Resting", Theme.Price),
            time);
        popup.Room.Holding(heading, tray, cooldown);
        return Sleeping(new CoPilotInvitePanel
        {
            Popup = popup, Heading = heading, CoPilots = holder, CoPilotsHolder = tray.SceneObject, CooldownPanel = cooldown, CooldownText = time,
        });
    }

    protected override void Created()
    {
        base.Created();
        // Only clears the flag; without it, UpdateVisuals would go on rebuilding rows after the
        // close button, and others would be told that the panel is open.
        Popup.Close.Clicked += () => _isPanelOpen = false;
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.OpenCopilotInvitePanel, Activate);
        wires.On(ref InventoryEventManager.OnCoPilotTimeChanged, UpdateTimerText);
        // Turns the cooldown into the list while the panel is open, as soon as an invitation is
        // possible again.
        wires.On(ref InventoryEventManager.OnCoPilotReadyToInvite, UpdateVisuals);
        wires.On(ref InventoryEventManager.OnCoPilotInvited, CloseButtonAction);
        wires.On(ref InventoryEventManager.RefreshCoPilots, CloseButtonAction);
        // This one is a question rather than a notice: the wired method returns the flag to
        // whoever asks.
        wires.On(ref InventoryEventManager.IsCoPilotInvitePanelOpen, IsPanelOpen);

        // The car may roll over the line while the panel is open.
        wires.On(ref EventManager.RollScreenCameraFocusRequested, (_, _) => CloseButtonAction());
    }

    bool IsPanelOpen() => _isPanelOpen;

    void Activate()
    {
        // Must come before UpdateVisuals, which does nothing while the flag is down.
        _isPanelOpen = true;
        Show();
        UpdateVisuals();
    }

    void UpdateVisuals()
    {
        if (!_isPanelOpen) return;
        // A missing handler counts as not ready, so the cooldown is shown.
        var isReady = InventoryEventManager.IsCoPilotReadyToInvite?.Invoke() ?? false;
        CoPilotsHolder.Active = Heading.SceneObject.Active = isReady;
        CooldownPanel.Active = !isReady;
        // The popup changes its size with the view, 1520 high for the list and 960 for the
        // cooldown on a narrow page.
        Popup.Panel.RectTransform.Place(isReady ? Invitation : Cooldown);
        Heading.SetTerm("CoPilot/RidesAlong", _timer.ActiveDurationMinutes);
        // During the cooldown old rows stay in their hidden holder, and are replaced the next time
        // the list is shown.
        if (!isReady) return;

        // Children are copied before they are destroyed. Rebuilding all rows also brings in items
        // changed since the last showing.
        foreach (var old in CoPilots.Children.ToList()) old.Destroy();
        var coPilots = InventoryEventManager.GetCoPilots?.Invoke() ?? [];
        foreach (var (index, coPilot) in coPilots.Index()) CoPilots.Add(CoPilotDisplay.Template(PlaceOf(index), coPilot));
    }

    /// <summary>The odd one stands in the middle.</summary>
    static Box PlaceOf(int index)
    {
        var line = Box.Fill.Line(index / 2, (MostCoPilots + 1) / 2, 12);
        var place = index == MostCoPilots - 1 ? line.Across(0.25f, 0.75f).Inset(3, 0) : line.Column(index % 2, 2, 12);
        return Box.Fill.Line(index, MostCoPilots, 12).OnWide(place);
    }

    /// <summary>
    /// Only the cooldown matters here; the active time belongs to the co-pilot's own panel.
    /// </summary>
    void UpdateTimerText(TimeSpan? active, TimeSpan? cooldown) => CooldownText.Value = CoPilotTexts.Short(cooldown);

    void CloseButtonAction()
    {
        // Invitation, refresh and the camera event may come while the panel is shut; then there is
        // nothing to hide.
        if (!_isPanelOpen) return;
        _isPanelOpen = false;
        Hide();
    }
}

/// <summary>The row of one who could come along: what he wears, and the button that invites him.</summary>
static class CoPilotDisplay
{
    public static SceneObject Template(Box box, CoPilotData coPilot)
    {
        var knob = new Plate(Theme.Round, Theme.Blue.Face, 5);
        var right = Box.Fill.WithoutLeft(208);
        var portrait = IconButton(Box.Fill.LeftPart(196).Inset(0, 6).Move(-4, 0), $"faces/{coPilot.Name}", Theme.Purple).Named("Look");
        portrait.SceneObject.Holding(Shape(Box.Fill.Spot(1, 0, 56, 56).Move(-18, 16), knob, Icon(Box.Fill.Inset(7), "info")));
        // Opens his inventory without closing this panel.
        portrait.Clicked += () => InventoryEventManager.OpenCoPilotCharacterInventory?.Invoke(coPilot);
        var invite = Button(right.TopRight(260, 104).Move(0, 4), "CoPilot/Invite", Theme.Green).Named("Invite");
        // Passes only the ID. Nothing in the row changes at the tap; the panel reacts to the event
        // that follows.
        invite.Clicked += () => InventoryEventManager.InviteCoPilot?.Invoke(coPilot.ID);
        var row = Row(box, portrait, Label(right.TopPart(104).WithoutRight(270), coPilot.Name, Theme.Body.Sized(50), Align.Left), invite);
        // The tab's number is its column, so the six values must run from 0 to 5 to fill the row.
        foreach (var tab in Enum.GetValues<ItemType>())
            row.Room.Holding(CoPilotEquipedItemDisplay.Template(right.BottomPart(102).Column((int)tab, 6, 6).Move(0, -4), tab, coPilot.ItemOn(tab)));
        return row.SceneObject;
    }
}

/// <summary>What he wears on one tab, small.</summary>
static class CoPilotEquipedItemDisplay
{
    public static Image Template(Box box, ItemType tab, BaseInventoryInstanceItem? item)
    {
        // An instance whose definition is not found is treated like an empty place. The lock is
        // looked at only after this, so a worn item is drawn without asking whether its tab is
        // open.
        if (item is not null && InventoryEventManager.GetBaseItem!(item) is { } definition)
            return ItemTile(
                box, DriverBindings.LookOf(definition.Tier),
                ItemVisualHolder.Instance.GetSpriteDetails(definition.SpecificItemType)!, $"{item.Level}");
        var isOpen = InventoryEventManager.IsTabUnlocked!(tab);
        // An open tab without an item is a bare grey plate; the lock is added only where the tab
        // is closed.
        return Shape(box, new Plate(24, Theme.Grey.Face), isOpen ? null : Icon(Box.Fill.Inset(22), "lock"));
    }
}
