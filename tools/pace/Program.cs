using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using Hairpin.Pace;

// dotnet run --project tools/pace -- [MOUNTAIN ...] [ignoring|ordinary|milking|patient|average|hasty ...] [--keys=A|B] [--jobs=N]
//     [--without=Races,Cards...] [--luck=N]
// dotnet run --project tools/pace -- weekends   drives the mountains of the weekend events.
// Without a choice the first three play the whole road, and the tables go into docs/pace.md.
// dotnet run --project tools/pace -- ladder     tells when a new player meets each feature, and writes docs/ladder.md; with "ladder killed"
// the game is killed at every step of every lesson.

const string TablesHeading = "## Measured";
const int Mountains = LevelDatabaseSO.CarsOnTheRoad / LevelDatabaseSO.CarsPerMountain;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
if (args is ["weekends"])
{
    Parallel.ForEach(Temper.Drivers, temper => Console.WriteLine(string.Join('\n', Weekend.Drives(temper))));
    return 0;
}

if (args is ["ladder", .. var options])
{
    // Each lesson's beginning is kept as a saved game, to be looked at in the window.
    var saves = Path.Combine(Path.GetDirectoryName(ContentFiles.Folder)!, "artifacts", "ladder");
    Ladder.LessonBegan += (lesson, folder) =>
    {
        var kept = Directory.CreateDirectory(Path.Combine(saves, $"{lesson}")).FullName;
        foreach (var file in (string[])["preferences.db", "preferences.db-wal"])
        {
            if (File.Exists(Path.Combine(folder, file))) File.Copy(Path.Combine(folder, file), Path.Combine(kept, file), overwrite: true);
        }
    };
    var table = new StringBuilder("| minute | feature | car | mountain | metres |\n|---|---|---|---|---|\n");
    foreach (var rung in Ladder.Climb(hours: 16, isKilled: options is ["killed"]))
    {
        var row = $"| {rung.Minute:0} | {rung.What} | {rung.Car} | {rung.Mountain} | {rung.Metre:0} |";
        Console.WriteLine(row);
        table.AppendLine(row);
    }
    var ladderPage = Path.Combine(Path.GetDirectoryName(ContentFiles.Folder)!, "docs", "ladder.md");
    if (options is []) File.WriteAllText(ladderPage, $"{File.ReadAllText(ladderPage).Split(TablesHeading)[0]}{TablesHeading}\n\n{table}");
    return 0;
}

List<int> mountains = [];
List<Temper> tempers = [];
var jobs = Environment.ProcessorCount;
var keys = KeyTuningVariant.Def;
var without = Pastimes.None;
var luck = 1;
foreach (var word in args)
{
    if (int.TryParse(word, out var number) && number is >= 1 and <= Mountains)
    {
        mountains.Add(number);
    }
    else if (Temper.All.Concat(Temper.Drivers).FirstOrDefault(temper => temper.Name == word) is { } temper)
    {
        tempers.Add(temper);
    }
    else if (word is "--keys=A" or "--keys=B")
    {
        keys = Enum.Parse<KeyTuningVariant>(word[^1..]);
    }
    else if (word.Split('=') is ["--luck", var dice] && int.TryParse(dice, out luck))
    {
        // Another seed: other chests, offers and whims.
    }
    else if (word.Split('=') is ["--without", var names] && Enum.TryParse(names, out without))
    {
        // So one sees what a feature is worth.
    }
    else if (word.Split('=') is not ["--jobs", var count] || !int.TryParse(count, out jobs) || jobs < 1)
    {
        Console.Error.WriteLine(
            $"\"{word}\" is neither a mountain from 1 to {Mountains}, nor a player, "
            + "nor --keys=A, --keys=B, --jobs=N, --luck=N or --without=PASTIMES.");
        return 2;
    }
}

// What a player has won on one mountain helps him on the next: so each climbs them all in one go, unless mountains were chosen.
var climbs = from mountain in mountains.Count > 0 ? mountains : [1]
             from temper in tempers.Count > 0 ? tempers : Temper.All
             select (mountain, temper: temper with { Pastimes = temper.Pastimes & ~without });
var cars = mountains.Count > 0 ? LevelDatabaseSO.CarsPerMountain : LevelDatabaseSO.CarsOnTheRoad;
var records = new ConcurrentBag<CarRecord>();
Parallel.ForEach(Partitioner.Create(climbs, EnumerablePartitionerOptions.NoBuffering), new() { MaxDegreeOfParallelism = jobs }, climb =>
{
    foreach (var car in Climb.Of(climb.mountain, climb.temper, cars, keys, luck))
    {
        records.Add(car);
        var end = car.Arrived ? "" : $", {car.Diary[^1].What}";
        Console.Error.WriteLine($"{climb.temper.Name}, car {car.Level}: {car.Seconds / 60:0.0} minutes{end}");
    }
});

List<Temper> players = [.. Temper.All, .. Temper.Drivers];
var report = new Report([.. records.OrderBy(car => car.Level).ThenBy(car => players.IndexOf(car.Temper))]);
var root = Path.GetDirectoryName(ContentFiles.Folder)!;
var folder = Path.Combine(root, "artifacts", "pace", keys == KeyTuningVariant.Def ? "" : $"keys-{keys}");
report.WriteFiles(folder);
Console.WriteLine(report.Tables());
Console.WriteLine($"Every purchase, milestone, stand and wall is in {Path.GetRelativePath(root, Path.Combine(folder, "diary.csv"))}.");
if (mountains.Count + tempers.Count == 0 && (keys, without, luck) == (KeyTuningVariant.Def, Pastimes.None, 1))
{
    var page = Path.Combine(root, "docs", "pace.md");
    File.WriteAllText(page, $"{File.ReadAllText(page).Split(TablesHeading)[0]}{TablesHeading}\n\n{report.Tables()}");
}
return report.Misses.Count == 0 ? 0 : 1;
