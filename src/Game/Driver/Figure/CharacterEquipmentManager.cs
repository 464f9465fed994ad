namespace Hairpin.Game;

/// <summary>Dresses the figure on its object as the driver is dressed.</summary>
public sealed class CharacterEquipmentManager(FigureJoints joints) : Component
{
    readonly FigureClothes _clothes = new(joints);

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.UpdateEquipedItemsAreaDisplay, OnItemEquipped);
        wires.On(ref InventoryEventManager.OnEquipedItemRemoved, OnItemRemoved);
        wires.On(ref EventManager.OnGarageOpened, UpdateAllEquipedItemAreas);
    }

    protected override void Enabled() => UpdateAllEquipedItemAreas();

    void OnItemEquipped(ItemType tab, BaseInventoryInstanceItem instance, BaseInventoryItem definition) => _clothes.Dress(tab, instance);

    void OnItemRemoved(ItemType tab) => _clothes.Dress(tab, null);

    void UpdateAllEquipedItemAreas()
    {
        foreach (var tab in Enum.GetValues<ItemType>()) _clothes.Dress(tab, InventoryEventManager.GetEquipedItem?.Invoke(tab).Instance);
    }
}
