/*
 * Runs the built program as a process of its own and checks what its user gets: a sentence on
 * standard error, a window that explains, or an orderly end. Each test has a fresh temporary
 * folder, which is also the program's working directory, so the relative path "saved" lies in it.
 * Start builds the command line and the environment; SentenceFor adds the waiting and the checks
 * for runs that must end by themselves with one line.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Hairpin.Desktop.Tests;

/// <summary>Starts the real program wrongly.</summary>
public sealed class WrongUseTests : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("hairpin-");

    public void Dispose() => _folder.Delete(recursive: true);

    /// <summary>
    /// Start puts --data in front of these, so in the second case --size is the last word and lacks
    /// its value.
    /// </summary>
    [Theory]
    [InlineData("--fast", "no option \"--fast\"")]
    [InlineData("--size", "--size needs a value")]
    [InlineData("--size 540", "like 540x960")]
    [InlineData("--size 0x0", "like 540x960")]
    [InlineData("--stage Nowhere", "no stage \"Nowhere\"")]
    public void A_wrong_argument_is_answered_with_a_sentence(string arguments, string expected) => Assert.Contains(expected, SentenceFor(arguments));

    [WindowFact]
    public void No_display_is_answered_with_a_sentence() => Assert.Contains("there is no display", SentenceFor("", ("DISPLAY", "")));

    [WindowFact]
    public void Old_graphics_are_answered_with_a_sentence()
    {
        using var screen = new VirtualScreen(WindowSize.Usual);

        // The variable makes Mesa report OpenGL 2.1, whatever it can do.
        Assert.Contains("OpenGL 3.3", SentenceFor("", ("DISPLAY", screen.Display), ("MESA_GL_VERSION_OVERRIDE", "2.1")));
    }

    [WindowFact]
    public void A_saved_game_that_cannot_be_used_is_explained_in_a_window_that_stays_open()
    {
        using var screen = new VirtualScreen(WindowSize.Usual);
        // This process holds the saved game first, in the same folder that the second one opens by
        // its relative path.
        using var first = new GameLoop(new() { DataFolder = Path.Combine(_folder.FullName, "saved") });
        var file = Path.Combine(_folder.FullName, "file");
        File.WriteAllText(file, "");
        using var second = Start("", ("DISPLAY", screen.Display));
        // No folder can be made below a file, and the temporary folder points to that file as
        // well. This --data comes after the one from Start and has to win.
        using var third = Start("--data file/below", ("DISPLAY", screen.Display), ("TMPDIR", file));     // there is no other room, either

        // ReadLine waits for the sentence, so the three seconds begin only once it has been said.
        Assert.Contains("close the other window", second.StandardError.ReadLine());
        Assert.Contains("another folder with --data", third.StandardError.ReadLine());
        Assert.False(second.WaitForExit(TimeSpan.FromSeconds(3)));
        Assert.False(third.HasExited);
        second.Kill();
        third.Kill();
    }

    /// <summary>A desktop starts it so: without options, without a terminal, and with nobody who reads what it says.</summary>
    [WindowFact]
    public void After_a_double_click_a_window_tells_what_is_missing_and_stays_open()
    {
        using var screen = new VirtualScreen(WindowSize.Usual);
        var built = Path.GetDirectoryName(typeof(GameWindow).Assembly.Location);
        // setsid runs it in a session without a terminal and, with --wait, hands on its exit code.
        // The last run takes the place of the shell through exec, so game.ExitCode below is the
        // game's own.
        const string Game = "setsid --wait dotnet alone/Hairpin.dll </dev/null 2>/dev/null";

        // The first one's output is read, so it ends by itself.
        var start = new ProcessStartInfo("sh", ["-c", $"cp -r '{built}' alone && {Game} | cat && exec {Game} >/dev/null"])
        {
            WorkingDirectory = _folder.FullName,
            Environment = { ["DISPLAY"] = screen.Display, ["XDG_CURRENT_DESKTOP"] = "GNOME", ["XDG_DATA_HOME"] = _folder.FullName },
        };
        using var game = Process.Start(start)!;

        Assert.False(game.WaitForExit(TimeSpan.FromSeconds(5)), WhatIsKnown());

        // It is gone before the key is up again.
        screen.Do("search --sync --name Hairpin keydown Escape");

        Assert.True(game.WaitForExit(TimeSpan.FromSeconds(30)) && game.ExitCode == 1, WhatIsKnown());

        // It is an argument of the assertions, so it runs even when they hold.
        string WhatIsKnown()
        {
            var state = game.HasExited ? $"ended with {game.ExitCode}" : "is running";
            var windows = screen.Do("search --name \"\" getwindowname %@").Split('\n', StringSplitOptions.RemoveEmptyEntries);
            var logs = _folder.GetFiles("log*.txt", SearchOption.AllDirectories).Select(log => File.ReadAllText(log.FullName));
            return $"The game {state}. Windows: [{string.Join(", ", windows)}]. Its logs:\n{string.Join('\n', logs)}";
        }
    }

    [WindowFact]
    public void A_game_that_is_asked_to_end_leaves_nothing_but_its_store()
    {
        // Whoever starts the tests may have told them to ignore the other signals.
        const int Terminate = 15;
        using var screen = new VirtualScreen(WindowSize.Usual);
        using var game = Start("", ("DISPLAY", screen.Display));
        screen.Do("search --sync --name Hairpin");
        // SQLite keeps this file beside a database in use and removes it when the last connection
        // closes properly. That it is there now and gone at the end shows that the store was
        // closed.
        Assert.True(File.Exists(Path.Combine(_folder.FullName, "saved", "preferences.db-wal")));

        Assert.Equal(0, kill(game.Id, Terminate));

        Assert.True(game.WaitForExit(TimeSpan.FromSeconds(60)));
        Assert.Equal(0, game.ExitCode);
        Assert.Empty(Directory.GetFiles(Path.Combine(_folder.FullName, "saved"), "*-wal"));
    }

    [WindowFact]
    public void A_stage_leaves_the_players_saved_game_alone()
    {
        using var screen = new VirtualScreen(WindowSize.Usual);
        // Without --data the game chooses its own place, and XDG_DATA_HOME points to the empty
        // folder, so a saved game would turn up there.
        using var game = Start("--stage FirstCar", dataFolder: null, ("DISPLAY", screen.Display), ("XDG_DATA_HOME", _folder.FullName));

        screen.Do("search --sync --name Hairpin");

        game.Kill();
        Assert.Empty(_folder.GetFileSystemInfos());
    }

    string SentenceFor(string arguments, params (string Name, string Value)[] environment)
    {
        using var program = Start(arguments, environment);
        // A program that hangs is killed and then fails by its exit code. Reading comes
        // afterwards, since ReadToEnd would wait for the end without a limit.
        if (!program.WaitForExit(TimeSpan.FromSeconds(60))) program.Kill();
        var lines = program.StandardError.ReadToEnd().Trim().Split('\n');
        Assert.Equal(1, program.ExitCode);
        return Assert.Single(lines);
    }

    Process Start(string arguments, params (string Name, string Value)[] environment) => Start(arguments, "saved", environment);

    /// <summary>
    /// With null, no --data is passed. The given variables join those of this process or replace
    /// them.
    /// </summary>
    Process Start(string arguments, string? dataFolder, params (string Name, string Value)[] environment)
    {
        if (dataFolder is not null) arguments = $"--data {dataFolder} {arguments}";
        var start = new ProcessStartInfo("dotnet", $"\"{typeof(GameWindow).Assembly.Location}\" {arguments}")
        {
            WorkingDirectory = _folder.FullName,
            RedirectStandardError = true,
        };
        foreach (var (name, value) in environment) start.Environment[name] = value;
        return Process.Start(start)!;
    }

    [DllImport("libc")]
    static extern int kill(int process, int signal);
}
