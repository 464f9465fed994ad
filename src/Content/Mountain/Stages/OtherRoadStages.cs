namespace Hairpin.Content;

/// <summary>The roads of other modes, without a driver.</summary>
static class OtherRoadStages
{
    /// <summary>Whose car, on which piece, how far into it.</summary>
    static readonly (EventTypes Event, int Car, string Key, float Metres)[] WeekendViews =
    [
        (EventTypes.TokyoStreets, 1, "RP_013", 17), (EventTypes.TokyoStreets, 3, "RP_018", 21),
        (EventTypes.AmericanCountryside, 1, "RP_013", 17), (EventTypes.AmericanCountryside, 3, "RP_06", 24),
        (EventTypes.GermanAutobahn, 2, "RP_09", 20), (EventTypes.DubaiDeserts, 2, "RP_03", 17),
    ];

    /// <summary>The mountains of the weekend events: the last two columns of docs/pictures/environments.jpg, and two that share their looks.</summary>
    [Stage("Weekends")]
    static async Task Weekends(Stage stage)
    {
        var (mountain, _) = await MountainStages.Open(stage);
        var cars = stage.Get<ICarModificationProvider>();
        foreach (var (type, car, key, metres) in WeekendViews)
        {
            Begin(type);
            stage.Set("CurrentEventCarId", car);
            stage.Set("CurrentLevelID", car);
            mountain.CreateNewMountain();
            var hill = mountain.RoadSetInfos.First(info => info.AddressableKey == key);
            stage.Get<IHillDistanceParameters>().Current.Value = hill.CumulativeStart + metres;
            mountain.CreateNewMountain();
            mountain.InitializeRollScreenEnvironmentFromCurrentLevel();

            var row = stage.Get<ILevelDatabaseProvider>().GetLevelDataByID(car)!;
            cars.CompleteTunings(row);
            var shown = ShowCar.Show(stage, mountain, car);
            shown.SetWear(rust: 0, dirt: 0.1f);
            if (Atmosphere.Current.IsNight) shown.SwitchLightsOn();
            await stage.Step($"{type}, car {car}", seconds: 3);
            if (type != WeekendViews[^1].Event) shown.SceneObject.Destroy();
        }
    }

    /// <summary>Makes today the day of a weekend event, and the player one who is on its mountain.</summary>
    public static void Begin(EventTypes type)
    {
        EventManager.Place.Road = Road.Main;
        EventsPage.HoldToday(type);
        EventManager.Place.Road = Road.Weekend;
        EventManager.WeekendEventAmerica = type == EventTypes.AmericanCountryside;
    }

    /// <summary>A race road with its two lanes.</summary>
    [Stage("OtherRoads")]
    static async Task OtherRoads(Stage stage)
    {
        var (mountain, camera) = await MountainStages.Open(stage);
        EventManager.Place.Road = Road.Race;
        stage.Set("CurrentMountain", 0);
        stage.Get<IHillDistanceParameters>().Current.Value = 70;
        mountain.CreateNewMountain();
        await stage.Step("a race", seconds: 3);
        stage.Check(mountain.GetOpponentSplineForDistance(camera.Distance) is not null, "the rival has a lane");
    }
}
