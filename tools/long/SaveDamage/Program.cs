// dotnet run --project tools/long/SaveDamage -- [KEY ...]
// Damages the saved game of somebody who owns everything, in every way that it can be damaged, and opens and drives it each time. Nothing but the
// damaged value may be lost. With keys it tries the values that begin so.
using System.Globalization;
using Hairpin.SaveDamage;

const int CutStep = 100;

// Halves of one record: what the second says of the first would be wrong without it.
(string, string)[] together =
[
    ("InventoryChestQueue", "InventoryManipulationQueue"), ("LastPlayedEventKey", "EventsPlayed"), ("SecondsOfDoubleStamina", "Quorvel-Stopwatch"),
];

string[] unloaded = ["CurrentDistance", "MaxDistance", "Quorvel-Stopwatch", "tutorialIdCounter"];

string?[] damages = ["x", "", "NaN", "-Infinity", "-500", "1e300", "{\"$type\":\"Nothing\"}", null];

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
var faults = 0;
List<string> seen = [];

// Each thread keeps a game of its own, so there mustn't be ever more of them.
var threads = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
foreach (var on in Owner.Days.Keys)
{

    // As the game itself keeps it, once it has put its records in order.
    var values = Visit.To(Owner.During(on), on).Saved;
    var sound = Visit.To(values, on);
    Report($"{on}, undamaged", sound.Faults);
    List<string> keys = [.. values.Keys.Where(IsAskedFor).Except(seen).Where(key => !Owner.IsOfAnotherRun(key, on)).Order(StringComparer.Ordinal)];
    seen.AddRange(keys);
    Parallel.ForEach(keys, threads, key =>
    {
        foreach (var damage in damages) TryValue(key, damage);
        foreach (var place in RecordDamage.AllIn(values[key]))
        {
            foreach (var nonsense in RecordDamage.Nonsense) TryPlace(key, place, nonsense);
        }
        Console.Error.Write('.');
    });

    void TryValue(string key, string? damage)
    {
        var damaged = new Dictionary<string, string>(values);
        if (damage is null) damaged.Remove(key);
        else damaged[key] = damage;
        var found = Visit.To(damaged, on);
        var name = $"{key} = {damage ?? "nothing at all"}";
        Report(name, found.Faults);
        if (found.Saved.Count == 0) return;
        string[] lost =
        [
            .. from other in sound.Saved.Keys
               where other != key && !IsExpected(key, other) && values.ContainsKey(other)
               let now = found.Saved.GetValueOrDefault(other)
               where now != sound.Saved[other]
               select sound.Saved[other].Length < 40 ? $"{other} ({sound.Saved[other]}, now {now})" : other,
        ];
        if (lost.Length > 0) Report(name, [$"also changed {string.Join(", ", lost)}"]);
        if (found.Saved.ContainsKey(key + Preferences.BackupSuffix) != (found.Loss == SaveLoss.Values)) Report(name, ["was lost without a word"]);
    }

    void TryPlace(string key, RecordDamage place, string nonsense)
    {
        var found = Visit.To(new Dictionary<string, string>(values) { [key] = place.With(nonsense) }, on);
        Report($"{key}, {place.Path} = {nonsense}", [.. found.Faults, .. Losses(place, key, found).Select(piece => $"has also lost {piece}")]);
    }

    List<string> Losses(RecordDamage place, string key, Visit found)
    {
        // A cargo of which nobody knows where it should go is none.
        if ((key, place.Path) == ("CurrentRoadQuest", "endDistance")) return [];
        return sound.Saved.TryGetValue(key, out var whole) && found.Saved.Count > 0 ? place.FindLoss(whole, found.Saved.GetValueOrDefault(key)) : [];
    }
}

if (args.Length == 0) Cut();
Console.WriteLine($"\n{seen.Count} values, {faults} faults.");
return faults == 0 ? 0 : 1;

bool IsAskedFor(string key) => args.Length == 0 || args.Any(start => key.StartsWith(start, StringComparison.Ordinal));

// A task of an event that is suddenly done pays its gold. An event that has lost its tasks gets others, which are counted from nothing.
// A car that has lost its cargo stands a little higher, and another lesson may be due.
bool IsExpected(string key, string other) =>
    together.Contains((key, other)) || (key == "CurrentRoadQuest" && unloaded.Contains(other))
    || (other == "HardCurrency" && key.StartsWith("QuestEventProgressData.", StringComparison.Ordinal))
    || (other == "QuestEventProgressData" && key.StartsWith($"{EventTypes.Challenge}_", StringComparison.Ordinal));

void Report(string name, List<string> found)
{
    Interlocked.Add(ref faults, found.Count);
    foreach (var fault in found) Console.WriteLine($"\n{name}: {fault}");
}

// The file ends anywhere, with and without a copy beside it.
void Cut()
{
    var (on, date) = Owner.Days.First();
    var folder = NewFolder();
    Owner.Leave(Owner.During(on), folder);
    var whole = File.ReadAllBytes(Path.Combine(folder, "preferences.db"));
    var sound = Visit.To(folder, date);
    Parallel.For(0, whole.Length / CutStep + 1, threads, cut =>
    {
        foreach (var hasCopy in (bool[])[false, true])
        {
            var length = cut * CutStep;
            var cutFolder = NewFolder();
            File.WriteAllBytes(Path.Combine(cutFolder, "preferences.db"), whole[..length]);
            if (hasCopy) File.WriteAllBytes(Path.Combine(cutFolder, "preferences.db.copy"), whole);
            var found = Visit.To(cutFolder, date);
            var name = $"cut after {length} of {whole.Length} bytes, {(hasCopy ? "with" : "without")} a copy";
            Report(name, found.Faults);
            if (found.Loss != (hasCopy ? SaveLoss.SinceCopy : SaveLoss.Everything)) Report(name, [$"the player is told {found.Loss}"]);
            if (hasCopy && sound.Saved.Any(entry => found.Saved.GetValueOrDefault(entry.Key) != entry.Value))
                Report(name, ["the copy isn't what was saved"]);
        }
    });
}

static string NewFolder() => Directory.CreateTempSubdirectory("hairpin-").FullName;
