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

    static void Press(GameHost game, string row, string label)
    {
        var line = game.Get<DevOverlay>().Lines.Single(line => line.Name.Value == row);
        var place = line.Buttons.First(button => button.GetInChildren<Text>()!.Value == label).RectTransform.CanvasPosition;
        game.Finger.Tap(place.X, place.Y);
    }
}
