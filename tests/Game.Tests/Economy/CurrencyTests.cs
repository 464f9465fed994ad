using static Hairpin.Game.EventManager;

namespace Hairpin.Game.Tests;

public sealed class CurrencyTests
{
    [Fact]
    public void Every_currency_survives_a_kill_one_frame_after_it_was_paid()
    {
        using var game = GameHost.Bare();
        Action<double>[] payments =
            [AddSoftCurrency!, AddHardCurrency!, AddUpgradeCurrency!, AddKeyCurrency!, AddPitStopCurrency!, AddRaceEventCurrency!];
        foreach (var (index, pay) in payments.Index()) pay(index + 0.5);
        game.Frame();

        using var next = game.Kill();

        Assert.Equal(
            [0.5, 1.5, 2.5, 3.5, 4.5, 5.5],
            [GetSoftCurrency(), GetHardCurrency(), GetUpgradeCurrency(), GetKeyCurrency(), GetPitStopCurrency(), GetRaceEventCurrency()]);
    }

    [Fact]
    public void Money_and_keys_stop_at_nothing_and_no_amount_becomes_infinite()
    {
        using var game = GameHost.Bare();
        AddSoftCurrency!(100);
        AddSoftCurrency(double.PositiveInfinity);
        AddHardCurrency!(double.NaN);
        Assert.Equal((100, 0, 2), (GetSoftCurrency(), GetHardCurrency(), game.Log.Errors.Count));

        AddKeyCurrency!(3);
        RemoveSoftCurrency!(500);
        RemoveKeyCurrency!(5);
        Assert.Equal((0, 0), (GetSoftCurrency(), GetKeyCurrency()));
        Assert.Contains("more key currency than available", Assert.Single(game.Log.Warnings));
    }

    [Fact]
    public void The_weekend_has_its_own_purse_and_leaves_the_keys_alone()
    {
        using var game = GameHost.Bare();
        AddSoftCurrency!(100);
        AddKeyCurrency!(2);

        Place.Road = Road.Weekend;
        AddSoftCurrency(7);
        HillCompleted!(1);
        Assert.Equal((7, 2, "7"), (GetSoftCurrency(), GetKeyCurrency(), Preferences.GetString("WeekendSoftCurrency")));

        Place.Road = Road.Main;
        HillCompleted(1);
        Assert.Equal((100, 0), (GetSoftCurrency(), GetKeyCurrency()));
    }

    [Fact]
    public void A_key_that_was_still_in_the_air_is_credited_once_at_the_next_start()
    {
        using var game = GameHost.Bare();
        CurrencyManager.MarkKeyPending();
        game.Frame();

        using var next = game.Kill();
        LoadParameterAssets!();
        StartGame!();
        StartGame();

        Assert.Equal(1, GetKeyCurrency());
    }
}
