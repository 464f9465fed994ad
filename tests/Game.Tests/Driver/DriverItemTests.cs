namespace Hairpin.Game.Tests;

public sealed class DriverItemTests
{
    [Fact]
    public void Owned_items_come_back_from_the_save_as_what_they_were()
    {
        using var game = GameHost.Bare();
        var hat = new Tab1InventoryInstanceItem("a", 3, HatItemType.Hat7, isBlueprint: true, currentExp: 40, notify: true);
        SaveSystem.Save<List<BaseInventoryInstanceItem?>>("Test", [hat, null, new Tab5InventoryInstanceItem("b", 1, ShoesItemType.Shoes7)]);
        game.Frame();

        using var next = game.Kill();
        var items = SaveSystem.Load<List<BaseInventoryInstanceItem?>>("Test")!;

        Assert.Equal([HatItemType.Hat7, null, ShoesItemType.Shoes7], items.Select(item => item?.BaseItemType));
        Assert.NotEqual(items[0]!.BaseItemType, OutfitItemType.Outfit7);
        Assert.Equal(("a", 3, true, 40f, true), (items[0]!.UniqueID, items[0]!.Level, items[0]!.IsBlueprint, items[0]!.CurrentExp, items[0]!.Notify));
        items[0]!.ConvertToNormalItem(5);
        Assert.Equal((false, 5f), (items[0]!.IsBlueprint, items[0]!.CurrentExp));
    }

    [Theory]
    [InlineData(0, 1, 0, 100)]
    [InlineData(99.9f, 1, 0, 100)]
    [InlineData(100, 2, 100, 300)]
    [InlineData(599, 3, 300, 600)]
    [InlineData(600, 3, 300, 600)]
    [InlineData(1000, 3, 300, 600)]
    public void Experience_fills_one_level_after_the_other(float experience, int level, float from, float to)
    {
        var rows = Sheet.Parse<InventoryItemUpgradeData>("Test", "ItemTier,Level,RequiredXP\nRARE,1,100\nRARE,2,200\nRARE,3,300");
        var table = new ItemUpgradeData();
        table.LoadFromRawData(GameSheets.Data with { InventoryItemUpgradeData = rows });

        Assert.Equal(level, table.GetPlusLevel(ItemTierType.RARE, experience));
        Assert.Equal((from, to), table.GetCumulativeBounds(ItemTierType.RARE, experience));
        Assert.Equal((600f, 4), (table.GetMaxCumulativeExp(ItemTierType.RARE), table.GetMaxLevel(ItemTierType.RARE)));
        Assert.Equal((0, (0f, 0f)), (table.GetPlusLevel(ItemTierType.EPIC, experience), table.GetCumulativeBounds(ItemTierType.EPIC, experience)));
    }
}
