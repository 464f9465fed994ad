/*
 * Works the settings popup with a simulated finger and checks the stored parameters, the visible
 * texts and what is left after the game is killed or restarted. The constructor opens the popup
 * through Open, so a test starts with it on screen. Kill and Restart return a new host that
 * replaces _game, which is why the field is not readonly and why the helpers look up their
 * services in it at each call.
 */
using System.Globalization;

namespace Hairpin.Game.Tests;

public sealed class SettingsTests : IDisposable
{
    GameHost _game = GameHost.Bare();

    public SettingsTests() => Open();

    SettingsScreenController Settings => _game.Get<SettingsScreenController>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Every_setting_acts_at_once_and_survives_a_kill()
    {
        var track = Settings.MusicSlider.Handle.Parent!.CanvasRect;
        // A slider position is cut down to a whole percent, so 0.535 of the track gives 53. Aiming
        // at the middle of a percent keeps float error away from the border between two values.
        _game.Finger.Tap(track.Min.X + 0.535f * track.Width, track.Center.Y);
        foreach (var button in (string[])["graphicsLeft", "vibrationRight", "unitLeft", "Language", "German", "Close"])
            _game.Finger.Tap(button);

        // The first pass checks the running game, the second the one that was started after the
        // kill.
        for (var run = 0; run < 2; run++)
        {
            Assert.Equal((53, false, true), (Value<float>("Music"), Value<bool>("Vibration"), Value<bool>("Mph")));
            Assert.Equal("mid", QualityController.GetCurrentAllowedBand());
            Assert.Superset(
                new HashSet<string> { "EINSTELLUNGEN", "53\u00A0%", "MITTEL", "AUS", "MPH", "Deutsch", "HÜGEL" },
                InterfaceProbe.Texts().ToHashSet());
            _game = _game.Kill();
            Open();
        }
    }

    [Fact]
    public void No_percentage_drifts_on_its_way_through_the_slider()
    {
        for (var percent = 0; percent < 100; percent++)
        {
            Settings.SoundSlider.Value = (percent + 0.5f) / 100;
            Assert.Equal(percent, Value<float>("SoundFX"));
        }
    }

    [Theory, InlineData(0.2, 1), InlineData(0.6, 4)]
    public void A_held_arrow_repeats_however_often_the_screen_was_opened(double seconds, int steps)
    {
        // This is a second opening after the constructor's. If each opening hooked up the arrow
        // once more, one press would count double.
        Open();
        var changes = 0;
        _game.Get<GenericParameter<bool>>("Mph").OnValueUpdated += () => changes++;

        _game.Finger.Down("unitRight");
        _game.Run(seconds);
        _game.Finger.Up();
        // The finger is up for this second, so a repeat that went on after the release would show
        // in the count.
        _game.Run(1);

        Assert.Equal(steps, changes);
    }

    [Fact]
    public void A_tap_that_closes_its_popup_is_told_like_any_other()
    {
        List<string> told = [];
        EventManager.PointerDown += () => told.Add("down");
        EventManager.PointerUp += () => told.Add("up");
        EventManager.PointerClick += () => told.Add("click");

        _game.Finger.Tap("Close");
        Assert.Equal(ScreenType.None, EventManager.RecentPopupScreen);
        _game.Finger.Tap(540, 900);

        // The two taps together must yield a single down, up and click, in this order.
        Assert.Equal(["down", "up", "click"], told);
    }

    [Fact]
    public void A_tap_in_a_slow_frame_steps_once()
    {
        Pointer.Move(InterfaceProbe.FindButton("unitRight")!.Value);
        Pointer.Press();
        Pointer.Release();
        // Press and release both happen before this frame, which is longer than the 0.2 s in which
        // a held arrow steps once. Each step flips Mph, so a second one would turn it back to
        // false.
        _game.Frame(0.5);
        _game.Frame(0.5);

        Assert.True(Value<bool>("Mph"));
    }

    /// <summary>
    /// A saved name that is no known language is passed over: pt-BR with "Klingon" stays pt,
    /// whereas "Korean" wins over es-MX. The country ignores the saved language, and both Mexico
    /// and a culture without a region end as United States.
    /// </summary>
    [Theory]
    [InlineData("th-TH", "", "th", "Thailand")]
    [InlineData("pt-BR", "Klingon", "pt", "Brazil")]
    [InlineData("es-MX", "Korean", "ko", "United States")]
    [InlineData("it", "", "en", "United States")]
    public void Language_and_country_come_from_the_device_unless_the_player_chose(
        string culture, string saved, string language, string country)
    {
        var before = CultureInfo.CurrentUICulture;
        // The culture and the saved language must be in place before the restart, since the new
        // game picks its language as it starts. The finally block puts the culture back so that it
        // does not leak into other tests.
        CultureInfo.CurrentUICulture = new CultureInfo(culture);
        try
        {
            Preferences.SetString(LocalizationVariantService.SavedLanguageKey, saved);
            _game = _game.Restart();
            _game.Run(0.2);

            Assert.Equal((language, country), (Localization.LanguageCode, PlayerCountryBinder.GetPlayerCountryName()));
            Assert.All(CountryFlagSO.Instance.CountryInfos, each => Assert.True(each.CountryVisual is Picture { Exists: true }));
        }
        finally
        {
            CultureInfo.CurrentUICulture = before;
        }
    }

    T Value<T>(string name) => _game.Get<GenericParameter<T>>(name).Value;

    void Open()
    {
        // A new host needs its parameters loaded again before its screens are used.
        EventManager.LoadParameterAssets!();
        EventManager.ChangeScreen!(ScreenType.Idle);
        _game.Finger.Tap("Settings");
        _game.Run(0.2);
    }
}
