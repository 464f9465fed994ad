namespace Hairpin.Engine.Tests;

public class JournalTests
{
    [Fact]
    public void What_ended_a_game_is_in_its_log_and_still_there_when_it_has_been_started_again()
    {
        var folder = Directory.CreateTempSubdirectory("hairpin-").FullName;
        Drive(folder, "Drives.");
        Log.Journal!.AddLastWords("Fell off the road.");

        Drive(folder, "Drives again.");

        var before = File.ReadAllText(Path.Combine(folder, "log.old.txt"));
        Assert.Contains("Drives.", before);
        Assert.Contains("Fell off the road.", before);
        Assert.DoesNotContain("Drives.", File.ReadAllText(Path.Combine(folder, "log.txt")));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_start_that_is_refused_adds_to_the_log_of_the_game_before_and_does_not_push_it_out()
    {
        var folder = Directory.CreateTempSubdirectory("hairpin-").FullName;
        var store = Path.Combine(folder, "preferences.db");
        Drive(folder, "Drives.");
        File.WriteAllText(store, "no store");
        var inTheWay = Directory.CreateDirectory(store + "-new");

        Assert.Throws<SaveException>(() => new GameLoop(new() { DataFolder = folder }));
        Assert.Throws<SaveException>(() => new GameLoop(new() { DataFolder = folder }));
        inTheWay.Delete();
        for (var start = 0; start < 2; start++) Drive(folder, "The driver refuses to draw.", frames: 1);
        Drive(folder, "Drives again.");

        var before = File.ReadAllText(Path.Combine(folder, "log.old.txt"));
        Assert.Contains("Drives.", before);
        Assert.Contains("is damaged", before);
        Assert.Contains("The driver refuses to draw.", before);
        Assert.Contains("Drives again.", File.ReadAllText(Path.Combine(folder, "log.txt")));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>What was said is in the file before the game ends: a driver that crashes takes the process with it.</summary>
    static void Drive(string folder, string words, int frames = 2)
    {
        using var loop = new GameLoop(new() { DataFolder = folder });
        Log.Info(words);
        for (var frame = 0; frame < frames; frame++) loop.Frame(0.02);
        using var log = new StreamReader(File.Open(Path.Combine(folder, "log.txt"), FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        Assert.Contains(words, log.ReadToEnd());
    }
}
