/// <summary>What a player hears in the course of an hour, beside the road's moments in <see cref="Scenes"/>.</summary>
static class Hour
{
    const double MountainSeconds = 600;

    public static IReadOnlyDictionary<string, Action<string>> All { get; } = new Dictionary<string, Action<string>>
    {
        ["summit"] = Summit,
        ["pages"] = Pages,
        ["fitting"] = Fitting,
    };

    /// <summary>Ten minutes of an ordinary player on a mountain, with all that he buys, opens and wins.</summary>
    public static void Play(string folder, int mountain)
    {
        using var game = SimulatedPlayer.StartOn(mountain);
        game.FrameSeconds = 1f / Recording.FramesASecond;
        var recording = Recording.Of(game, folder);
        new SimulatedPlayer(game, Temper.Ordinary).PlayUntil(() => recording.Seconds >= MountainSeconds, MountainSeconds + 5);
    }

    /// <summary>The last metres of a mountain, its page, and the next mountain's first car.</summary>
    static void Summit(string folder)
    {
        using var game = Scenes.Begin(level: 4, metres: 300, tires: false);
        var recording = Scenes.DriveToTheEnd(game, folder);
        Expect(game, "the summit's page", 40, () => EventManager.RecentPopupScreen is ScreenType.MountainCompletePopup or ScreenType.CarSwitchPopup);
        recording.Note("summit");
        game.Finger.Up();
        game.Run(5);
        recording.Note("leaves");
        game.Finger.Tap("Claim");
        Expect(game, "the next mountain", 60, () =>
        {
            if (InterfaceProbe.FindButton("Spin") is not null) game.Finger.Tap("Spin");
            return !RollScreenCarRevealAction.IsRollFlowActive && EventManager.RecentPopupScreen == ScreenType.None;
        });
        recording.Note("the next mountain");
        game.Run(8);
    }

    /// <summary>A player who has all of it buys upgrades, a tuning step, a shift, cards and a chest.</summary>
    static void Pages(string folder)
    {
        using var game = Rich(level: 21, metres: 2200);
        var recording = Recording.Of(game, folder);
        game.Run(2);
        foreach (var button in "Power TuningTab QuestTab BuyShift CardUpgradeScreen GotIt OpenCards ClaimCards Back Shop Back SevenDays Back".Split(' '))
        {
            Expect(game, $"the button {button}", 8, () => InterfaceProbe.FindButton(button) is not null);
            game.Run(1.2);
            recording.Note(button);
            game.Finger.Tap(button);
        }
        game.Run(3);
    }

    /// <summary>A car gets its tuning steps one after the other.</summary>
    static void Fitting(string folder)
    {
        using var game = Rich(level: 5, metres: 60);
        var recording = Recording.Of(game, folder);
        game.Run(2);
        game.Finger.Tap("TuningTab");
        game.Run(1.5);
        while (InterfaceProbe.Visible<Button>().FirstOrDefault(button =>
            button.Name.StartsWith("Buy", StringComparison.Ordinal) && button.Interactable) is { } buy)
        {
            recording.Note(buy.Name);
            game.Finger.Tap(buy.RectTransform.CanvasPosition.X, buy.RectTransform.CanvasPosition.Y);
            game.Run(1.5);
        }
        game.Run(2);
    }

    static GameHost Rich(int level, float metres)
    {
        var game = Scenes.Begin(level, metres, tires: false);
        Scene.Find<IdleSessionPopupOrchestrator>()!.IsEnabled = false;
        EventManager.AddSoftCurrency!(1e14);
        EventManager.AddHardCurrency!(1000);
        EventManager.AddUpgradeCurrency!(1000);
        return game;
    }

    static void Expect(GameHost game, string what, double seconds, Func<bool> comes)
    {
        if (!game.RunUntil(comes, seconds)) throw new ReadableException($"Waited {seconds} seconds for {what}.");
    }
}
