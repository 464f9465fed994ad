namespace Hairpin.Game.InventorySystem;

/// <summary>How a kind of driver chest looks: its picture, its colour, and the face of the button that opens it.</summary>
public readonly record struct ChestVisual(ChestType ChestType, Sprite? ChestSprite, Color ChestColor, Sprite? ButtonBGSprite);

/// <summary>The looks of all driver chests.</summary>
public sealed class ChestVisualHolder(IReadOnlyList<ChestVisual> chestVisuals)
{
    public static ChestVisualHolder Instance => Container.Current.Resolve<ChestVisualHolder>();

    public ChestVisual GetChestVisual(ChestType chestType) => chestVisuals.FirstOrDefault(visual => visual.ChestType == chestType);
}
