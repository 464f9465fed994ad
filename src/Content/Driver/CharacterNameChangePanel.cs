using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>Asks for the driver's name once, when the player comes back to a driver without one.</summary>
sealed class CharacterNameChangePanel : DriverPanel
{
    const string CountKey = "InventoryOpenedCount", PoppedKey = "CharacterNameChangePanelPopped";
    const int AsksAtOpening = 2;

    bool _isDue;

    public required KitButton CloseButton { get; init; }
    public required TextField NameField { get; init; }

    public static SceneObject Template()
    {
        var popup = Popup(Box.Fill.Middle(900, 620).Move(0, -90), "Driver/WhoIsDriving");
        var field = Field(Box.Fill.TopPart(130).Move(0, 40), "Driver/YourName", maxLength: 16);
        var done = Button(Box.Fill.BottomPart(170).Inset(90, 0), "Driver/ThatsMe", Theme.Yellow);
        popup.Room.Holding(field.SceneObject.With(new PlayerNameManager { NameInputField = field }), done);
        var panel = new CharacterNameChangePanel { Popup = popup, CloseButton = done, NameField = field };
        return Sleeping(panel).With(new Interruption
        {
            Turn = InterruptionTurn.DriversName, Screen = ScreenType.DriverScreen, IsDue = () => panel._isDue, Open = panel.Ask,
        });
    }

    protected override void Created()
    {
        Popup.Close.Clicked += CloseButtonAction;
        CloseButton.Clicked += CloseButtonAction;
    }

    protected override void Listen(Wires wires) => wires.On(ref InventoryEventManager.OpenInventory, OnInventoryOpened);

    void OnInventoryOpened()
    {
        var count = Preferences.GetInt(CountKey) + 1;
        Preferences.SetInt(CountKey, count);
        _isDue |= count == AsksAtOpening && Preferences.GetInt(PoppedKey) != 1 && PlayerNameManager.PlayerName == "";
    }

    void Ask()
    {
        _isDue = false;
        Preferences.SetInt(PoppedKey, 1);
        Show();
        NameField.Focus();
    }

    void CloseButtonAction()
    {
        TextField.Focused?.EndEditing();
        Hide();
        if (PlayerNameManager.PlayerName == "") PlayerNameManager.PlayerName = $"Player{Chance.Range(100, 999)}";
        InventoryEventManager.PlayerNameChanged?.Invoke();
    }
}
