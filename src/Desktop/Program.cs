using Hairpin.Desktop;

if (args is ["--help" or "-h"])
{
    Console.WriteLine(CommandLine.Usage);
    return 0;
}

return Failures.Explain(() =>
{
    var options = CommandLine.Parse(args);
    using var game = GameHost.Open(options.Settings, options.Stage);
    foreach (string error in game.Log.Errors)
        Failures.ShowInTerminal(LogLevel.Error, error);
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
