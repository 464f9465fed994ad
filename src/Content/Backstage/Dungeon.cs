namespace Hairpin.Content;

/// <summary>
/// The dungeon: a short drive with distances of its own, which nothing in play leads to yet. Its stage shows how a mode with a car comes
/// and goes.
/// </summary>
static class Dungeon
{
    [Mode(GameMode.Dungeon, Home.Dungeon)]
    static Component Mode() => new DungeonBuilder();

    [Stage("Modes")]
    static async Task ThereAndBack(Stage stage)
    {
        await stage.StartGame();
        await Drive("on the road");
        var reached = stage.Get<IHillDistanceParameters>().MainMax.Value;

        ModeSwitcher.Instance!.BuildDungeon();
        await stage.Step("into the dungeon", 0);
        await Wait.Until(() => EventManager.RaceModeLoaded && EventManager.GameStarted);
        await Drive("in the dungeon");
        stage.Check(stage.Get<IHillDistanceParameters>().Max.Value > DungeonBuilder.StartDistance + 1, "the car drives there");

        ModeSwitcher.Instance!.ExitDungeon();
        await stage.Step("back to the road", 0);
        await Wait.Until(() => !EventManager.RaceModeLoaded && EventManager.GameStarted);
        await stage.Step("on the road again", 2);
        stage.Check(Math.Abs(stage.Get<IHillDistanceParameters>().MainMax.Value - reached) < 1, "the car stands where it was left");

        async Task Drive(string where)
        {
            Pointer.Move(new(540, 1000));
            Pointer.Press();
            await stage.Step($"driving {where}", 4);
            Pointer.Release();
            await stage.Step($"standing {where}", 2);
        }
    }
}

/// <summary>Builds a drive that begins near the foot of the road and leaves the main road's distance alone.</summary>
public sealed class DungeonBuilder : ModeBuilder
{
    public const float StartDistance = 10;

    [Inject] IHillDistanceParameters _hillDistance = null!;

    public override async Task TearDownAsync(CancellationToken token)
    {
        EventManager.Place.EndRace();
        await base.TearDownAsync(token);
    }

    protected override async Task BuildAsync()
    {
        EventManager.Place.Road = Road.Race;
        EventManager.LoadParameterAssets?.Invoke();
        _hillDistance.Current.Value = _hillDistance.Max.Value = StartDistance;
        EventManager.CreateNewMountain?.Invoke();
        EventManager.PreStartGame?.Invoke();
        await BuildDVKVehicleIfExists(0.75f, 0.95f);
        StartGame();
        await LoadingProgressRunner.EnsureBarRenderedFullAsync(Token);
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
    }
}
