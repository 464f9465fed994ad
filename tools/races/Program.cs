using System.Collections.Concurrent;
using System.Globalization;
using Hairpin.Races;

// dotnet run --project tools/races -- [CAR ...]
// Drives every race of the sheet, or those of some cars: with just enough power by three hands, and by the good one also with too little
// and with plenty. Ends with 1 unless the good hand wins nine of ten races that the button calls easy and loses as many hard ones, and the
// lead changes in nine of ten that are run with just enough.

const double Sure = 0.9;
const float OneUpgrade = 5;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
HashSet<int> cars = [.. args.Select(int.Parse)];
var choices = from row in GameSheets.Data.RaceFunnelDatas
              where cars.Count == 0 || cars.Contains(row.CarId)
              from spare in (float[])[-OneUpgrade, 0, OneUpgrade]
              from hand in spare == 0 ? Hand.All : [Hand.Good]
              select (row, spare, hand);
if (!choices.Any())
{
    Console.Error.WriteLine($"These cars have no races: {string.Join(", ", cars)}.");
    return 1;
}
var races = new ConcurrentBag<RaceRecord>();
Parallel.ForEach(Partitioner.Create(choices, EnumerablePartitionerOptions.NoBuffering), choice =>
    races.Add(SimulatedRace.Run(choice.row, choice.spare, choice.hand, seed: choice.row.CarId * 10 + choice.row.RaceFunnelId)));

foreach (var race in races
    .OrderBy(race => race.Row.CarId).ThenBy(race => race.Row.RaceFunnelId).ThenBy(race => race.Spare).ThenBy(race => race.Hand.Name))
{
    Console.WriteLine($"car {race.Row.CarId,2} race {race.Row.RaceFunnelId}  {race.Verdict,-11}  {race.Hand.Name,-8}  "
        + $"{race.Winner,-8} {race.Seconds,4:0} s  lead {race.Lead,5:+0;-0} m  {race.LeadChanges,2} changes  open until {race.OpenUntil,4:0%}  "
        + $"last gap {race.LastGap,3:0} m  stands {race.LongestStand:0.0} s");
}

foreach (var group in races
    .GroupBy(race => (race.Spare, race.Verdict, Hand: race.Hand.Name)).OrderBy(group => group.Key.Spare).ThenBy(group => group.Key.Hand))
{
    Console.WriteLine($"{group.Key.Verdict,-11} {group.Key.Hand,-8}  won {group.Count(IsWon),2} of {group.Count()}  "
        + $"{Middle(race => race.Seconds):0} s  lead {Middle(race => race.Lead):+0;-0} m  {Middle(race => race.LeadChanges)} changes  "
        + $"open until {Middle(race => race.OpenUntil):0%}  last gap {Middle(race => race.LastGap):0} m");

    double Middle(Func<RaceRecord, double> value) => group.Select(value).Order().ElementAt(group.Count() / 2);
}

var isFair = ShareWon("easy") >= Sure && ShareWon("hard") <= 1 - Sure;
var isOpen = races.Where(race => race.Verdict == "challenging").Average(race => race.LeadChanges > 0 ? 1.0 : 0) >= Sure;
return isFair && isOpen ? 0 : 1;

static bool IsWon(RaceRecord race) => race.Winner == FinisherKind.Player;

double ShareWon(string verdict) => races.Where(race => race.Verdict == verdict).Average(race => IsWon(race) ? 1.0 : 0);
