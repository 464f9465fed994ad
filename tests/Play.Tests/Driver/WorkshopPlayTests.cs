using static Hairpin.Game.InventoryEventManager;

namespace Hairpin.Play.Tests;

public sealed class WorkshopPlayTests
{
    /// <summary>He wears one of two hard hats, and has what else the helmet's blueprint needs.</summary>
    static readonly Enum[] Hats = [HatItemType.Hat7, HatItemType.Hat7, HatItemType.Hat2, HatItemType.Hat6, HatItemType.Hat14];

    [Fact]
    public void From_a_copy_of_the_store_after_any_transaction_the_forge_has_used_up_all_that_it_needs_or_nothing() => Try(
        () =>
        {
            var plan = GetAvailableInstances!(HatItemType.Hat14)[0];
            OnBlueprintItemSelected!(plan, GetBaseItem!(plan)!);
        },
        buttons: ["Forge"],
        after: "Hat7 worn, Hat14");

    [Fact]
    public void From_a_copy_of_the_store_after_any_transaction_salvage_has_used_up_all_that_was_picked_or_nothing() => Try(
        () =>
        {
            var worn = GetEquipedItem!(ItemType.HatTab).Instance!;
            OnUpgradeAreaOpened!(worn, GetBaseItem!(worn)!);
        },
        buttons: ["Common", "Upgrade"],
        after: "Hat7 worn with 20 XP, Hat7, plan Hat14");

    static void Try(Action open, string[] buttons, string after)
    {
        using var copies = new StoreCopies();
        string before;
        using (var game = GameHost.Start())
        {
            foreach (var hat in Hats) AddItem!(ItemType.HatTab, hat);
            EquipItem!(ItemType.HatTab, GetPlayerInventory!()[0]);
            UnlockTab!(ItemType.HatTab);
            EventManager.ChangeScreen!(ScreenType.DriverScreen);
            game.Run(0.5);
            before = Owned();
            open();
            game.Run(0.5);
            foreach (var button in buttons)
            {
                game.Finger.Down(button);
                copies.Play(game, seconds: 0.1);
                game.Finger.Up();
                copies.Play(game, seconds: 2);
            }
            Assert.Equal(after, Owned());
            Assert.Empty(game.Log.Errors);
        }

        List<string> found = [];
        foreach (var folder in copies.Folders)
        {
            using var game = GameHost.Bare(folder: folder);
            game.Frame();
            found.Add(Owned());
        }
        Assert.Equal([after, before], found.Distinct().Order());
    }

    static string Owned() => string.Join(", ",
        from item in GetPlayerInventory!()
        let worn = IsItemEquiped!(item, GetBaseItem!(item)!) ? " worn" : ""
        let experience = item.CurrentExp > 0 ? $" with {item.CurrentExp} XP" : ""
        select $"{(item.IsBlueprint ? "plan " : "")}{item.BaseItemType}{worn}{experience}");
}
