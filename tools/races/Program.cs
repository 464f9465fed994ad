using System.Collections.Concurrent;
using System.Globalization;
using Hairpin.Races;

// dotnet run --project tools/races -- [CAR ...]
// Drives every race of the sheet, or those of some cars, with too little power, just enough, and plenty.

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
var cars = args.Select(int.Parse).ToList();
List<RaceFunnelData> rows = [.. GameSheets.Data.RaceFunnelDatas.Where(row => cars.Count == 0 || cars.Contains(row.CarId))];
var races = new ConcurrentBag<RaceRecord>();
var choices = from row in rows from steps in (int[])[0, 1, 2] select (row, steps);
Parallel.ForEach(Partitioner.Create(choices, EnumerablePartitionerOptions.NoBuffering), choice =>
    races.Add(SimulatedRace.Run(choice.row, choice.steps, seed: choice.row.CarId * 10 + choice.row.RaceFunnelId)));

foreach (var race in races.OrderBy(race => race.Row.CarId).ThenBy(race => race.Row.RaceFunnelId).ThenBy(race => race.Spare))
    Console.WriteLine(FormattableString.Invariant(
        $"car {race.Row.CarId,2} race {race.Row.RaceFunnelId}  {race.Verdict,-11} {race.Spare,5:+0;-0;0} hp  {race.Winner,-8} {race.Seconds,4:0} s  lead {race.Lead,5:0} m"));
foreach (var verdict in races.GroupBy(race => race.Verdict))
    Console.WriteLine($"{verdict.Key}: {verdict.Count(race => race.Winner == FinisherKind.Player)} of {verdict.Count()} won");
