/*
 * Builds two developer pages, one that fires perks and one that hands out chests and items. The
 * rows hold functions, not values, so a count is asked for when the row is drawn and an action
 * runs at its click. Nearly all of them go through the inventory hub with a null check, so a row
 * stays empty or does nothing while no manager answers.
 */
using static Hairpin.Game.InventoryEventManager;
using DriverChest = Hairpin.Game.InventorySystem.ChestType;
using DriverChestDrop = Hairpin.Game.InventorySystem.ChestDropType;

namespace Hairpin.Content;

/// <summary>The pages of the developer console that give the driver things, and what they do.</summary>
static class DriverPages
{
    /// <summary>
    /// Passive perks are left out, since they have no moment at which they fire and expire.
    /// </summary>
    [DevPage("Perks")]
    static IEnumerable<DevRow> Perks() =>
        from perk in StaticAttributesDisplayTextContainer.Instance.Sprites.Keys
        where !ItemTierUtils.IsPassiveStaticAttributeType(perk)
        select new DevRow($"{perk}", null, new DevAction("for 10 s", () => Fire(perk, 10).Forget()));

    /// <summary>Lets a perk fire as if the driver wore it and were lucky.</summary>
    static async Task Fire(StaticAttributeType perk, float seconds)
    {
        // Raises the manager's own events, so neither clothes nor chance matter. Whoever hears the
        // first one counts on the second to end the perk: with 10 s, listeners are told 10 and the
        // expiry follows after a wait of 10.
        AttributesTriggerManager.OnAttributeTriggered?.Invoke(new(perk, seconds));
        await Wait.Seconds(seconds);
        AttributesTriggerManager.OnAttributeExpired?.Invoke(perk);
    }

    [DevPage("Driver")]
    static IEnumerable<DevRow> Driver()
    {
        yield return new("Driver's screen", null, new DevAction("Open", () => EventManager.ChangeScreen?.Invoke(ScreenType.DriverScreen)));
        yield return new("Profit from what he wears, %", () => GetPlayerEquipedItemsDynamicAttribute?.Invoke());
        // Whether the chest is scripted is asked at the click, so the answer fits the state at
        // that time and not when the page was built.
        DevAction[] chests =
        [
            .. from chest in new[] { DriverChest.COMMON, DriverChest.RARE, DriverChest.EPIC, DriverChest.LEGEND, DriverChest.PREMIUM }
               select new DevAction($"{chest}", () => AddChestToQueue?.Invoke(
                   chest, DriverChestDrop.None, Game.InventorySystem.ChestManager.IsScripted(chest, DriverChestDrop.Idle))),
        ];
        yield return new("Waiting driver chests", () => GetQueuedChestCount?.Invoke(), chests);
        // This method is an iterator, so the manager is resolved only when the rows are read this
        // far. The container has to know it by then.
        var manager = Container.Current.Resolve<Game.InventorySystem.ChestManager>();
        yield return new("Chest of the running event", null, new DevAction("Add", manager.AddEventChest));
        yield return new("Open driver chests", null,
            new DevAction("One", () => ActivateChestQueue?.Invoke()), new DevAction("All", () => ActivateAllChestOpen?.Invoke(false)));
        yield return new("Things that he owns", () => GetPlayerInventory?.Invoke().Count,
            new DevAction("List in the log", () => Scene.Find<InventoryManager>()?.ListPlayerInventory()));
        // Each pass has its own tab, so the functions below keep theirs after the loop is over. A
        // random kind is drawn anew at each click.
        foreach (var tab in Enum.GetValues<ItemType>())
        {
            yield return new($"{tab}", () => GetItemsByTab?.Invoke(tab).Count,
                new DevAction("Add one", () => AddItem?.Invoke(tab, CoPilotManager.GetRandomBaseItemType(tab))),
                new DevAction("Unlock", () => UnlockTab?.Invoke(tab)));
        }
    }
}
