using static Hairpin.Game.InventoryEventManager;

namespace Hairpin.Game.Tests;

public sealed class InventoryTests
{
    [Fact]
    public void What_the_driver_wears_pays_until_he_takes_it_off_also_after_a_restart()
    {
        using var game = GameHost.Bare();
        var hat = Give(HatItemType.Hat7);
        EquipItem!(ItemType.HatTab, hat);
        game.Frame();

        using var next = game.Kill();
        var totals = next.Get<IPassiveStaticAttributeTotals>();
        Assert.Equal([ItemTierType.RARE], GetEquippedItemTiers!()!);
        Assert.Equal((1f, 1.5f), (totals.GetTotalPercent(StaticAttributeType.PowerBoost), GetPlayerEquipedItemsDynamicAttribute!()));

        RemoveEquippedItem!(ItemType.HatTab);
        Assert.Equal((0, 0f), (totals.GetTotalPercent(StaticAttributeType.PowerBoost), GetPlayerEquipedItemsDynamicAttribute()));
        Assert.Empty(GetEquippedItemTiers()!);
        Assert.Single(GetPlayerInventory!());
    }

    [Fact]
    public void Only_the_first_of_a_kind_is_new_and_an_item_goes_where_it_belongs()
    {
        using var game = GameHost.Bare();
        var (first, second) = (Give(OutfitItemType.Outfit3), Give(OutfitItemType.Outfit3));

        Assert.Equal((true, false, true), (first.Notify, second.Notify, IsTabNotified!(ItemType.OutfitTab)));
        EquipItem!(ItemType.HatTab, first);
        Assert.Equal((first, null), (GetEquipedItem!(ItemType.OutfitTab).Instance, GetEquipedItem(ItemType.HatTab).Instance));

        AddItem!(ItemType.HatTab, OutfitItemType.Outfit3);
        Assert.Equal(2, GetPlayerInventory!().Count);
    }

    [Fact]
    public void A_record_that_cannot_be_read_is_kept_and_loses_only_its_own_tab()
    {
        using var game = GameHost.Bare();
        EquipItem!(ItemType.HatTab, Give(HatItemType.Hat1));
        EquipItem(ItemType.ShoesTab, Give(ShoesItemType.Shoes1));
        Preferences.SetString("PlayerInventory_HatTab", "{ broken");
        game.Frame();

        using var next = game.Kill();
        Assert.Equal((null, ShoesItemType.Shoes1),
            (GetEquipedItem!(ItemType.HatTab).Instance, GetEquipedItem(ItemType.ShoesTab).Instance?.BaseItemType));
        Give(HatItemType.Hat2);

        Assert.Equal<Enum>([ShoesItemType.Shoes1, HatItemType.Hat2], GetPlayerInventory!().Select(item => item.BaseItemType));
        Assert.Contains(Preferences.Keys, key => key.StartsWith("PlayerInventory_HatTab") && Preferences.GetString(key) == "{ broken");
    }

    [Fact]
    public void Records_that_are_read_again_double_nothing_and_undress_nobody()
    {
        using var game = GameHost.Bare();
        var hat = Give(HatItemType.Hat1);
        EquipItem!(ItemType.HatTab, hat);
        var inventory = game.Get<InventoryManager>();

        inventory.IsEnabled = false;
        inventory.IsEnabled = true;

        Assert.Same(hat, Assert.Single(GetPlayerInventory!()));
        Assert.Same(hat, GetEquipedItem!(ItemType.HatTab).Instance);
    }

    /// <summary>Older games let the last level be filled without calling the item complete.</summary>
    [Theory, InlineData(0, true), InlineData(1, false)]
    public void An_item_whose_last_level_is_full_is_complete(float missing, bool isComplete)
    {
        using var game = GameHost.Bare();
        Give(HatItemType.Hat1).Upgrade(0, GetItemUpgradeData!().GetMaxCumulativeExp(ItemTierType.COMMON) - missing, isMaximized: false);
        SaveTabInventory!(ItemType.HatTab);
        game.Frame();

        using var next = game.Kill();
        Assert.Equal(isComplete, GetPlayerInventory!()[0].IsMaximized);
    }

    [Fact]
    public void Accessories_and_charms_open_with_their_cars()
    {
        using var game = GameHost.Bare();
        game.Frame();
        Assert.Equal([ItemType.OutfitTab, ItemType.GlovesTab, ItemType.ShoesTab], GetAvailableTabs!());
        Assert.Equal("Opens with car 17", GetTabUnlockDescription!(ItemType.CharmsTab));

        game.Get<ParameterRegistry>()["ReachedMaxLevelID"].SetFromString("13");
        Assert.Equal((true, false), (IsTabUnlocked!(ItemType.AccessoriesTab), IsTabUnlocked(ItemType.CharmsTab)));
    }

    [Fact]
    public void A_blueprint_needs_as_many_of_a_kind_as_it_lists()
    {
        using var game = GameHost.Bare();
        var magnet = GetBaseItemFromEnum!(CharmsItemType.Charm9)!;
        Give(CharmsItemType.Charm3);
        Give(CharmsItemType.Charm7);
        Assert.Equal(new() { [CharmsItemType.Charm7] = true, [CharmsItemType.Charm3] = false }, GetAvailableRequiredItems!(magnet));

        Give(CharmsItemType.Charm3);
        Assert.DoesNotContain(false, GetAvailableRequiredItems(magnet).Values);
    }

    [Fact]
    public void A_mythic_item_comes_from_the_chest_of_its_region()
    {
        using var game = GameHost.Bare();

        Assert.Equal(HatItemType.Hat21, GetRandomItemByTier!(ItemType.HatTab, ItemTierType.MYTHIC, InventorySystem.ChestType.JAPAN)!.SpecificItemType);
        Assert.Equal(EventTypes.None, GetRandomItemByTier(ItemType.HatTab, ItemTierType.MYTHIC, InventorySystem.ChestType.LEGEND)!.EventType);
    }

    [Theory]
    [InlineData("ItemData", "Hat7,RARE", "Hat7,EPIC", "Hat7 is no item of a lower tier")]
    [InlineData("ItemData", "Hat7,Hat2,Hat6", "Hat7,Hat2,Hat14", "row 15, column NeededItem3: Hat14 is no item of a lower tier")]
    [InlineData("ItemData", "Hat7,Hat2,Hat6", "Hat7,Shoes2,Hat6", "row 15, column NeededItem2: Shoes2 is no item")]
    [InlineData("ItemData", "HatTab,Hat9,", "HatTab,Hat8,", "needs one row for Hat8, and has 2")]
    [InlineData("ItemData", "MYTHIC,TokyoStreets,Lucky Cat", "MYTHIC,None,Lucky Cat", "nothing to wear that is (CharmsTab, MYTHIC, TokyoStreets)")]
    [InlineData("ItemData", "Ball Cap,,TopSpeedBoost,3,4", "Ball Cap,,TopSpeedBoost,3,0", "must be more than 0")]
    [InlineData("ItemLooks", "Hat2,models", "Hat3,models", "needs one row for Hat2, and has 0")]
    [InlineData("ItemLooks", "hats.glb,Hat1,", "hat.glb,Hat1,", "column Model: there is no file content/models/driver/hat.glb")]
    [InlineData("ItemLooks", "Arm Leg,", "Arm Tail,", "column BodyPartsToHide: the driver has no Tail")]
    [InlineData("InventoryItemUpgradeData", "RARE,2,", "RARE,3,", "level 2 of RARE must come here, not 3")]
    [InlineData("InventoryItemUpgradeData", "RARE,2,0.1,30", "RARE,2,0.1,0", "column RequiredXP: it must be more than 0")]
    public void The_sheet_check_names_a_hole_in_the_catalogue(string sheet, string sound, string broken, string complaint)
    {
        string? TextOf(string name) => name == sheet ? Sheet.TextOf(name).Replace(sound, broken) : Sheet.TextIfAny(name);

        Assert.Contains(complaint, Assert.Throws<ReadableException>(() => GameSheets.Load(TextOf)).Message);
    }

    [Theory]
    [InlineData("<b>Zoë</b> [ไทย]", 1, "<b>Zoë</b> [ไทย]")]
    [InlineData("Zoë ", 1000, "Zoë Zoë Zoë Zoë ")]
    public void A_saved_name_is_shown_as_it_stands_as_far_as_there_is_room(string part, int times, string shown)
    {
        using var game = GameHost.Bare();
        PlayerNameManager.PlayerName = string.Concat(Enumerable.Repeat(part, times));
        var field = Kit.Field(Box.Fill, "Driver/YourName", maxLength: 16);
        Scene.Persistent.Add(field.SceneObject.With(new PlayerNameManager { NameInputField = field }));

        Assert.Equal(shown, field.Value);
    }

    [Fact]
    public void Every_item_has_its_picture_and_fits_the_figure()
    {
        using var game = GameHost.Bare();
        var joints = new FigureJoints("Driver");
        foreach (var kind in game.Get<InventoryData>().Tabs.SelectMany(tab => tab.TabItems.Keys))
        {
            var look = ItemVisualHolder.Instance.GetPrefabDetails(kind)!;
            Assert.NotEmpty(joints.Hang(look.Path, look.Node));
            Assert.True(ItemVisualHolder.Instance.GetSpriteDetails(kind) is Picture { Exists: true }, $"{kind} has no picture.");
            Assert.True(Localization.HasTerm($"Driver/{kind}"), $"{kind} has no name.");
        }
    }

    static BaseInventoryInstanceItem Give(Enum kind)
    {
        AddItem!(GetBaseItemFromEnum!(kind)!.TabType, kind);
        return GetPlayerInventory!()[^1];
    }
}
