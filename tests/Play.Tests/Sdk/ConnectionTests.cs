namespace Hairpin.Play.Tests;

public sealed class ConnectionTests
{
    [Theory]
    [InlineData("", false)]
    [InlineData("http://service.invalid", true)]
    public void A_lost_network_is_shown_only_with_a_service_and_only_until_it_is_back(string service, bool isShown)
    {
        using var game = GameHost.Start();
        var isOnline = false;
        game.Get<SDKConfiguration>().GeneralService = service;
        VelloranMono.Instance.IsNetworkAvailable = () => isOnline;

        game.Run(9);
        Assert.Equal(isShown, EventManager.IsScreenActive(ScreenType.Connection));
        isOnline = true;
        game.Run(5);

        Assert.False(EventManager.IsScreenActive(ScreenType.Connection));
        Assert.NotNull(InterfaceProbe.FindButton("Power"));
        Assert.Empty(game.Log.Errors);
    }

    [Theory, InlineData(0), InlineData(5)]
    public void A_network_that_comes_back_leaves_a_hills_reward_to_be_claimed(double secondsOfflineBefore)
    {
        using var game = GameHost.Start();
        game.Get<SDKConfiguration>().GeneralService = "http://service.invalid";
        VelloranMono.Instance.IsNetworkAvailable = () => false;
        game.Run(secondsOfflineBefore);
        EventManager.ChangeScreen!(ScreenType.CarSwitchPopup);
        game.Run(5);

        VelloranMono.Instance.IsNetworkAvailable = () => true;
        game.Run(5);

        Assert.Equal([ScreenType.Idle, ScreenType.CarSwitchPopup], game.Get<ScreenLoader>().ActiveScreens);
    }

    /// <summary>A screen that is asked for anew begins anew: a result is empty, a lesson over, a pause gone.</summary>
    [Theory]
    [InlineData(ScreenType.RaceWinScreen, ScreenType.None)]
    [InlineData(ScreenType.RaceScreen, ScreenType.RaceSettingsScreen)]
    [InlineData(ScreenType.Shop, ScreenType.Settings)]
    public void A_network_that_comes_back_leaves_everything_as_it_was(ScreenType screen, ScreenType popup)
    {
        using var game = GameHost.Start();
        game.Get<SDKConfiguration>().GeneralService = "http://service.invalid";
        EventManager.ChangeScreen!(screen);
        if (popup != ScreenType.None) EventManager.ChangeScreen(popup);
        List<ScreenType> asked = [];
        VelloranMono.Instance.IsNetworkAvailable = () => false;
        game.Run(9);
        Assert.Equal(ScreenType.Connection, EventManager.RecentPopupScreen);

        EventManager.ChangeScreen += asked.Add;
        VelloranMono.Instance.IsNetworkAvailable = () => true;
        game.Run(5);

        Assert.Empty(asked);
        Assert.Equal((screen, popup), (EventManager.RecentMainScreen, EventManager.RecentPopupScreen));
    }
}
