using System.Text;

namespace Hairpin.RoughPlay;

/// <summary>Journeys side by side, as Markdown.</summary>
static class Report
{
    public static string Of(IReadOnlyList<Diary> diaries)
    {
        var page = new StringBuilder();
        void Row(string head, IEnumerable<string> cells) => page.Append($"| {head} | {string.Join(" | ", cells)} |\n");

        void Head(string corner, IReadOnlyList<string> columns)
        {
            Row(corner, columns);
            Row("---", columns.Select(_ => "---:"));
        }

        Head("", [.. diaries.Select(Title)]);
        Row("cars that arrived", diaries.Select(diary => $"{diary.CarsArrived}"));
        Row("hours of play", diaries.Select(diary => $"{diary.Seconds / 3600:0.0}"));
        foreach (var what in diaries.SelectMany(diary => diary.Counts.Keys).Distinct().Order())
            Row(what, diaries.Select(diary => $"{diary.Counts.GetValueOrDefault(what)}"));

        foreach (var diary in diaries)
        {
            var mountains = diary.Censuses.GroupBy(census => census.Mountain).ToList();
            page.Append('\n');
            Head($"{Title(diary)}: the most on mountain", [.. mountains.Select(mountain => $"{mountain.Key}")]);
            foreach (var (name, of) in Census.Measures) Row(name, mountains.Select(mountain => $"{mountain.Max(of):0}"));
        }

        List<string> faults = [.. diaries.SelectMany(diary => diary.Faults.Select(fault => $"- Seed {diary.Seed}. {fault}\n"))];
        return page.Append('\n').Append(faults.Count == 0 ? "No fault was found.\n" : string.Concat(faults)).ToString();
    }

    static string Title(Diary diary) => $"seed {diary.Seed}, {(diary.IsOneSitting ? "in one sitting" : "with restarts")}";
}
