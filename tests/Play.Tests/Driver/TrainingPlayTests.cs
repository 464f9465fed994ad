namespace Hairpin.Play.Tests.Driver;

public sealed class TrainingPlayTests
{
    [Fact]
    public void A_hold_trains_again_and_again_until_the_bolts_are_spent()
    {
        using var game = OnTheRoad.Start(10).Undisturbed();
        EventManager.AddUpgradeCurrency!(52);
        EventManager.ChangeScreen!(ScreenType.DriverScreen);
        game.Run(1);
        game.Finger.Tap("Training");
        game.Run(0.6);

        game.Finger.Down("Train");
        game.Run(0.1);
        Assert.Equal(52, EventManager.GetUpgradeCurrency());
        game.Run(6);
        game.Finger.Up();
        game.Run(0.1);

        Assert.Equal(2, EventManager.GetUpgradeCurrency());
    }
}
