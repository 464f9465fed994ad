using static Hairpin.Content.Kit;

namespace Hairpin.Content;

public enum TabState { Locked, Unlocked, Selected, SelectedLocked }

/// <summary>The garage's tab of one slot. Its tuning step opens it; until then it shows why it is empty.</summary>
public sealed class CustomizationPanelTabButton : Component
{
    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] TuningMappingSO _pictures = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;

    ICustomizaitonScreen _tabButtonsHolder = null!;

    public required CustomizationType CustomizationType { get; init; }
    public required KitButton Button { get; init; }
    public required SceneObject NotificationObject { get; init; }

    /// <summary>The padlock of a tab that is open on the screen, but not yet in the game.</summary>
    public required Image LockedIcon { get; init; }

    /// <summary>On a tab that isn't open yet: something that was won waits behind it.</summary>
    public required Image Prize { get; init; }

    /// <summary>The step that opens the tab. A tab without one, as a developer sees it, is open.</summary>
    public TuningItem? ConnectedTuningItem { get; private set; }

    public TabState TabState { get; private set; }

    /// <summary>The car got something for this slot that nobody has looked at.</summary>
    public bool HasNews => SceneObject.Active && NotificationObject.Active;

    /// <summary>Something in it has never been put on; it may have been won long before the tab opened.</summary>
    public bool HasNewPart => SceneObject.Active && IsOpen && _carModification.GetCurrentLevelData() is { } level
        && _carModification.GetCustomizationState(level) is { } look
        && look.Catalogue.GetItemsByType(CustomizationType).Any(look.NotificationEnabled);

    public bool IsOpen => ConnectedTuningItem is not { } step || (step.UnlockTab && _carModification.IsTuningCompleted(step.ID));

    /// <summary>The garage opens with its cars, and the parts wait behind them.</summary>
    bool IsSeen => GetInParents<CanvasGroup>() is not { Alpha: 0 };

    string NotificationKey =>
        GarageDots.KeyOfTab(_currentLevelID.Value, CustomizationType, _carModification.GetCurrentLevelData()?.CarType ?? default);

    /// <summary>A tab for <see cref="ICustomizaitonScreen"/>, which must be one of its parents.</summary>
    public static CustomizationPanelTabButton Template(Box box, CustomizationType type)
    {
        var tab = Tab(box, "tuning", $"Customization/{type}");

        // The list's edge must not cut it.
        var dot = Group("New", Box.Fill.WithoutTop(24), Dot());
        dot.Active = false;
        var padlock = Icon(Box.Fill.Spot(1, 0, 52, 52).Move(-22, 24), "lock").Hidden();
        var prize = Icon(Box.Fill.Spot(0, 0, 60, 60).Move(26, 28), "gift").Hidden();
        tab.SceneObject.Holding(padlock, dot, prize);
        return tab.SceneObject.Add(new CustomizationPanelTabButton
        {
            CustomizationType = type,
            Button = tab,
            NotificationObject = dot,
            LockedIcon = padlock,
            Prize = prize,
        });
    }

    public void Initialize(TuningItem? connectedTuningItem)
    {
        ConnectedTuningItem = connectedTuningItem;
        Prize.SceneObject.Active = _carModification.GetWaitingItems(_carModification.GetCurrentLevelData()!, CustomizationType).Count > 0;
        UpdateNotification();
    }

    public void SetSelectedState(bool isSelected)
    {
        TabState = (IsOpen, isSelected) switch
        {
            (true, true) => TabState.Selected,
            (true, false) => TabState.Unlocked,
            (false, true) => TabState.SelectedLocked,
            (false, false) => TabState.Locked,
        };
        Button.State = isSelected ? ControlState.Selected : IsOpen ? ControlState.Normal : ControlState.Locked;
        LockedIcon.SceneObject.Active = TabState == TabState.SelectedLocked;
    }

    protected override void Created()
    {
        _tabButtonsHolder = GetInParents<ICustomizaitonScreen>()!;
        Button.Icon!.Sprite = _pictures.GetTuningSprite(CustomizationType);
        Button.Clicked += ClickAction;
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnTuningApplied, Refresh);

    /// <summary>The garage can be filled twice on the way in: only what then stands on the screen has been looked at.</summary>
    protected override void LateFrame()
    {
        if (TabState == TabState.Selected && HasNews && IsSeen) ClearNotification();
    }

    void ClickAction() => _tabButtonsHolder.OnButtonClicked(this);

    void Refresh(TuningItem step)
    {
        if (step == ConnectedTuningItem) UpdateNotification();
    }

    /// <summary>Older games have kept the dots of cars whose tabs a summit has closed.</summary>
    void UpdateNotification() => NotificationObject.Active = IsOpen && Preferences.GetInt(NotificationKey) == 1;

    void ClearNotification()
    {
        if (Preferences.GetInt(NotificationKey) != 0) Preferences.SetInt(NotificationKey, 0);
        UpdateNotification();
    }
}
