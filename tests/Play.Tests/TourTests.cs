using System.Text.RegularExpressions;
using static Hairpin.Game.EventManager;
using static Hairpin.Game.InventoryEventManager;

namespace Hairpin.Play.Tests;

/// <summary>
/// Someone who has come far sits down and uses all there is, by taps alone. What can't be reached, or not be read in some language, ends the tour.
/// </summary>
public sealed class TourTests : IDisposable
{
    static readonly DateTime Monday = new(2027, 1, 4, 12, 0, 0, DateTimeKind.Utc), Saturday = new(2027, 1, 9, 12, 0, 0, DateTimeKind.Utc);

    GameHost _game = null!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void One_sitting_opens_and_uses_everything_that_is_on_the_driving_screen()
    {
        SitDown(Monday);
        Use("an upgrade", () => Parameter("PowerUpgradeLevel"), "Power");
        Use("a part", () => _game.Get<ICarModificationProvider>().IsAnyTuningCompleted(), "TuningTab", "BuyBodyRust");
        Use("shift pay", () => _game.Get<ICarUpgradeQuestHolderProvider>().GetCurrentLevelQuests()[0].IsUnlocked, "QuestTab", "BuyShift");
        Use("a card", () => GetTotalUnlockedCardCount!(), "CardUpgradeScreen", "GotIt", "OpenCards", "ClaimCards", "Back");
        Use("the shop", () => GetPlayerInventory!().Count, "Shop", "RareItem", "Buy");
        Use("a free chest", () => GetPlayerInventory!().Count, "DriverChestRare", "Claim", "Back");
        new IAPRewardMap(RewardType.DriverChestRare, 1).OnPurchaseComplete();
        Use("a chest beside the road", () => GetPlayerInventory!().Count, "Pile", "Claim");
        Use("the driver's things", () => GetEquipedItem!(ItemType.ShoesTab).Instance, "Driver/Title", "ShoesTab", "Item", "Wear");
        Use("training", () => GetUpgradeCurrency(), "Training", "Train", "LeaveTraining", "Back");
        Use("a co-pilot", () => GetInvitedCoPilot!(), "CoPilot", "Invite");
        Use("the seven days", () => RecentMainScreen, "SevenDays");
        Use("the map", () => RecentPopupScreen, "Back", "ProgressMap");
        Use("an event", () => RecentPopupScreen, "Back", "Challenge");
        Use("the settings", () => Localization.LanguageCode, "Close", "Settings", "Language", LocalizationLanguage.French.Name());
        Use("the garage", () => RecentMainScreen, "Close", "Close", "GarageTab");
        Use("the road", () => RecentMainScreen, "Style", "RearBumper", "DriveOff");
        Assert.Empty(_game.Log.Errors);
    }

    [Theory]
    [InlineData("CoPilot"), InlineData("Challenge")]
    public void A_popup_whose_cross_is_clicked_twice_leaves_the_road_free(string popup)
    {
        SitDown(Monday);
        _game.Finger.Tap(popup);
        _game.Run(1.2);
        _game.Finger.TapOn(InterfaceProbe.RequireButton("Close"), times: 2, pause: 0.2);
        _game.Run(1);
        Assert.Equal((ScreenType.Idle, ScreenType.None), (RecentMainScreen, RecentPopupScreen));
        Assert.Null(InterfaceProbe.FindButton("Close"));
    }

    [Fact]
    public void A_race_is_won_by_a_car_that_was_upgraded_for_it()
    {
        SitDown(Monday, level: 3);
        foreach (var upgrade in new[] { "Power", "Stamina" })
        {
            _game.Finger.Down(upgrade);
            _game.Run(5);
            _game.Finger.Up();
        }
        Use("the race", () => RaceLaunch, "Race");
        DriveUntil(() => RecentMainScreen is ScreenType.RaceWinScreen or ScreenType.RaceFailScreen);
        Assert.Equal(ScreenType.RaceWinScreen, RecentMainScreen);
        Use("the road", () => RaceModeLoaded, "NoThanks", "Collect");
        Assert.Empty(_game.Log.Errors);
    }

    [Fact]
    public void A_weekend_is_entered_driven_and_left()
    {
        SitDown(Saturday);
        var money = GetSoftCurrency();
        Use("the weekend", () => WeekendEventLoaded, "AmericanCountryside", "DriveWeekend");
        Assert.True(_game.RunUntil(() => GameStarted && RecentMainScreen == ScreenType.Idle));
        DriveUntil(() => OnTheRoad.CarPosition.X > 40);
        Use("a weekend's upgrade", () => Parameter("PowerUpgradeLevel"), "Power");
        Use("the main road", () => WeekendEventLoaded, "Home");
        Assert.Equal(money, GetSoftCurrency());
        Assert.Empty(_game.Log.Errors);
    }

    [Fact]
    public void A_new_language_reaches_every_word_under_the_settings()
    {
        SitDown(Monday);
        _game.Finger.Tap("Settings");
        _game.Run(1);
        Localization.SetLanguage("th");
        _game.Run(0.1);

        var words = InterfaceProbe.Texts().Select(text => Regex.Replace(text, "<[^>]*>|\\bEsc\\b", ""));
        Assert.DoesNotContain(words, text => Regex.IsMatch(text, "[A-Z][A-Za-z]{2}"));
    }

    void SitDown(DateTime date, int level = 21)
    {
        _game = OnTheRoad.Start(level, () => 2200, date: date).Undisturbed();
        AddSoftCurrency!(1e14);
        AddHardCurrency!(1000);
        AddUpgradeCurrency!(1000);
        _game.Run(2);
    }

    /// <summary>Lets go when the car is tired, and presses again when it has rested.</summary>
    void DriveUntil(Func<bool> condition)
    {
        var exhaustion = _game.Parameter<float>("StaminaValue");
        Assert.True(_game.RunUntil(() =>
        {
            if (exhaustion.Value < 0.05f) _game.Finger.Down();
            else if (exhaustion.Value > 0.95f) _game.Finger.Up();
            return condition();
        }, limitSeconds: 300));
        _game.Finger.Up();
    }

    int Parameter(string name) => _game.Parameter<int>(name).Value;

    void ReadInEveryLanguage()
    {
        var (own, window) = (Localization.LanguageCode, Canvas.Size);
        foreach (var code in Localization.LanguageCodes)
        {
            Localization.SetLanguage(code);
            foreach (var page in Canvas.Pages)
            {
                Canvas.Follow(page);
                _game.Run(0.1);
                var faults = InterfaceProbe.Faults();
                Assert.True(faults.Count == 0, string.Join(" ", faults));
            }
        }
        Canvas.Follow(window);
        Localization.SetLanguage(own);
        _game.Run(0.1);
    }

    /// <summary>Presses one button after the other, each as soon as it can be reached, and waits for what that changes.</summary>
    void Use<T>(string feature, Func<T> measure, params string[] buttons)
    {
        var before = measure();
        foreach (var button in buttons)
        {
            var isThere = _game.RunUntil(() => InterfaceProbe.FindButton(button) is not null, 10);
            Assert.True(isThere, $"No \"{button}\" on the way to {feature}, but {RecentMainScreen}, {RecentPopupScreen}.");
            _game.Run(1.2);
            ReadInEveryLanguage();
            _game.Finger.Tap(button);
        }
        Assert.True(_game.RunUntil(() => !Equals(before, measure()), 10), $"{feature}: still {before}");
    }
}
