namespace Hairpin.Game.Tests;

public sealed class DebugOptionsTests
{
    [Fact]
    public void The_event_window_finds_events_by_their_name_and_parameters_by_name_and_value()
    {
        using var game = GameHost.Bare(dev: true);
        VelloranAPI.TrackCustomEvent("carUnl", new() { ["carId"] = "7", ["money"] = "120" });
        VelloranAPI.TrackCustomEvent("ABGroup", new() { ["variant"] = "B" });
        VelloranAPI.OnMeasurementEventTrack!("token");
        game.Frame();
        var core = game.Get<VelloranEventDebugger>().Core;

        core.ToggleEmbedEvents(true);
        Assert.Equal(["attribution", "ABGroup"], Names());
        core.ToggleEmbedEvents(false);
        core.Rows().First().Typed!("CARu");
        Assert.Equal(["carUnl"], Names());

        core.Rows().Last().Actions[0].Run();
        core.Rows().Single(row => row.Name.Contains("Search parameters")).Typed!("12");
        var found = core.Rows().Last();
        Assert.Equal(("money:", "120"), (found.Name.Trim(), found.Value!()));

        core.ToggleMeasurementEvents(true);
        Assert.Equal("token", core.Rows().Last().Value!());

        IEnumerable<string> Names() => core.Rows().Where(row => row.Name.Contains(':')).Select(row => row.Name.Split(' ')[^1]);
    }

    [Fact]
    public void A_running_components_actions_join_the_console_once_at_each_opening()
    {
        using var game = GameHost.Bare(dev: true);
        var horn = Scene.Persistent.Add(new SceneObject("Horn")).Add(new Horn());
        var console = game.Get<DebugConsole>();

        console.Show();
        console.Hide();
        console.Show();
        Assert.Single(console.Options, option => option is { Name: "Blow the horn", Category: "Default" }).Method();
        Assert.Equal(1, horn.Sounds);

        horn.SceneObject.Destroy();
        console.Hide();
        console.Show();
        Assert.DoesNotContain(console.Options, option => option.Name == "Blow the horn");
    }

    [Fact]
    public void A_hotkey_wants_exactly_its_modifiers()
    {
        using var game = GameHost.Bare(dev: true);
        EventManager.LoadParameterAssets!();
        EventManager.GameStarted = true;

        Keyboard.Set(Key.LeftShift, isDown: true);
        Press(game);
        Assert.Equal(0, EventManager.GetSoftCurrency());

        Keyboard.Set(Key.LeftShift, isDown: false);
        Press(game);
        Assert.True(EventManager.GetSoftCurrency() > 0);

        static void Press(GameHost game)
        {
            Keyboard.Set(Key.F2, isDown: true);
            game.Frame();
            Keyboard.Set(Key.F2, isDown: false);
            game.Frame();
        }
    }

    [Fact]
    public void The_automatic_buyer_spends_what_there_is_on_the_cheapest_upgrades()
    {
        using var game = GameHost.Start(dev: true);
        var upgrades = game.Get<UpgradeShop>().All;
        EventManager.AddSoftCurrency!(3000);

        game.Get<AutomaticBuyer>().Switch();
        game.Run(10);

        Assert.True(upgrades.All(upgrade => upgrade.Level > 1));
        Assert.InRange(EventManager.GetSoftCurrency(), 0, upgrades.Min(upgrade => upgrade.ComputeUpgradeCost()));
    }

    [Theory]
    [InlineData("1", true)]
    [InlineData("0", false)]
    public void Frame_rates_are_logged_only_while_a_remote_value_asks_for_it(string value, bool isLogged)
    {
        using var first = GameHost.Bare();
        var configuration = $$"""{ "baseConfigs": { "performanceLogger": "{{value}}" } }""";
        File.WriteAllText(Path.Combine(first.DataFolder, SDKConfiguration.FileName), configuration);
        using var game = first.Restart();
        List<string> lines = [];
        game.Log.Written += (_, line) => lines.Add(line);
        Scene.Persistent.Add(new SceneObject("Logger")).Add(new PerformanceLogger());

        PerformanceLogger.GameStarted!();
        game.Run(11);

        Assert.Equal(isLogged, lines.Any(line => line.Contains("60.0 frames a second")));
    }

    [Fact]
    public void Developer_mode_is_this_installations_own_choice()
    {
        using var game = GameHost.Bare();
        Run("EnableVelloranLogs");
        VelloranAPI.AddDebugMethod("Late", () => { }, "");
        VelloranAPI.AddDebugMethod("Late", () => { }, "");

        using var next = game.Restart();
        Assert.True(VelloranAPI.IsDevModeEnabled);
        Assert.Contains(VelloranMono.Instance.DebugInfos, info => info.Name == "DeviceID");

        Run("DisableVelloranLogs");
        using var last = next.Restart();
        Assert.False(VelloranAPI.IsDevModeEnabled);

        static void Run(string name) => Assert.Single(VelloranMono.Instance.DebugMethods, option => option.Name == name).Method();
    }

    sealed class Horn : DebugAutoRegister
    {
        public int Sounds { get; private set; }

        [DebugAction("Blow the horn")]
        void Blow() => Sounds++;
    }
}
