using System.Collections.Concurrent;
using System.Globalization;
using Hairpin.Races;

// dotnet run --project tools/races -- [CAR ...]
// Drives every race of the sheet, or those of some cars, with too little power, with just enough and with plenty.
// Ends with 1 unless a race that the button calls easy is won nine times out of ten, and a hard one lost as often.

const double Sure = 0.9;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
HashSet<int> cars = [.. args.Select(int.Parse)];
var choices = from row in GameSheets.Data.RaceFunnelDatas
              where cars.Count == 0 || cars.Contains(row.CarId)
              from steps in (int[])[0, 1, 2]
              select (row, steps);
var races = new ConcurrentBag<RaceRecord>();
Parallel.ForEach(Partitioner.Create(choices, EnumerablePartitionerOptions.NoBuffering), choice =>
    races.Add(SimulatedRace.Run(choice.row, choice.steps, seed: choice.row.CarId * 10 + choice.row.RaceFunnelId)));

foreach (var (row, verdict, spare, winner, seconds, lead) in races
    .OrderBy(race => race.Row.CarId).ThenBy(race => race.Row.RaceFunnelId).ThenBy(race => race.Spare))
{
    Console.WriteLine($"car {row.CarId,2} race {row.RaceFunnelId}  {verdict,-11} {spare,5:+0;-0;0} hp  "
        + $"{winner,-8} {seconds,4:0} s  lead {lead,5:0} m");
}

foreach (var verdict in races.GroupBy(race => race.Verdict))
    Console.WriteLine($"{verdict.Key}: {verdict.Count(IsWon)} of {verdict.Count()} won");
return ShareWon("easy") >= Sure && ShareWon("hard") <= 1 - Sure ? 0 : 1;

static bool IsWon(RaceRecord race) => race.Winner == FinisherKind.Player;

double ShareWon(string verdict) => races.Where(race => race.Verdict == verdict).Average(race => IsWon(race) ? 1.0 : 0);
