namespace Hairpin.RoughPlay;

/// <summary>A journey's diary as Markdown.</summary>
static class Report
{
    public static string Of(Diary diary)
    {
        var mountains = diary.Censuses.GroupBy(census => census.Mountain).ToList();
        string[] lines =
        [
            $"### Seed {diary.Seed}, {(diary.IsOneSitting ? "in one sitting" : "with restarts")}",
            "",
            $"{diary.CarsArrived} cars arrived in {diary.Seconds / 3600:0.0} hours of play. Faults found: {diary.Faults.Count}.",
            "",
            .. diary.Faults.Select(fault => $"- {fault}"),
            $"- {diary.Mishaps.Values.Sum()} mishaps: {List(diary.Mishaps)}.",
            $"- On the way: {List(diary.Counts)}.",
            "",
            Row("the most on mountain", mountains.Select(mountain => $"{mountain.Key}")),
            Row("---", mountains.Select(_ => "---:")),
            .. Census.Measures.Select(measure => Row(measure.Name, mountains.Select(mountain => $"{mountain.Max(measure.Of):0}"))),
            "",
        ];
        return string.Join('\n', lines);
    }

    static string List(SortedDictionary<string, int> counts) => string.Join(", ", counts.Select(count => $"{count.Key} {count.Value}"));

    static string Row(string head, IEnumerable<string> cells) => $"| {head} | {string.Join(" | ", cells)} |";
}
