namespace Hairpin.Game;

/// <summary>Dresses the figure on its object as the driver is dressed.</summary>
public sealed class CharacterEquipmentManager : Component
{
    readonly CharacterEquipmentPart[] _equipmentParts;
    readonly BodyPartsHolder _body;

    public CharacterEquipmentManager(FigureJoints joints)
    {
        joints.HangBody("Base");
        _body = new(Enum.GetValues<BodyPartsToHide>().ToDictionary(part => part, part => joints.HangBody($"{part}")));
        _equipmentParts =
        [
            new(ItemType.HatTab, joints, () => joints.HangBody("EarsUp")),
            new(ItemType.OutfitTab, joints, () => joints.Hang(FigureJoints.Path, "Underwear")),
            new(ItemType.AccessoriesTab, joints, () => []),
            new(ItemType.GlovesTab, joints, () => joints.HangBody("Hands")),
            new(ItemType.ShoesTab, joints, () => joints.HangBody("Feet")),
            new(ItemType.CharmsTab, joints, () => []),
        ];
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.UpdateEquipedItemsAreaDisplay, OnItemEquipped);
        wires.On(ref InventoryEventManager.OnEquipedItemRemoved, OnItemRemoved);
        wires.On(ref EventManager.OnGarageOpened, UpdateAllEquipedItemAreas);
    }

    protected override void Enabled() => UpdateAllEquipedItemAreas();

    void OnItemEquipped(ItemType tab, BaseInventoryInstanceItem instance, BaseInventoryItem definition) => Dress(tab, instance);

    void OnItemRemoved(ItemType tab) => Dress(tab, null);

    void UpdateAllEquipedItemAreas()
    {
        foreach (var part in _equipmentParts) Dress(part.ItemType, InventoryEventManager.GetEquipedItem?.Invoke(part.ItemType).Instance);
    }

    void Dress(ItemType tab, BaseInventoryInstanceItem? item)
    {
        var part = _equipmentParts[(int)tab];
        if (item is null) part.RemoveItem();
        else part.EquipItem(item);
        _body.DisableBodyParts([.. _equipmentParts.SelectMany(each => each.Hidden)]);
    }
}
