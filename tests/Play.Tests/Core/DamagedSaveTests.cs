namespace Hairpin.Play.Tests;

public sealed class DamagedSaveTests
{
    [Theory, InlineData("{oops"), InlineData(""), InlineData("null"), InlineData("[null]"), InlineData("-1")]
    public void A_game_whose_saved_values_are_all_damaged_starts_and_earns(string text)
    {
        using var played = GameHost.Start();
        played.Finger.Down();
        played.Run(4);
        EventManager.AddSoftCurrency!(1e6);
        played.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].TryBuy();
        played.Get<TuningShop>().TryBuy(played.Get<TuningShop>().NextStep!);
        played.Finger.Up();
        played.Parameter<bool>("FreezeStamina").Value = true;
        OnTheRoad.ForcePower(10);
        EventManager.CompleteCurrentHill!();
        played.Run(3);
        played.Finger.Down();
        Assert.True(played.RunUntil(() => EventManager.RecentPopupScreen == ScreenType.CarSwitchPopup));
        played.Finger.Up();
        EventManager.OnCarSwitchNeeded!();
        played.Run(3);
        Assert.Equal(2, played.Get<ILevelDatabaseProvider>().GetCurrentLevelID());
        foreach (var key in Preferences.Keys.ToList()) Preferences.SetString(key, text);
        played.Frame();

        using var game = played.Kill();
        game.Finger.Down();
        game.Run(3);

        Assert.All(game.Log.Errors, error => Assert.StartsWith("[Preferences]", error));
        Assert.True(EventManager.GetSoftCurrency() > 0);
    }
}
