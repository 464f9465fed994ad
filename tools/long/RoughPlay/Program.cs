using System.Globalization;
using Hairpin.RoughPlay;

// dotnet run --project tools/long/RoughPlay -- [SEED [--cars=N] [--one-sitting]]
// With a seed it makes that one journey. Without, it makes one with restarts and one without, and writes docs/rough-play.md.

const string ResultHeading = "## The last run";

// The whole road, and the mountain that comes after the last.
int cars = LevelDatabaseSO.CarsOnTheRoad + LevelDatabaseSO.CarsPerMountain;
int? seed = null;
bool isOneSitting = false;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
foreach (var word in args)
{
    if (int.TryParse(word, out int number))
    {
        seed = number;
    }
    else if (word == "--one-sitting")
    {
        isOneSitting = true;
    }
    else if (word.Split('=') is not ["--cars", var count] || !int.TryParse(count, out cars) || cars < 1)
    {
        Console.Error.WriteLine($"\"{word}\" is neither a seed, nor --cars=N, nor --one-sitting.");
        return 2;
    }
}

// One after the other: the memory is the whole process's.
List<Diary> diaries = args.Length == 0 ? [Travel(1, isOneSitting: false), Travel(2, isOneSitting: true)] : [Travel(seed ?? 1, isOneSitting)];
var report = Report.Of(diaries);
Console.WriteLine(report);
if (args.Length == 0)
{
    var page = Path.Combine(Path.GetDirectoryName(ContentFiles.Folder)!, "docs", "rough-play.md");
    File.WriteAllText(page, $"{File.ReadAllText(page).Split(ResultHeading)[0]}{ResultHeading}\n\n{report}");
}
return diaries.TrueForAll(diary => diary.Faults.Count == 0) ? 0 : 1;

Diary Travel(int seed, bool isOneSitting)
{
    var diary = new Diary(seed, isOneSitting) { Progress = Console.Error };
    Journey.Make(diary, cars);
    Census.CheckFlat(diary);
    return diary;
}
