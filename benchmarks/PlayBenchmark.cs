/*
 * Lets a simulated player play for some minutes and prints his progress, the frame figures, the
 * collections and the memory. Run decides what the folder is for, hands it to Play for the
 * measured session, then adds the physics figures and the sizes of the published games. Play
 * launches the session first, lets it settle, and only then reads the counters from which it later
 * takes the differences.
 */
using Hairpin.Pace;

namespace Hairpin.Benchmarks;

/// <summary>
/// What playing costs: the simulated player starts from an empty save, buys, tunes and goes on to the next car. Or he drives on from a saved
/// game, and leaves alone what it offers him.
/// </summary>
static class PlayBenchmark
{
    const double SettlingSeconds = 10;

    /// <param name="folder">Of a saved game, or for pictures.</param>
    public static void Run(double minutes, WindowSize size, string? folder)
    {
        // One argument serves two purposes: a folder that holds preferences.db is a save, any
        // other receives the pictures, and null means neither.
        var isSave = File.Exists(Path.Combine(folder ?? "", "preferences.db"));
        Play(minutes, size, isSave ? folder : null, isSave ? null : folder);
        Console.WriteLine();
        PhysicsBenchmark.Run();
        Console.WriteLine();
        PrintPublishedSizes();
    }

    static void Play(double minutes, WindowSize size, string? save, string? pictureFolder)
    {
        using var session = new Session(size, save: save);
        LaunchBenchmark.Launch(session);
        if (save is not null) Scene.Find<IdleSessionPopupOrchestrator>()!.IsEnabled = false;

        using var film = pictureFolder is null ? null : new FilmStrip(session.Window, pictureFolder);
        var player = new SimulatedPlayer(session.Game, Temper.Average);
        List<Offer> bought = [];
        player.Bought += bought.Add;
        // Frame clears the last note before it runs the script, so a note made during Step stays
        // in the sample of the frame that bears the cost.
        player.Bought += offer => session.Note(offer.IsPart ? "a part is bought" : "an upgrade is bought");

        session.Record(SettlingSeconds, player.Step);
        var memoryBefore = FrameReport.Memory();
        var collections = GC.CollectionCount(0);
        // The settling time comes off the minutes: 0.5 minutes leave 0.5 * 60 - 10 = 20 seconds.
        // What was bought while settling is still in the list, though its frames aren't.
        var frames = session.Record(minutes * 60 - SettlingSeconds, player.Step);
        var memoryAfter = FrameReport.Memory();

        Console.WriteLine($"played               {session.Game.Get<IHillDistanceParameters>().Max.Value:F0} m, "
            + $"{bought.Count(offer => !offer.IsPart)} upgrades, {bought.Count(offer => offer.IsPart)} parts, "
            + $"now in car {session.Game.Get<ILevelDatabaseProvider>().GetRealLevelID()}");
        FrameReport.Print(frames);
        Console.WriteLine($"collections          {GC.CollectionCount(0) - collections}, "
            + $"the longest pause {frames.Max(frame => frame.Collecting) * 1000:F1} ms");
        Console.WriteLine($"memory               {memoryBefore} after {SettlingSeconds} s; {memoryAfter} at the end");
    }

    static void PrintPublishedSizes()
    {
        var published = new DirectoryInfo(Path.Combine(ContentFiles.Folder, "..", "artifacts", "publish"));
        var games = published.Exists ? published.GetDirectories("Hairpin-*") : [];
        if (games.Length == 0) Console.WriteLine("published            nothing yet: run tools/publish");
        foreach (var game in games.OrderBy(game => game.Name))
        {
            var bytes = game.EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length);
            // The shift by 20 bits divides by 1,048,576 and drops the remainder.
            Console.WriteLine($"published            {bytes >> 20} MB  {game.Name}");
        }
    }
}
