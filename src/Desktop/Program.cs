using Hairpin.Desktop;

Terminal.Open();
if (args is ["--help" or "-h"])
{
    Console.WriteLine(CommandLine.Usage);
    return 0;
}

return Failures.Explain(() =>
{
    QuitSignals.Listen();
    var options = CommandLine.Parse(args);
    using var game = Open(options);
    AppDomain.CurrentDomain.UnhandledException += (_, crash) => game.Log.AddLastWords($"{crash.ExceptionObject}");
    foreach (var error in game.Log.Errors) Failures.ShowInTerminal(LogLevel.Error, error);
    game.Log.Written += Failures.ShowInTerminal;
    using var window = new GameWindow(game, options.Size);
    game.Begin();
    using var soundCard = new SoundCard();
    using var gamepad = new GamepadRumble();
    while (window.IsOpen)
    {
        window.Frame();
        soundCard.Watch();
        gamepad.Watch();
    }
});

// While the saved game can't be used, a window says why, until that has changed or the player closes it.
static GameHost Open(CommandLine options)
{
    while (true)
    {
        try
        {
            return GameHost.Open(options.Settings, options.Stage);
        }
        catch (SaveException error)
        {
            Console.Error.WriteLine(error.Message);
            var triesAgain = false;
            using var explanation = GameHost.Explain(error, () => triesAgain = true);
            using var window = new GameWindow(explanation, options.Size);
            explanation.Begin();
            while (window.IsOpen && !triesAgain) window.Frame();
            if (!triesAgain) throw new OperationCanceledException();
        }
    }
}
