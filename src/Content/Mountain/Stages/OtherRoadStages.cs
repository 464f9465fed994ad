namespace Hairpin.Content;

/// <summary>The roads of other modes, which nothing in play leads to yet, on made-up sheets.</summary>
static class OtherRoadStages
{
    /// <summary>Both weekend events in their dressing, and a race road with its two lanes.</summary>
    [Stage("OtherRoads")]
    static async Task OtherRoads(Stage stage)
    {
        var (mountain, camera) = await MountainStages.Open(stage);
        stage.Get<AllMountainsSO>().LoadFromRawData(GameSheets.Data with
        {
            WeekendHillRoadSets =
            [
                .. Road(1, EventTypes.TokyoStreets, "RP_03", "RP_02 Events", "RP_04"),
                .. Road(2, EventTypes.AmericanCountryside, "RP_03", "RP_02 Events", "RP_04"),
            ],
            WeekendEventMountainMilestones =
                [.. new[] { EventTypes.TokyoStreets, EventTypes.AmericanCountryside }.Select(type => Milestone(type, metres: 75))],
            RaceHillRoadSets = [.. Road(1, EventTypes.None, "RRP_Start", "RRP_003", "RRP_Base")],
        });

        async Task Show(string name, int number)
        {
            stage.Set("CurrentMountain", number);
            stage.Get<IHillDistanceParameters>().Current.Value = 70;
            mountain.CreateNewMountain();
            await stage.Step(name, seconds: 3);
        }

        EventManager.WeekendEventLoaded = true;
        await Show("Tokyo", 0);
        EventManager.WeekendEventAmerica = true;
        await Show("America", 1);
        EventManager.WeekendEventLoaded = EventManager.WeekendEventAmerica = false;
        EventManager.RaceModeLoaded = true;
        await Show("a race", 0);
        stage.Check(mountain.GetOpponentSplineForDistance(camera.Distance) is not null, "the rival has a lane");
    }

    static IEnumerable<HillRoadSet> Road(int mountain, EventTypes type, params string[] pieces) =>
        pieces.Select(piece => new HillRoadSet { Mountain = mountain, Segment = 1, RoadSet = piece, EventTypes = type });

    static MountainMilestones Milestone(EventTypes type, double metres) =>
        new() { EventTypes = type, Mountain = 1, Distance = metres, Income = 250, BaseDifficulty = 50 };
}
