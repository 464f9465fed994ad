namespace Hairpin.Game;

// The hub's members for the vault.
public static partial class EventManager
{
    /// <summary>The vault has been unlocked.</summary>
    [ThreadStatic] public static Action? OnVaultUnlocked;

    /// <summary>One of the vault's tracks has gone up.</summary>
    [ThreadStatic] public static Action? OnVaultTypeUpgraded;
}
