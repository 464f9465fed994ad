using static Hairpin.Game.InventoryEventManager;

namespace Hairpin.Game.Tests;

public sealed class CoPilotTests
{
    [Fact]
    public void Five_could_come_along_as_strong_as_the_player_allows_and_stay_the_same_after_a_kill()
    {
        using var game = GameHost.Bare();
        game.Run(0.1);
        Assert.Equal(5, GetCoPilots!().Count);
        var weak = PowerOfRoster();
        foreach (var kind in new Enum[] { OutfitItemType.Outfit26, GlovesItemType.Gloves21, ShoesItemType.Shoes26 })
        {
            AddItem!(GetBaseItemFromEnum!(kind)!.TabType, kind);
            EquipItem!(default, GetAvailableInstances!(kind)[0]);
        }
        RefreshCoPilots!();
        Assert.True(PowerOfRoster() > 1.5 * weak);
        Assert.All(GetCoPilots(), coPilot => Assert.Null(coPilot.ItemOn(ItemType.AccessoriesTab)));
        string[] ids = [.. GetCoPilots().Select(coPilot => coPilot.ID)];
        game.Frame();

        using var next = game.Kill();
        next.Run(0.1);
        Assert.Equal(ids, GetCoPilots!().Select(coPilot => coPilot.ID));
    }

    [Fact]
    public void One_rides_along_for_three_minutes_would_stay_for_thirty_seconds_and_then_rests()
    {
        using var game = Invite();
        var profit = GetInvitedCoPilotEquipedItemsDynamicAttribute!();
        Assert.True(profit > 0);
        List<string> told = [];
        OnExtraTimeAvailableStateChanged += isAvailable => told.Add(isAvailable ? "offer" : "no offer");
        OnCoPilotReadyToInvite += () => told.Add("ready");
        game.Run(178);
        Assert.Equal((false, 0), (IsCoPilotReadyToInvite!(), told.Count));
        game.Run(4);
        Assert.Equal(["offer"], told);
        game.Run(30);
        Assert.Equal(["offer", "no offer"], told);
        Assert.Null(GetInvitedCoPilot!());
        game.Run(29 * 60);
        Assert.False(IsCoPilotReadyToInvite());
        game.Run(65);
        Assert.Equal(["offer", "no offer", "ready"], told);
    }

    [Fact]
    public void Whoever_takes_the_offer_keeps_him_four_minutes_more_and_gets_no_second_one()
    {
        using var game = Invite();
        game.Run(182);
        ExtendActiveTime!();
        Assert.NotNull(GetInvitedCoPilot!());
        var offers = 0;
        OnExtraTimeAvailableStateChanged += isAvailable => offers += isAvailable ? 1 : 0;
        game.Run(237);
        Assert.NotNull(GetInvitedCoPilot());
        game.Run(5);
        Assert.Null(GetInvitedCoPilot());
        ExtendActiveTime();
        Assert.Equal((0, false), (offers, IsCoPilotReadyToInvite!()));
    }

    [Theory]
    [InlineData(1, true, false)]
    [InlineData(19, false, false)]
    [InlineData(34, false, true)]
    [InlineData(-600, true, false)]
    public void His_time_goes_on_while_the_game_is_closed_and_a_clock_set_back_lengthens_nothing(int minutesLater, bool isThere, bool isReady)
    {
        using var game = Invite();
        game.Run(5);
        using var next = game.Kill(TimeSpan.FromMinutes(minutesLater));
        next.Run(0.1);
        Assert.Equal((isThere, isReady), (GetInvitedCoPilot!() is not null, IsCoPilotReadyToInvite!()));
        if (!isThere) return;

        next.Run(4 * 60 + 35);
        Assert.Null(GetInvitedCoPilot());
    }

    [Fact]
    public void A_clock_that_is_set_back_while_he_rides_along_lengthens_nothing()
    {
        using var game = Invite();
        Quillon.AddHour(-10);
        game.Run(4 * 60 + 35);
        Assert.Null(GetInvitedCoPilot!());
    }

    [Theory, InlineData(20, false), InlineData(34, true)]
    public void While_the_machine_sleeps_he_leaves_and_rests(int minutes, bool isReady)
    {
        using var game = Invite();
        var offers = 0;
        OnExtraTimeAvailableStateChanged += isAvailable => offers += isAvailable ? 1 : 0;
        Time.NoteSleep(TimeSpan.FromMinutes(minutes).TotalSeconds);
        game.Run(2);
        Assert.Equal((0, isReady), (offers, IsCoPilotReadyToInvite!()));
        game.Run(14 * 60);
        Assert.True(IsCoPilotReadyToInvite());
    }

    [Fact]
    public void He_stays_longer_for_a_clip_once_also_after_a_restart()
    {
        using var game = Invite();
        game.Run(182);
        ExtendActiveTime!();
        using var next = game.Restart();
        var offers = 0;
        OnExtraTimeAvailableStateChanged += isAvailable => offers += isAvailable ? 1 : 0;
        next.Run(4 * 60 + 5);
        Assert.Equal((null, 0), (GetInvitedCoPilot!(), offers));
    }

    static GameHost Invite()
    {
        var game = GameHost.Bare();
        game.Run(0.1);
        InviteCoPilot!(GetCoPilots!()[2].ID);
        game.Frame();
        return game;
    }

    static double PowerOfRoster() => GetCoPilots!().Sum(coPilot => coPilot.Items.OfType<BaseInventoryInstanceItem>()
        .Sum(item => ItemTierUtils.GetTierValue(GetBaseItem!(item)!.Tier, CoPilotSettings.Instance.TierValues)));
}
