using static System.FormattableString;

namespace Hairpin.Content;

/// <summary>The rival alone on a race road, with nobody to race against.</summary>
static class RivalStage
{
    const float TopOfTheWall = 150;
    const float FurthestWander = 4.5f;

    /// <summary>It waits for its start, rests when it is tired, and fights its way up the wall on all four wheels.</summary>
    [Stage("Rival")]
    static async Task Rival(Stage stage)
    {
        var (mountain, camera) = await MountainStages.Open(stage);
        LayRoad(stage, mountain, [(70, 4), (90, 15), (150, 4)], "RRP_Start", "RRP_023", "RRP_Base", "RRP_015");
        var rival = RivalRig.Build(stage, mountain, OpponentBehaviorProfileDefaults.CreateNormal(), startDistance: 12);
        camera.Aside = rival.Car.Transform.Position - RoadPoint.At(rival.Car.Transform.Position.X)!.Value.Position;
        await stage.Step("It waits", seconds: 2);
        stage.Check(rival.Car.speed < 1, "the rival stands");

        rival.Start();
        await stage.Step("It tires", seconds: 0);
        stage.Check(await Wait.Until(() => rival.Input.IsReleasingStamina, limitSeconds: 12), "the rival has to rest");
        await stage.Step("It fights the wall", seconds: 0);
        stage.Check(await Wait.Until(() => rival.Input.UsesFourWheelDrive, limitSeconds: 30), "all four wheels pull");
        stage.Check(await Wait.Until(() => rival.Input.CurrentOpponentDistance > TopOfTheWall, limitSeconds: 120), "the wall is climbed");
        var astray = rival.FurthestAstray;
        stage.Check(astray < FurthestWander, Invariant($"the rival keeps to its lane, not {astray:0.0} m beside it"));
        rival.Stop();
    }

    /// <summary>Puts a race road there, with difficulties at so many metres.</summary>
    public static void LayRoad(Stage stage, MountainManager mountain, (float Metres, float Difficulty)[] hardness, params string[] pieces)
    {
        EventManager.Place.Road = Road.Race;
        stage.Get<AllMountainsSO>().LoadFromRawData(GameSheets.Data with
        {
            RaceHillRoadSets = [.. pieces.Select(piece => new HillRoadSet { Mountain = 1, Segment = 1, RoadSet = piece })],
            RaceDifficultyNodes =
                [.. hardness.Select(node => new DifficultyNodeRow { Mountain = 1, WorldX = node.Metres, Difficulty = node.Difficulty })],
        });
        stage.Get<IHillDistanceParameters>().Current.Value = 0;
        mountain.CreateNewMountain();
    }
}
