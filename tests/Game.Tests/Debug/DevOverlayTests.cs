namespace Hairpin.Game.Tests;

public sealed class DevOverlayTests
{
    [Fact]
    public void Parameters_changed_in_the_overlay_are_still_changed_after_a_kill()
    {
        using var game = GameHost.Bare(dev: true);
        EventManager.LoadParameterAssets!();
        game.Finger.Tap("Dev dev");
        game.Finger.Tap("Dev Parameters");

        Press(game, "PowerUpgradeLevel", "x10");
        Press(game, "HardCurrency", "+1");
        using var next = game.Kill();
        EventManager.LoadParameterAssets!();

        Assert.Equal((10, 1), (next.Get<GenericParameter<int>>("PowerUpgradeLevel").Value, EventManager.GetHardCurrency()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_overlay_and_the_money_key_are_there_only_for_developers(bool dev)
    {
        using var game = GameHost.Bare(dev: dev);
        EventManager.LoadParameterAssets!();
        EventManager.GameStarted = true;

        Keyboard.Set(Key.M, isDown: true);
        game.Frame();

        Assert.Equal((dev, dev), (EventManager.GetSoftCurrency() > 0, InterfaceProbe.FindButton("Dev dev") is not null));
    }

    [Theory]
    [InlineData("0123", true)]
    [InlineData("0130123", true)]
    [InlineData("00123", false)]
    [InlineData("012", false)]
    public void The_unmarked_buttons_of_the_settings_open_it_in_their_order_only(string taps, bool opens)
    {
        using var game = OpenSettings(dev: true);

        foreach (char button in taps) game.Finger.Tap($"Unmarked{button}");

        Assert.Equal(opens, game.Get<DevOverlay>().Sheet.Active);
    }

    [Fact]
    public void A_players_settings_have_no_unmarked_buttons()
    {
        using var game = OpenSettings(dev: false);

        Assert.Null(InterfaceProbe.FindButton("Unmarked0"));
    }

    static GameHost OpenSettings(bool dev)
    {
        var game = GameHost.Bare(dev: dev);
        EventManager.LoadParameterAssets!();
        EventManager.ChangeScreen!(ScreenType.Settings);
        game.Run(0.2);
        return game;
    }

    static void Press(GameHost game, string row, string label)
    {
        var line = game.Get<DevOverlay>().Lines.Single(line => line.Name.Value == row);
        var place = line.Buttons.First(button => button.GetInChildren<Text>()!.Value == label).RectTransform.CanvasPosition;
        game.Finger.Tap(place.X, place.Y);
    }
}
