// dotnet run --project tools/long/SaveDamage -- [SAVE.sql]
// Damages a real saved game in every way that it can be damaged, and opens and drives it each time. Nothing but the damaged value may be
// lost. Without a name it takes the one of tests/Saves with the newest car, which has met the most features.
using System.Globalization;
using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;

const int CutStep = 100;

// Halves of one record: what the second says of the first would be wrong without it. And without the clock's offset it is another day.
(string, string)[] together =
[
    ("InventoryChestQueue", "InventoryManipulationQueue"), ("LastPlayedEventKey", "EventsPlayed"),
    ("Quillon_TestDifference", "LastLogoutTimestampKey"), ("Quillon_TestDifference", "LastPlayedEventKey"),
];

string?[] damages = ["x", "", "NaN", "-Infinity", "-500", "1e300", "{\"$type\":\"Nothing\"}", null];

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
var names = args.Length > 0 ? args : Directory.GetFiles(Path.Combine(ContentFiles.Folder, "..", "tests", "Saves"), "*.sql");
var script = names.Select(File.ReadAllText).MaxBy(text => int.Parse(Regex.Match(text, @"'ReachedMaxLevelID','(\d+)'").Groups[1].Value))!;
var faults = new List<string>();
var whole = Store();
var sound = Play("", whole, null, out _);

// Each thread keeps a game of its own, so there mustn't be ever more of them.
var threads = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
Parallel.ForEach(sound.Keys.Order(StringComparer.Ordinal), threads, key =>
{
    foreach (var damage in damages)
    {
        var name = $"{key} = {damage ?? "nothing at all"}";
        var found = Play(name, Store((key, damage)), null, out var loss);
        if (found.Count == 0) continue;
        string[] lost =
        [
            .. sound.Keys.Where(other => other != key && !IsExpected(key, other) && script.Contains($"'{other}'", StringComparison.Ordinal)
                && found.GetValueOrDefault(other) != sound[other]),
        ];
        if (lost.Length > 0) Report(name, $"also changed {string.Join(", ", lost)}");
        if (found.ContainsKey(key + Preferences.BackupSuffix) != (loss == SaveLoss.Values)) Report(name, "was lost without a word");
    }
    Console.Error.Write('.');
});

Parallel.For(0, whole.Length / CutStep + 1, threads, cut =>
{
    var length = cut * CutStep;
    foreach (var copy in new[] { null, whole })
    {
        var name = $"cut after {length} of {whole.Length} bytes, {(copy is null ? "without" : "with")} a copy";
        var found = Play(name, whole[..length], copy, out var loss);
        if (loss != (copy is null ? SaveLoss.Everything : SaveLoss.SinceCopy)) Report(name, $"the player is told {loss}");
        if (copy is not null && found.Count > 0 && sound.Any(entry => found.GetValueOrDefault(entry.Key) != entry.Value))
            Report(name, "the copy isn't what was saved");
    }
});

Console.WriteLine($"\n{sound.Count} values in {damages.Length} forms, {whole.Length / CutStep + 1} cuts, {faults.Count} faults.");
return faults.Count == 0 ? 0 : 1;

// A task of an event that is suddenly done pays its gold.
bool IsExpected(string key, string other) =>
    together.Contains((key, other)) || (other == "HardCurrency" && key.StartsWith("QuestEventProgressData.", StringComparison.Ordinal));

void Report(string name, string fault)
{
    lock (faults) faults.Add(name);
    Console.WriteLine($"\n{name}: {fault}");
}

// The saved game as a file; one value can be replaced, or taken out.
byte[] Store((string Key, string? Value)? damaged = null)
{
    var path = Path.GetTempFileName();
    using (var store = new SqliteConnection($"Data Source={path};Pooling=false"))
    {
        store.Open();
        using var command = new SqliteCommand(script, store);
        command.ExecuteNonQuery();
        if (damaged is var (key, value))
        {
            command.CommandText = $"{(value is null ? "DELETE FROM preferences" : "UPDATE preferences SET value = $value")} WHERE key = $key";
            command.Parameters.AddWithValue("$key", key);
            command.Parameters.AddWithValue("$value", value ?? "");
            command.ExecuteNonQuery();
        }
    }
    var bytes = File.ReadAllBytes(path);
    File.Delete(path);
    return bytes;
}

// Starts the game and drives for a moment. Gives what was saved when it had started.
Dictionary<string, string> Play(string name, byte[] store, byte[]? copy, out SaveLoss loss)
{
    var folder = Directory.CreateTempSubdirectory("hairpin-").FullName;
    File.WriteAllBytes(Path.Combine(folder, "preferences.db"), store);
    if (copy is not null) File.WriteAllBytes(Path.Combine(folder, "preferences.db.copy"), copy);
    loss = SaveLoss.None;
    try
    {
        using var game = GameHost.Start(folder: folder, date: new(2027, 6, 1));
        loss = Preferences.Loss;
        var saved = Preferences.Keys.ToDictionary(key => key, key => Preferences.GetString(key));

        // He may have left before a wall.
        (EventManager.IsForcedPowerActive, EventManager.ForcedPower) = (true, 40);
        var (start, money) = (Distance(game), EventManager.GetSoftCurrency());
        game.Finger.Down();
        if (!game.RunUntil(() => Distance(game) > start + 0.5f && HasEarned(money), limitSeconds: 10))
            Report(name, FormattableString.Invariant($"the car stays at {Distance(game)} m with {EventManager.GetSoftCurrency()}"));
        if (game.Log.Errors.FirstOrDefault(error => !error.StartsWith("[Preferences]", StringComparison.Ordinal)) is { } error)
            Report(name, error);
        return saved;
    }
    catch (Exception error)
    {
        Report(name, error.ToString());
        return [];
    }
    finally
    {
        Directory.Delete(folder, recursive: true);
    }
}

// A fortune is too large for the income to show.
static bool HasEarned(double before) => EventManager.GetSoftCurrency() is var now && (now > before || now == before + 1);

static float Distance(GameHost game) => game.Get<GenericParameter<float>>("CurrentDistance").Value;
