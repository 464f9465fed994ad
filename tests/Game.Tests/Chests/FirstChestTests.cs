using Drop = Hairpin.Game.InventorySystem.ChestDropType;
using DriverChestKind = Hairpin.Game.InventorySystem.ChestType;

namespace Hairpin.Game.Tests;

public sealed class FirstChestTests
{
    static bool Pleases(DriverChestKind kind, Drop drop) => EventManager.GetDriverChestManipulationStatus!(kind, drop);

    [Fact]
    public void The_first_chest_of_a_kind_from_a_source_pleases_once_even_over_a_restart()
    {
        using var game = GameHost.Bare();
        Assert.True(Pleases(DriverChestKind.EPIC, Drop.Shop));
        Assert.False(Pleases(DriverChestKind.EPIC, Drop.Shop));
        Assert.False(Pleases(DriverChestKind.COMMON, Drop.None));
        game.Frame();

        // Asked in the first moment of the next start.
        using var next = game.Kill();
        Assert.False(Pleases(DriverChestKind.EPIC, Drop.Shop));
        Assert.True(Pleases(DriverChestKind.EPIC, Drop.DriverReward));
    }

    [Fact]
    public void The_regional_events_share_their_first_chests()
    {
        using var game = GameHost.Bare();
        Assert.True(Pleases(DriverChestKind.DUBAI, Drop.DubaiEvent));
        Assert.False(Pleases(DriverChestKind.GERMAN, Drop.GermanEvent) || Pleases(DriverChestKind.JAPAN, Drop.JapanEvent));
        Assert.True(Pleases(DriverChestKind.LEGEND, Drop.JapanEvent));
        Assert.False(Pleases(DriverChestKind.LEGEND, Drop.GermanEvent));
    }

    [Fact]
    public void A_saved_entry_that_no_longer_exists_hides_no_other()
    {
        using var game = GameHost.Bare();
        SaveSystem.Save("ChestManipulationData", new List<SerializableDriverChestManipulationData?>
        {
            new(99, 3, true), null, new((int)Drop.Shop, 77, true), new((int)Drop.Shop, (int)DriverChestKind.RARE, true),
        });
        Assert.False(Pleases(DriverChestKind.RARE, Drop.Shop));
    }
}
