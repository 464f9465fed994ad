namespace Hairpin.Game;

/// <summary>The field with the driver's name, which is whatever the player types.</summary>
public sealed class PlayerNameManager : Component
{
    const string NameKey = "_playerName";

    public required TextField NameInputField { get; init; }

    public static string PlayerName
    {
        get => Preferences.GetString(NameKey);
        set => Preferences.SetString(NameKey, value);
    }

    protected override void Created() => NameInputField.EndEdit += OnNameFinalized;

    protected override void Listen(Wires wires) => wires.On(ref InventoryEventManager.PlayerNameChanged, UpdatePlayerNameText);

    protected override void Enabled() => UpdatePlayerNameText();

    void UpdatePlayerNameText() => NameInputField.Value = PlayerName;

    static void OnNameFinalized(string finalName) => PlayerName = finalName.Trim();
}
