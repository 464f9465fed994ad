using System.Diagnostics;

namespace Hairpin.Desktop.Tests;

/// <summary>Starts the real program wrongly.</summary>
public sealed class WrongUseTests : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("hairpin-");

    public void Dispose() => _folder.Delete(recursive: true);

    [Theory]
    [InlineData("--fast", "no option \"--fast\"")]
    [InlineData("--size", "--size needs a value")]
    [InlineData("--size 540", "like 540x960")]
    [InlineData("--size 0x0", "like 540x960")]
    [InlineData("--stage Nowhere", "no stage \"Nowhere\"")]
    [InlineData("--data file/below", "another folder with --data")]
    public void A_wrong_argument_is_answered_with_a_sentence(string arguments, string expected)
    {
        File.WriteAllText(Path.Combine(_folder.FullName, "file"), "");

        Assert.Contains(expected, SentenceFor(arguments));
    }

    [WindowFact]
    public void No_display_is_answered_with_a_sentence() => Assert.Contains("there is no display", SentenceFor("", ("DISPLAY", "")));

    [WindowFact]
    public void Old_graphics_are_answered_with_a_sentence()
    {
        using var screen = new VirtualScreen(WindowSize.Usual);

        Assert.Contains("OpenGL 3.3", SentenceFor("", ("DISPLAY", screen.Display), ("MESA_GL_VERSION_OVERRIDE", "2.1")));
    }

    [WindowFact]
    public void A_second_game_on_a_folder_says_so_and_stays_open()
    {
        using var screen = new VirtualScreen(WindowSize.Usual);
        using var first = new GameLoop(new() { DataFolder = Path.Combine(_folder.FullName, "saved") });
        using var second = Start("", ("DISPLAY", screen.Display));

        Assert.Contains("close the other window", second.StandardError.ReadLine());
        Assert.False(second.WaitForExit(TimeSpan.FromSeconds(3)));
        second.Kill();
    }

    string SentenceFor(string arguments, params (string Name, string Value)[] environment)
    {
        using var program = Start(arguments, environment);
        if (!program.WaitForExit(TimeSpan.FromSeconds(60))) program.Kill();
        var lines = program.StandardError.ReadToEnd().Trim().Split('\n');
        Assert.Equal(1, program.ExitCode);
        return Assert.Single(lines);
    }

    Process Start(string arguments, params (string Name, string Value)[] environment)
    {
        var start = new ProcessStartInfo("dotnet", $"\"{typeof(GameWindow).Assembly.Location}\" --data saved {arguments}")
        {
            WorkingDirectory = _folder.FullName,
            RedirectStandardError = true,
        };
        foreach (var (name, value) in environment) start.Environment[name] = value;
        return Process.Start(start)!;
    }
}
