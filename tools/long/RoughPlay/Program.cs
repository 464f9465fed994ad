using System.Globalization;
using Hairpin.RoughPlay;

// dotnet run --project tools/long/RoughPlay -- [SEED [--cars=N] [--calm=SECONDS] [--one-sitting]]
// With a seed it makes that one journey. Without, it makes one with restarts and one without, and writes docs/rough-play.md.

const string ResultHeading = "## The last run";

// The whole road, and the mountain that comes after the last.
var cars = LevelDatabaseSO.CarsOnTheRoad + LevelDatabaseSO.CarsPerMountain;
int seed = 1, calmSeconds = Diary.UsualCalmSeconds;
var isOneSitting = false;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
foreach (var word in args)
{
    var isUnderstood = word.Split('=') switch
    {
        ["--one-sitting"] => isOneSitting = true,
        ["--cars", var count] => int.TryParse(count, out cars) && cars > 0,
        ["--calm", var seconds] => int.TryParse(seconds, out calmSeconds) && calmSeconds > 0,
        _ => int.TryParse(word, out seed),
    };
    if (isUnderstood) continue;
    Console.Error.WriteLine($"\"{word}\" is neither a seed, nor --cars=N, --calm=SECONDS or --one-sitting.");
    return 2;
}

// One after the other: the memory is the whole process's.
List<Diary> diaries = args.Length > 0 ? [Travel(seed, isOneSitting)] : [Travel(1, isOneSitting: false), Travel(2, isOneSitting: true)];

// The last journey may have ended in any language.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var report = string.Join('\n', diaries.Select(Report.Of));
Console.WriteLine(report);
if (args.Length == 0)
{
    var page = Path.Combine(Path.GetDirectoryName(ContentFiles.Folder)!, "docs", "rough-play.md");
    File.WriteAllText(page, $"{File.ReadAllText(page).Split(ResultHeading)[0]}{ResultHeading}\n\n{report}");
}
return diaries.TrueForAll(diary => diary.Faults.Count == 0) ? 0 : 1;

Diary Travel(int seed, bool isOneSitting)
{
    var diary = new Diary(seed, isOneSitting) { CalmSeconds = calmSeconds, Progress = Console.Error };
    Journey.Make(diary, cars);
    Census.CheckFlat(diary);
    return diary;
}
