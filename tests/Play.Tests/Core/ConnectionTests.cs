/*
 * Cuts the simulated network and restores it, to check when the connection screen appears and that
 * it goes away again.
 */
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
        // The lambda captures the variable, so setting it later brings the network back without
        // replacing the delegate.
        VelloranMono.Instance.IsNetworkAvailable = () => isOnline;

        game.Run(9);
        Assert.Equal(isShown, EventManager.IsScreenActive(ScreenType.Connection));
        isOnline = true;
        game.Run(5);

        Assert.False(EventManager.IsScreenActive(ScreenType.Connection));
        Assert.NotNull(InterfaceProbe.FindButton("Power"));
        Assert.Empty(game.Log.Errors);
    }
}
