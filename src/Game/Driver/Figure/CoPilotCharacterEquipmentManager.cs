namespace Hairpin.Game;

/// <summary>Dresses the figure on its object as the co-pilot is dressed who is being looked at.</summary>
public sealed class CoPilotCharacterEquipmentManager(FigureJoints joints) : Component
{
    readonly FigureClothes _clothes = new(joints);

    protected override void Listen(Wires wires) => wires.On(ref InventoryEventManager.DisplayItemsOnCoPilotCharacter, DisplayItems);

    void DisplayItems(CoPilotData coPilot)
    {
        foreach (var tab in Enum.GetValues<ItemType>()) _clothes.Dress(tab, coPilot.ItemOn(tab));
    }
}
