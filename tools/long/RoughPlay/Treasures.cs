namespace Hairpin.RoughPlay;

/// <summary>What the features have given the player and he has not yet used up: exactly this must be there again when the game comes back.</summary>
public sealed record Treasures(double Bolts, double Tokens, string Cards, string Items, string Wears, int DriverChests, int CarChests)
{
    public static Treasures In(GameHost game) => new(
        EventManager.GetUpgradeCurrency(),
        EventManager.GetPitStopCurrency(),
        string.Join(' ', EventManager.GetCardUpgrades().Select(card => $"{card.Key}:{card.Value.level}:{card.Value.currentProgress}")),
        string.Join(' ', InventoryEventManager.GetPlayerInventory!().Select(item => $"{item.BaseItemType}:{item.Level}:{item.CurrentExp}").Order()),
        string.Join(' ', game.Get<InventoryManager>().EquippedItems.Select(worn => $"{worn.Key}:{worn.Value.BaseItemType}").Order()),
        InventoryEventManager.GetQueuedChestCount!(),
        game.Get<Hairpin.Game.ChestSystem.ChestManager>().GetChestCount());
}
