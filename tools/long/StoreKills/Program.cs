// Kills a process that saves in every frame, again and again at random moments, and looks at what it left.
// Each frame writes its number under many keys and then prints it: the store must hold one whole frame, the printed one or the next.
using System.Diagnostics;

const int Kills = 200;
string[] keys = [.. Enumerable.Range(0, 40).Select(index => $"value{index}")];

if (args is [var given]) SaveForEver(given);

var folder = Directory.CreateTempSubdirectory("hairpin-").FullName;
var (stored, whileSaving, failures) = (0, 0, 0);
for (var kill = 1; kill <= Kills; kill++)
{
    using var victim = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [folder]) { RedirectStandardOutput = true })!;

    // One kill in five comes during start-up, perhaps while the store recovers from the kill before.
    var first = kill % 5 == 1 ? "" : victim.StandardOutput.ReadLine() + "\n";
    var rest = victim.StandardOutput.ReadToEndAsync();
    Thread.Sleep(Random.Shared.Next(250));
    victim.Kill();
    victim.WaitForExit();
    var printed = (first + rest.Result).Split('\n') is [.., var last, _] ? int.Parse(last) : stored;
    if (printed > stored) whileSaving++;

    using var loop = new GameLoop(new() { DataFolder = folder });
    stored = Preferences.GetInt(keys[0]);
    if (keys.All(key => Preferences.GetInt(key) == stored) && stored - printed is 0 or 1 && Log.Journal!.Errors.Count == 0) continue;
    failures++;
    var found = keys.Select(key => Preferences.GetInt(key)).Distinct();
    Console.WriteLine($"Kill {kill} after frame {printed} left {string.Join(' ', found)}.");
}
Directory.Delete(folder, recursive: true);
Console.WriteLine($"{Kills} kills, {whileSaving} of them while saving, {stored} frames saved, {failures} failures.");
return failures == 0 ? 0 : 1;

void SaveForEver(string dataFolder)
{
    var loop = new GameLoop(new() { DataFolder = dataFolder });
    for (var frame = Preferences.GetInt(keys[0]) + 1; ; frame++)
    {
        foreach (var key in keys) Preferences.SetInt(key, frame);
        loop.Frame(1 / 60.0);
        Console.WriteLine(frame);
    }
}
