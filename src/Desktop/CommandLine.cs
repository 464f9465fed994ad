/*
 * Turns the program's arguments into an immutable record and derives the game loop's settings from
 * it. Parse starts from the defaults and replaces one property per option, so options may come in
 * any order and the last of a repeated one wins. Bad input ends in a ReadableException that names
 * the option or the value.
 */
namespace Hairpin.Desktop;

/// <summary>What the program was asked for.</summary>
sealed record CommandLine(string? DataFolder = null, WindowSize? Size = null, string? Stage = null, bool IsDev = false)
{
    public const string Usage = "Hairpin takes: --data DIR (where the game is saved), --size 540x960, --stage NAME, --dev.";

    /// <summary>
    /// Each read makes new settings with a new random seed, so whoever needs the seed to stay the
    /// same has to keep the result.
    /// </summary>
    public LoopSettings Settings => new() { DataFolder = DataFolder ?? UsualFolder, IsDev = IsDev, Seed = Random.Shared.Next() };

    // A stage changes what it likes, so it never plays in the player's own saved game by itself.
    string UsualFolder => Stage is null ? PlatformFolder : LoopSettings.PassingFolder;

    // XDG_DATA_HOME on Linux, Application Support on macOS.
    static string PlatformFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Hairpin");

    public static CommandLine Parse(IEnumerable<string> arguments)
    {
        var options = new CommandLine();
        var left = new Queue<string>(arguments);
        while (left.TryDequeue(out var name))
        {
            options = name switch
            {
                "--data" => options with { DataFolder = Path.GetFullPath(Value()) },
                "--size" => options with { Size = ParseSize(Value()) },
                "--stage" => options with { Stage = Value() },
                "--dev" => options with { IsDev = true },
                _ => throw new ReadableException($"There is no option \"{name}\". {Usage}"),
            };

            // Takes the next argument from the same queue, so that the loop doesn't read it as an
            // option. With "--data --dev" it fails and says that --data needs a value.
            string Value() => left.TryDequeue(out var value) && value != "" && !value.StartsWith("--", StringComparison.Ordinal)
                ? value
                : throw new ReadableException($"{name} needs a value. {Usage}");
        }
        return options;
    }

    static WindowSize ParseSize(string text) => WindowSize.TryParse(text)
        ?? throw new ReadableException(
            $"\"{text}\" is no window size. Write it like 540x960, from {WindowSize.Smallest} to {WindowSize.Largest}.");
}
