/*
 * Shows chosen cars on chosen road pieces, as the TOUR variable says, with one step for each
 * combination of car, piece and distance. For each car the road is laid out from the start to
 * learn where its pieces lie, then again at each spot to be shown.
 */
namespace Hairpin.Content;

static class TourStage
{
    [Stage("Tour")]
    static async Task Tour(Stage stage)
    {
        // Three lists parted by semicolons: cars, pieces, metres. "1,TokyoStreets:3;*;10,25" shows
        // level 1 and weekend car 3 on every piece, at 10 and 25 metres.
        var spec = (Environment.GetEnvironmentVariable("TOUR") ?? "1;RP_02;25").Split(';');
        var (mountain, _) = await MountainStages.Open(stage);
        var cars = stage.Get<ICarModificationProvider>();
        foreach (var who in spec[0].Split(','))
        {
            EventTypes? land = null;
            int level;
            if (who.Contains(':')) { land = Enum.Parse<EventTypes>(who.Split(':')[0]); level = int.Parse(who.Split(':')[1]); }
            else level = int.Parse(who);
            if (land is { } type)
            {
                OtherRoadStages.Begin(type);
                stage.Set("CurrentEventCarId", level);
                stage.Set("CurrentLevelID", level);
            }
            else
            {
                stage.Set("CurrentLevelID", level);
                // Four levels to a mountain: 1 to 4 give 0, and 5 gives 1.
                stage.Set("CurrentMountain", (level - 1) / 4);
            }
            stage.Get<IHillDistanceParameters>().Current.Value = 0;
            mountain.CreateNewMountain();
            // Where a piece occurs more than once, the level picks which: level 5 asks for index
            // 2, but gets index 1 if there are only two.
            var all = mountain.RoadSetInfos.GroupBy(info => info.AddressableKey).Select(group => (Key: group.Key, Start: group.Skip(Math.Min(group.Count() - 1, level % 3)).First().CumulativeStart)).ToList();
            foreach (var (key, start) in all.Where(piece => spec[1] == "*" || spec[1].Split(',').Contains(piece.Key)))
            {
                foreach (var metres in spec[2].Split(','))
                {
                    stage.Get<IHillDistanceParameters>().Current.Value = start + int.Parse(metres);
                    mountain.CreateNewMountain();
                    mountain.InitializeRollScreenEnvironmentFromCurrentLevel();
                    var row = stage.Get<ILevelDatabaseProvider>().GetLevelDataByID(level)!;
                    cars.CompleteTunings(row);
                    var car = ShowCar.Show(stage, mountain, level);
                    car.SetWear(rust: 0, dirt: 0.1f);
                    if (Atmosphere.Current.IsNight) car.SwitchLightsOn();
                    // The name leaves out the colon, as in TokyoStreets3-RP_013-17. TOURSEC sets
                    // the seconds, 0.6 if absent.
                    await stage.Step($"{who.Replace(":", "")}-{key}-{metres}", seconds: double.Parse(Environment.GetEnvironmentVariable("TOURSEC") ?? "0.6"));
                    // Gone before the next spot, so that one car stands on the road at a time.
                    car.SceneObject.Destroy();
                }
            }
        }
        await stage.Step("end", seconds: 0);
    }
}
