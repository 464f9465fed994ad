using Hairpin.Desktop;

Failures.UseTerminalOfParent();
if (args is ["--help" or "-h"])
{
    Console.WriteLine(CommandLine.Usage);
    return 0;
}

return Failures.Explain(() =>
{
    var options = CommandLine.Parse(args);
    using var game = Open(options);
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

// While another window of the game is open this one says so, until the player has closed either.
static GameHost Open(CommandLine options)
{
    while (true)
    {
        try
        {
            return GameHost.Open(options.Settings, options.Stage);
        }
        catch (SaveInUseException error)
        {
            Console.Error.WriteLine(error.Message);
            var triesAgain = false;
            using var explanation = GameHost.Explain("Boot/InUse", () => triesAgain = true);
            using var window = new GameWindow(explanation, options.Size);
            explanation.Begin();
            while (window.IsOpen && !triesAgain) window.Frame();
            if (!triesAgain) throw new OperationCanceledException();
        }
    }
}
