namespace Hairpin.Game.Tests;

public sealed class DebugConsoleTests
{
    [Fact]
    public void Parameters_changed_in_the_console_are_still_changed_after_a_kill()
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
    public void The_console_and_the_money_key_are_there_only_for_developers(bool dev)
    {
        using var game = GameHost.Bare(dev: dev);
        EventManager.LoadParameterAssets!();
        EventManager.GameStarted = true;

        Keyboard.Set(Key.F2, isDown: true);
        game.Frame();

        Assert.Equal((dev, dev), (EventManager.GetSoftCurrency() > 0, InterfaceProbe.FindButton("Dev dev") is not null));
    }

    [Theory]
    [InlineData(20, 344)]
    [InlineData(30, 400)]
    public void A_key_lists_the_loaded_assets_in_as_much_room_as_they_need(int assets, int height)
    {
        using var game = GameHost.Bare(dev: true);
        var list = game.Get<LoadedAssetsDebugOverlay>();
        Assert.Equal(height, list.GetHeight(assets));

        Keyboard.Set(Key.F10, isDown: true);
        game.Frame();

        Assert.True(list.IsVisible);
        Assert.Contains(list.GetAllInChildren<Text>(), text => text.Value == $"Loaded assets ({AddressableUtils.GetLoadedAssetsForDebug().Count})");
    }

    [Fact]
    public void Every_page_shows_its_rows_on_the_road_also_in_a_players_game()
    {
        using var game = GameHost.Start();
        var console = game.Get<DebugConsole>();

        foreach (var page in console.Pages)
        {
            console.Show(page.Title);
            game.Run(0.3);
            foreach (var row in page.Rows().Where(row => page.Title != "Hub")) row.Value?.Invoke();
        }

        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void The_drives_figures_stay_in_view_when_the_console_is_closed()
    {
        using var game = GameHost.Start(dev: true);
        game.Finger.Tap("Dev dev");
        Press(game, "These figures beside the drive", "show");
        game.Get<DebugConsole>().Hide();
        string Figures() => InterfaceProbe.Texts().FirstOrDefault(text => text.StartsWith("Power - difficulty")) ?? "";
        game.Run(0.3);
        var atRest = Figures();

        game.Finger.Down();
        game.Run(2);
        Assert.Contains("Throttle, brake: 0.00", atRest);
        Assert.Contains("Throttle, brake: 1.00", Figures());

        EventManager.ToggleTestInfoPanel!(false);
        Assert.Equal("", Figures());
    }

    [Fact]
    public void A_developer_gets_to_any_hill_and_back()
    {
        using var game = GameHost.Start(dev: true);
        game.Finger.Tap("Dev dev");

        Press(game, "Mountain", "3");
        game.Run(8);
        Press(game, "Hill", "2");
        game.Run(8);

        var mountain = EventManager.MountainManager!;
        var car = DVK_GameInputProvider.CurrentCarController!;
        var hill = mountain.MountainSO!.FindSegmentForDistance(car.Transform.Position.X + 20).Index;
        Assert.Equal((2, 10, 2), (game.Get<ProgressJump>().Mountain, game.Get<ILevelDatabaseProvider>().GetCurrentLevelID(), hill));
        Press(game, "Mountain", "1");
        game.Run(8);
        Assert.Equal((0, 1), (game.Get<ProgressJump>().Mountain, game.Get<ILevelDatabaseProvider>().GetReachedMaxLevelID()));

        // The way there would lead home from a weekend's mountain, with another car.
        EventManager.Place.Road = Road.Weekend;
        var rows = game.Get<DebugConsole>().Pages.First(page => page.Title == "Drive").Rows();
        Assert.DoesNotContain(rows, row => row.Name is "Mountain" or "Hill");
    }

    [Theory]
    [InlineData("0123", true)]
    [InlineData("0130123", true)]
    [InlineData("00123", false)]
    [InlineData("012", false)]
    public void The_unmarked_buttons_of_the_settings_ask_for_the_phrase_in_their_order_only(string taps, bool asks)
    {
        using var game = OpenSettings();

        foreach (var button in taps) game.Finger.Tap($"Unmarked{button}");

        Assert.Equal(asks, InterfaceProbe.FindButton("OpenConsole") is not null);
    }

    [Theory]
    [InlineData("sesame", "sesame", true)]
    [InlineData("sesame", "Sesame", false)]
    [InlineData("sesame", "", false)]
    [InlineData("", "", false)]
    public void In_a_players_game_only_the_phrase_of_the_service_opens_the_console(string phrase, string typed, bool opens)
    {
        using var game = OpenSettings($$"""{ "baseConfigs": { "srPass": "{{phrase}}" } }""");
        foreach (var button in "0123") game.Finger.Tap($"Unmarked{button}");

        Typing.Type(typed);
        game.Frame();
        game.Finger.Tap("OpenConsole");

        Assert.Equal(opens, game.Get<DebugConsole>().IsOpen);
    }

    static GameHost OpenSettings(string configuration = "{}")
    {
        var game = GameHost.Bare();
        File.WriteAllText(Path.Combine(game.DataFolder, SDKConfiguration.FileName), configuration);
        game = game.Restart();
        EventManager.LoadParameterAssets!();
        EventManager.ChangeScreen!(ScreenType.Settings);
        game.Run(0.2);
        return game;
    }

    /// <summary>Scrolls down to a row as a finger would, and taps its button.</summary>
    static void Press(GameHost game, string row, string label)
    {
        var sheet = game.Get<DebugConsoleSheet>();
        sheet.List.NormalizedPosition = new(0, 1);
        DebugConsoleSheet.Line? line;
        while ((line = sheet.Lines.FirstOrDefault(line => line.Root.Active && line.Name.Value == row)) is null)
        {
            Assert.True(sheet.List.NormalizedPosition.Y > 0, $"The page has no row {row}.");
            sheet.List.SetContentPosition(sheet.List.Content.AnchoredPosition + new Vector2(0, 300));
            game.Frame();
        }
        sheet.List.CenterOn(line.Root.RectTransform);
        var place = line.Buttons.First(button => button.GetInChildren<Text>()!.Value == label).RectTransform.CanvasPosition;
        game.Finger.Tap(place.X, place.Y);
    }
}
