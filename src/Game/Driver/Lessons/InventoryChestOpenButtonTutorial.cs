using Hairpin.Game.InventorySystem;
using DriverChest = Hairpin.Game.InventorySystem.ChestType;
using DriverChestDrop = Hairpin.Game.InventorySystem.ChestDropType;

namespace Hairpin.Game;

/// <summary>Points at the first driver chest, wherever it came from. At the driver's point of the road the player gets one, once.</summary>
public sealed class InventoryChestOpenButtonTutorial : DriverLesson
{
    const string DriverTutorialRareChestGrantKey = "Tutorial.Driver.RareChestGranted";

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref InventoryEventManager.ChestQueueUpdated, CheckTutorial);
    }

    protected override void Refresh()
    {
        if (!IsPending) return;
        TryGrantOneTimeRareChest();
        CheckTutorial();
    }

    static void TryGrantOneTimeRareChest()
    {
        if (Preferences.GetInt(DriverTutorialRareChestGrantKey) == 1 || !EventManager.IsFeatureUnlocked(UnlockType.Driver)) return;
        if (InventoryEventManager.GetQueuedChestCount?.Invoke() > 0 || InventoryEventManager.AddChestToQueue is not { } add) return;

        // Marked first: the new chest makes this component look again.
        Preferences.SetInt(DriverTutorialRareChestGrantKey, 1);
        add(DriverChest.RARE, DriverChestDrop.DriverReward, ChestManager.IsScripted(DriverChest.RARE, DriverChestDrop.DriverReward));
    }

    void CheckTutorial()
    {
        if (IsPending && InventoryEventManager.GetQueuedChestCount?.Invoke() > 0) Begin();
    }
}
