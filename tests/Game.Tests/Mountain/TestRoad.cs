namespace Hairpin.Game.Tests;

/// <summary>A bare game with the mountain in it and no car. Tests move the distance themselves.</summary>
sealed class TestRoad : IDisposable
{
    TestRoad(Action<GameHost> prepare, Action<Container>? rebind = null)
    {
        Game = GameHost.Bare(rebind: rebind);
        EventManager.LoadParameterAssets!();
        prepare(Game);
        Mountain = Scene.Active.Add(MountainBindings.Mountain()).Require<MountainManager>();
        Game.Frame();
    }

    public GameHost Game { get; }
    public MountainManager Mountain { get; }
    public int[] Spawned => [.. Mountain.SpawnedRoadSets.Select(spawned => spawned.InfoIndex)];

    /// <summary>One of the game's own mountains.</summary>
    public static TestRoad OfMountain(int counter) => new(game => game.Get<GenericParameter<int>>("CurrentMountain").Value = counter);

    /// <summary>A mountain of its own: each hill is its keys with commas between them.</summary>
    public static TestRoad Of(params string[] hills) => Of(Rows(hills));

    public static TestRoad Of(string hill, Action<Container> rebind) => new(game => Load(game, Rows(hill), []), rebind);

    public static TestRoad Of(IEnumerable<HillRoadSet> rows, params RoadRewards[] rewards) => new(game => Load(game, rows, rewards));

    /// <summary>A race road of one hill, equally hard everywhere.</summary>
    public static TestRoad OfRace(string[] keys, float difficulty) => new(game =>
    {
        EventManager.Place.Road = Road.Race;
        game.Get<AllMountainsSO>().LoadFromRawData(game.Get<CrestwayData>() with
        {
            RaceHillRoadSets = [.. Rows(string.Join(',', keys))],
            RaceDifficultyNodes = [new() { Mountain = 1, Difficulty = difficulty }],
        });
    });

    public void GoTo(float distance)
    {
        Game.Get<IHillDistanceParameters>().Current.Value = distance;
        Game.Frame();
    }

    public void Dispose() => Game.Dispose();

    static IEnumerable<HillRoadSet> Rows(params string[] hills) =>
        from hill in hills.Index()
        from key in hill.Item.Split(',')
        select new HillRoadSet { Mountain = 1, Segment = hill.Index + 1, RoadSet = key };

    static void Load(GameHost game, IEnumerable<HillRoadSet> rows, RoadRewards[] rewards) =>
        game.Get<AllMountainsSO>().LoadFromRawData(game.Get<CrestwayData>() with { HillRoadSets = [.. rows], RoadRewards = rewards });
}
