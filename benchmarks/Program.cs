/*
 * Turns the command line into one benchmark or one set of pictures. The words are read from the
 * end: first an optional graphics tier, then an optional window size, and what is left is matched
 * against the known commands. Everything runs inside Failures.Explain, whose result becomes the
 * exit code.
 */
using System.Globalization;
using Hairpin.Benchmarks;

const string Usage = """
    dotnet run --project benchmarks -- WHAT [540x960 [Medium]]     the window, and a graphics tier

    interface | tuning | scene | road | race | garage | chests | wardrobe | ends
    play MINUTES [PICTURES or SAVE] | film MINUTES PICTURES | passes [PICTURES]
    tour SAVE PICTURES [LANGUAGE] ["BUTTON BUTTON" ...] | launch [SAVE] | screens SAVE
    album PICTURES [STAGE ...] [LANGUAGE ...] [540x960 ...]
    laying | physics | answer | quests                             without a window

    Without a display: xvfb-run -a dotnet run …
    """;

// Minutes are parsed and figures printed with a decimal point, whatever the machine's language:
// 0.5 is never read as 0,5.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
return Failures.Explain(() =>
{
    // The tier must be taken off first, or the size before it wouldn't be last: "play 5 540x960
    // Medium" leaves "play 5 540x960". Both right sides are read before args is replaced.
    // Session's constructor reads Quality, so it has to be set before a benchmark starts.
    if (Enum.GetNames<QualityLevel>().Contains(args.LastOrDefault()))
        (Session.Quality, args) = (Enum.Parse<QualityLevel>(args[^1]), args[..^1]);
    var size = WindowSize.TryParse(args.LastOrDefault() ?? "");
    // Only a last word that parses as a size is cut off, so the patterns below never have to allow
    // for it.
    switch (size is null ? args : args[..^1])
    {
        // Without a command the scene is measured, also if a size or a tier alone is given.
        case []:
        case ["scene"]:
            SceneBenchmark.Run(size ?? WindowSize.Usual);
            break;
        // The slice takes no folder or one; a second one matches nothing and ends at the usage.
        // Half a minute is the least because PlayBenchmark spends the first ten seconds on
        // settling.
        case ["play", var text, .. { Length: <= 1 } folder] when double.TryParse(text, out var minutes) && minutes >= 0.5:
            PlayBenchmark.Run(minutes, size ?? WindowSize.Usual, folder.FirstOrDefault());
            break;
        case ["film", var text, var folder] when double.TryParse(text, out var minutes):
            LessonFilm.Shoot(minutes, size ?? WindowSize.Usual, folder);
            break;
        case ["album", var folder, ..]:
            // This takes args and not the shortened list, since the album sorts out sizes by
            // itself and may get several, the last one included.
            LanguageAlbum.Shoot(folder, args[2..]);
            break;
        case ["tour", var save, var folder, .. var names]:
            SaveTour.Shoot(save, folder, size ?? WindowSize.Usual, names);
            break;
        case ["launch", .. { Length: <= 1 } save]:
            LaunchBenchmark.Run(size ?? WindowSize.Usual, save.FirstOrDefault());
            break;
        case ["screens", var save]:
            ScreensBenchmark.Run(size ?? WindowSize.Usual, save);
            break;
        case ["interface"]:
            InterfaceBenchmark.Run(size ?? WindowSize.Usual);
            break;
        case ["passes", .. { Length: <= 1 } folder]:
            PassBenchmark.Run(size ?? WindowSize.Usual, folder.FirstOrDefault());
            break;
        case ["road"]:
            RoadBenchmark.Run(size ?? WindowSize.Usual);
            break;
        case ["race"]:
            RaceBenchmark.Run(size ?? WindowSize.Usual);
            break;
        case ["garage"]:
            GarageBenchmark.Run(size ?? WindowSize.Usual);
            break;
        case ["chests"]:
            DriverChestBenchmark.Run(size ?? WindowSize.Usual);
            break;
        case ["wardrobe"]:
            WardrobeBenchmark.Run(size ?? WindowSize.Usual);
            break;
        case ["ends"]:
            EndsBenchmark.Run(size ?? WindowSize.Usual);
            break;
        case ["laying"]:
            LayingBenchmark.Run();
            break;
        case ["answer"]:
            AnswerBenchmark.Run();
            break;
        case ["physics"]:
            PhysicsBenchmark.Run();
            break;
        case ["quests"]:
            QuestBenchmark.Run();
            break;
        case ["tuning"]:
            TuningBenchmark.Run(size ?? WindowSize.Usual);
            break;
        // Unknown words, a wrong number of them and minutes that don't parse or are too few all
        // end here.
        default:
            throw new ReadableException(Usage);
    }
});
