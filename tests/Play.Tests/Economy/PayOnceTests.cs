namespace Hairpin.Play.Tests;

public class PayOnceTests
{
    public enum Mishap { Reset, Restart, Kill }

    /// <summary>
    /// The mishap strikes in the very frame of each payment, and again a second later, when the car is still near the mark.
    /// </summary>
    [Theory]
    [InlineData(Mishap.Reset)]
    [InlineData(Mishap.Restart)]
    [InlineData(Mishap.Kill)]
    public void Milestones_and_pick_ups_pay_once(Mishap mishap)
    {
        var game = GameHost.Start();
        double earned = 0;
        var hasPaid = false;
        List<double> said = [];

        void Watch()
        {
            game.Get<CurrencyEarnPointController>().Earned += tick => earned += tick;
            EventManager.OnMilestoneCurrencyAnimation += sum =>
            {
                said.Add(sum);
                hasPaid = true;
            };
            LevelSettingsProvider.InfiniteStaminaToggleOn = true;
        }

        void Strike()
        {
            if (mishap == Mishap.Reset)
            {
                game.Finger.Up();
                EventManager.SetDistance!(game.Get<IHillDistanceParameters>().Current.Value - 8);
                game.Run(seconds: 2);
            }
            else
            {
                game = mishap == Mishap.Kill ? game.Kill() : game.Restart();
                Watch();
            }
            game.Finger.Down();
        }

        try
        {
            Watch();
            for (var level = 0; level < 3; level++) game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].Grant();
            game.Finger.Down();
            for (var payment = 0; payment < 4; payment++)
            {
                hasPaid = false;
                Assert.True(game.RunUntil(() => hasPaid));
                Strike();
                game.Run(seconds: 1);
                Strike();
            }
            Assert.True(game.RunUntil(() => game.Get<IHillDistanceParameters>().Max.Value > 175));

            var promised = LedgerTests.Promised(game);
            Assert.True(promised.PickUps > 0);
            Assert.Equal([.. promised.Milestones.Append(promised.PickUps).Order()], said.Order());
            Assert.Equal(earned + said.Sum(), EventManager.GetSoftCurrency(), tolerance: 1e-6);
        }
        finally
        {
            game.Dispose();
        }
    }
}
