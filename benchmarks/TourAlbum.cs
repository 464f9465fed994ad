namespace Hairpin.Benchmarks;

static class TourAlbum
{
#pragma warning disable CA2255
    [System.Runtime.CompilerServices.ModuleInitializer]
    internal static void Go()
    {
        if (Environment.GetEnvironmentVariable("TOUR_OUT") is not { } folder) return;
        System.Globalization.CultureInfo.CurrentCulture = System.Globalization.CultureInfo.InvariantCulture;
        var size = WindowSize.TryParse(Environment.GetEnvironmentVariable("TOUR_SIZE") ?? "540x960") ?? WindowSize.Usual;
        if (Environment.GetEnvironmentVariable("TOUR_STEP") is { } step) Moves(folder, size, double.Parse(step), int.Parse(Environment.GetEnvironmentVariable("TOUR_COUNT")!));
        else Shoot(folder, size);
        Environment.Exit(0);
    }

    public static void Shoot(string folder, WindowSize size)
    {
        Directory.CreateDirectory(folder);
        using var game = GameHost.OnStage(Environment.GetEnvironmentVariable("TOUR_STAGE") ?? "Tour");
        GameWindow? window = null;
        for (string last = ""; !game.Stage!.IsFinished; game.Frame())
        {
            if (game.Stage.CurrentStep == last) continue;
            last = game.Stage.CurrentStep;
            if (last is "" or "end") continue;
            game.Run(0.25);
            window ??= new(game, size) { TakesInput = false, PlaysGame = false };
            window.Photograph(Path.Combine(folder, last + ".png"));
            Console.WriteLine($"{last} {window.Renderer.Store.Triangles} {window.Renderer.Store.DrawCalls}");
        }
        window?.Dispose();
    }

    /// One still after another, so many seconds apart.
    public static void Moves(string folder, WindowSize size, double seconds, int count)
    {
        Directory.CreateDirectory(folder);
        using var game = GameHost.OnStage(Environment.GetEnvironmentVariable("TOUR_STAGE") ?? "Tour");
        while (game.Stage!.CurrentStep == "") game.Frame();
        game.Run(0.2);
        using var window = new GameWindow(game, size) { TakesInput = false, PlaysGame = false };
        for (int n = 0; n < count; n++) { window.Photograph(Path.Combine(folder, $"{n:D2}.png")); Time.Scale = 1; game.Run(seconds); }
    }
}
