namespace Hairpin.Engine.Tests;

public class JournalTests
{
    [Fact]
    public void What_ended_a_game_is_in_its_log_and_still_there_when_it_has_been_started_again()
    {
        var folder = Directory.CreateTempSubdirectory("hairpin-").FullName;
        using (new GameLoop(new() { DataFolder = folder })) Log.Info("Drives.");
        Log.Journal!.AddLastWords("Fell off the road.");

        using (new GameLoop(new() { DataFolder = folder })) Log.Info("Drives again.");

        var before = File.ReadAllText(Path.Combine(folder, "log.old.txt"));
        Assert.Contains("Drives.", before);
        Assert.Contains("Fell off the road.", before);
        Assert.DoesNotContain("Drives.", File.ReadAllText(Path.Combine(folder, "log.txt")));
        Directory.Delete(folder, recursive: true);
    }
}
