using static Hairpin.Game.InventoryEventManager;

namespace Hairpin.Play.Tests;

/// <summary>A co-pilot whose time is over offers to stay for half a minute, whatever the player looks at meanwhile.</summary>
public sealed class CoPilotOfferTests
{
    const double RideSeconds = 180, OfferSeconds = 30;

    static CoPilotPanelOpeningButton Button => Scene.Find<CoPilotPanelOpeningButton>()!;

    [Fact]
    public void An_offer_that_ends_behind_another_screen_is_over_on_the_road()
    {
        using var game = Ride();
        game.Run(RideSeconds + 2);
        EventManager.ChangeScreen!(ScreenType.Shop);
        game.Run(OfferSeconds + 2);
        EventManager.ChangeScreen(ScreenType.Idle);
        game.Run(2);

        Assert.StartsWith("29m", Button.TimerText.Value);
    }

    [Fact]
    public void An_offer_that_begins_behind_another_screen_stands_on_the_road()
    {
        using var game = Ride();
        EventManager.ChangeScreen!(ScreenType.Shop);
        game.Run(RideSeconds + 10);
        EventManager.ChangeScreen(ScreenType.Idle);
        game.Run(2);

        Assert.Matches("^1[0-9]s$|^2[0-9]s$", Button.TimerText.Value);
        var profit = GetPlayerEquipedItemsDynamicAttribute!();
        Assert.Equal(profit, GetOverallDynamicAttribute!());
        EventManager.BuildRace!();
        game.Run(3);
        Assert.Equal(profit, GetOverallDynamicAttribute!());
    }

    [Fact]
    public void The_dot_asks_until_he_has_been_looked_at_and_never_while_nobody_can_be_invited()
    {
        using var game = OnTheRoad.Start(level: 12).Undisturbed();
        game.Run(1);
        Assert.True(Button.NotificationObject.Active);
        Button.Button.Clicked!();
        LookElsewhere();
        Assert.False(Button.NotificationObject.Active);

        InviteCoPilot!(GetCoPilots!()[0].ID);
        game.Run(RideSeconds + OfferSeconds + 5);
        Assert.False(Button.NotificationObject.Active);
        LookElsewhere();
        Assert.False(Button.NotificationObject.Active);

        Quillon.AddMinutes(30);
        game.Run(2);
        Assert.True(Button.NotificationObject.Active);

        Button.Button.Clicked();
        LookElsewhere(meanwhile: () => RefreshCoPilots!());
        Assert.True(Button.NotificationObject.Active);

        void LookElsewhere(Action? meanwhile = null)
        {
            EventManager.ChangeScreen!(ScreenType.Shop);
            game.Run(1);
            meanwhile?.Invoke();
            EventManager.ChangeScreen(ScreenType.Idle);
            game.Run(1);
        }
    }

    [Fact]
    public void His_time_does_not_blink_when_a_dialog_closes_and_what_was_opened_from_his_panel_closes_with_it()
    {
        using var game = Ride();
        game.Run(3.5);
        EventManager.ChangeScreen!(ScreenType.Shop);
        EventManager.ChangeScreen(ScreenType.Idle);
        Assert.True(Button.TimerText.SceneObject.ActiveInHierarchy);
        Assert.Matches("^2m 5[67]s$", Button.TimerText.Value);

        Button.Button.Clicked!();
        game.Run(0.5);
        var panel = Scene.Find<CoPilotEquipedItemsDisplayManager>()!;
        panel.EquipedItemsInfoButton.Clicked!();
        game.Run(0.5);
        Assert.Equal(2, InterfaceProbe.Visible<PopupView>().Count);
        panel.Popup.Close.Clicked!();
        game.Run(0.5);
        Assert.Empty(InterfaceProbe.Visible<PopupView>());
    }

    static GameHost Ride()
    {
        var game = OnTheRoad.Start(level: 12).Undisturbed();
        InviteCoPilot!(GetCoPilots!()[0].ID);
        game.Frame();
        return game;
    }
}
