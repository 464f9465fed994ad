using static Hairpin.Game.InventoryEventManager;

namespace Hairpin.Game.Tests;

public sealed class WorkshopTests : IDisposable
{
    readonly GameHost _game = GameHost.Bare();

    ItemWorkshop Workshop => _game.Get<ItemWorkshop>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_forge_takes_exactly_what_it_needs_and_never_a_worn_item()
    {
        var magnet = Give(CharmsItemType.Charm9);
        var worn = Give(CharmsItemType.Charm7);
        Give(CharmsItemType.Charm3);
        Give(CharmsItemType.Charm3);
        Give(CharmsItemType.Charm3);
        EquipItem!(ItemType.CharmsTab, worn);
        Assert.False(Workshop.Forge(magnet, GetBaseItem!(magnet)!));

        var spare = Give(CharmsItemType.Charm7);
        spare.Upgrade(0, 65, isMaximized: false);
        Assert.True(Workshop.Forge(magnet, GetBaseItem(magnet)!));
        _game.Frame();

        using var next = _game.Kill();
        Assert.Equal<Enum>([CharmsItemType.Charm9, CharmsItemType.Charm7, CharmsItemType.Charm3], GetPlayerInventory!().Select(item => item.BaseItemType));
        Assert.Equal((false, 3, 65f), (GetPlayerInventory()[0].IsBlueprint, GetPlayerInventory()[0].Level, GetPlayerInventory()[0].CurrentExp));
        Assert.Equal(CharmsItemType.Charm7, GetEquipedItem!(ItemType.CharmsTab).Instance!.BaseItemType);
    }

    [Theory]
    [InlineData(1, 2, false)]
    [InlineData(5, 3, false)]
    [InlineData(44, 9, false)]
    [InlineData(45, 10, true)]
    [InlineData(60, 10, true)]
    public void Using_up_items_gives_the_level_that_was_shown_before(int others, int level, bool isMaximized)
    {
        var hat = Give(HatItemType.Hat1);
        var worn = Give(HatItemType.Hat2);
        var shoes = Give(ShoesItemType.Shoes1);
        EquipItem!(ItemType.HatTab, worn);
        List<BaseInventoryInstanceItem> spare = [.. Enumerable.Range(0, others).Select(_ => Give(HatItemType.Hat3))];
        var definition = GetBaseItem!(hat)!;
        var shown = Workshop.LevelWith(hat, definition, spare.Sum(item => Workshop.WorthOf(item, GetBaseItem(item)!)));

        Workshop.Salvage(hat, definition, [.. spare, worn, shoes, hat]);

        Assert.Equal((level, level, isMaximized), (shown, hat.Level, hat.IsMaximized));
        Assert.Equal([hat, worn, shoes], GetPlayerInventory!());
    }

    static BaseInventoryInstanceItem Give(Enum kind)
    {
        AddItem!(GetBaseItemFromEnum!(kind)!.TabType, kind);
        return GetPlayerInventory!()[^1];
    }
}
