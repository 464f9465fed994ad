namespace Hairpin.Game;

/// <summary>
/// The hub of the driver's inventory, his chests and his co-pilots. It has the form of <see cref="EventManager"/>: whoever answers a query
/// adds itself while it runs, and one that nobody answers is none.
/// </summary>
public static partial class InventoryEventManager
{
    /// <summary>1 while something new waits behind the button that opens the inventory.</summary>
    internal const string ButtonKey = "InventoryOpenButtonNotify";

    /// <summary>Something new waits behind the button that opens the inventory, also after a restart.</summary>
    public static void NotifyInventoryOpenButton()
    {
        Preferences.SetInt(ButtonKey, 1);
        InventoryButtonNotified?.Invoke();
    }
}
