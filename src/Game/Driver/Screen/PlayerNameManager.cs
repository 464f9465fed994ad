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

    /// <summary>A saved game that somebody has edited may hold a name of any length, which would have no room.</summary>
    void UpdatePlayerNameText() => NameInputField.Value = string.Concat(PlayerName.EnumerateRunes().Take(NameInputField.MaxLength));

    static void OnNameFinalized(string finalName) => PlayerName = finalName.Trim();
}
