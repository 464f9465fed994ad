/*
 * Buys driver upgrades press by press and checks the bolts, the level reached and the effect on
 * power and rest, then kills the game and checks that level and effect are still there. The stats
 * are read before the first press, because the expected values are multiples of them.
 */
using static Hairpin.Game.EventManager;

namespace Hairpin.Game.Tests;

public sealed class TrainingTests
{
    [Fact]
    public void Presses_cost_bolts_and_finished_levels_raise_power_and_shorten_the_rest_for_good()
    {
        using var game = GameHost.Bare();
        LoadParameterAssets!();
        var stats = game.Get<ILevelSettingsProvider>();
        var (power, rest) = (stats.GetFinalPower(), stats.GetStaminaReloadDeceleration());
        // Pays for 30 presses at 5 bolts each; the last 10 of the 40 must change nothing.
        AddUpgradeCurrency!(5 * 30);
        for (var press = 0; press < 40; press++) DriverUpgradeProcessStarted!();

        // 25 levels of one press, and two of two; the thirtieth press has begun the next.
        Assert.Equal((0, 28, 1), (GetUpgradeCurrency(), GetCurrentDriverUpgrade()!.levelId, GetCurrentDriverUpgrade()!.progressLevel));
        // Of the 27 finished levels 2 raise the power and 25 shorten the rest, each by its own
        // factor.
        Assert.Equal(MathF.Pow(1.0005f, 2) * power, stats.GetFinalPower(), 0.001f);
        Assert.Equal(MathF.Pow(0.998f, 25) * rest, stats.GetStaminaReloadDeceleration(), 0.001f);
        game.Frame();

        using var next = game.Kill();
        Assert.Equal((28, 1), (GetCurrentDriverUpgrade()!.levelId, GetCurrentDriverUpgrade()!.progressLevel));
        Assert.Equal(MathF.Pow(0.998f, 25), GetDriverUpgradeMultiplier(DriverUpgradeType.StaminaReload), 0.0001f);
    }
}
