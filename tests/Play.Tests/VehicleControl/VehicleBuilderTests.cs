namespace Hairpin.Play.Tests;

public sealed class VehicleBuilderTests
{
    const string BrokenMessage = "The model has no wheels.";

    [Fact]
    public void A_car_that_cannot_be_built_is_tried_three_times_then_named_and_the_game_can_try_again()
    {
        var (attempts, isBroken) = (0, true);
        using var game = GameHost.Start(rebind: container => BreakTemplate(container, CarType.PS_001, () => isBroken && ++attempts > 0));
        Assert.Equal(3, attempts);
        Assert.Contains(InterfaceProbe.Texts(), text => text.Contains(BrokenMessage));
        Assert.Null(DVK_GameInputProvider.CurrentCarController);

        isBroken = false;
        game.Finger.Tap(game.Get<FailureNotice>().TryAgain.Name);
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle));
        game.Finger.Down();
        Assert.True(game.RunUntil(() => OnTheRoad.CarPosition.X > 5, 5));
    }

    [Fact]
    public void One_build_runs_at_a_time_and_a_cancelled_one_leaves_no_car()
    {
        using var game = GameHost.Start();
        var builder = game.Get<DVK_AsyncVehicleBuilder>();
        List<DVK_BuilderState> ends = [];
        builder.OnBuildCompleted += result => ends.Add(result.FinalState);
        using var patience = new CancellationTokenSource();

        var first = builder.BuildAsync(CarType.PS_002, patience.Token);
        Assert.Equal("Build already in progress", game.Finish(builder.BuildAsync(CarType.PS_003)).ErrorMessage);
        Assert.True(game.RunUntil(() => builder.ProgressReporter.Progress > 0.9f));
        patience.Cancel();
        Assert.Equal("Build operation was cancelled", game.Finish(first).ErrorMessage);
        Assert.Empty(Scene.FindAll<DVK_CarControllerV4>());

        List<float> progress = [];
        builder.ProgressReporter.OnProgressChanged += (share, _) => progress.Add(share);
        var rebuilt = game.Finish(builder.RebuildAsync());
        Assert.Equal("Vehicle_PS_003", OnTheRoad.Car.Name);
        Assert.Same(OnTheRoad.Car, rebuilt.SpawnedVehicle);
        Assert.Equal(progress.Order(), progress);
        Assert.Equal([DVK_BuilderState.Cancelled, DVK_BuilderState.Complete], ends);

        builder.ClearPlayerVehicleForRebuild();
        Assert.Equal(DVK_BuilderState.Idle, builder.CurrentState);
    }

    /// <summary>Makes building the car fail whenever <paramref name="fails"/> says so.</summary>
    internal static void BreakTemplate(Container container, CarType type, Func<bool> fails)
    {
        var (path, key) = PlayerCarKeysHolder.GetPlayerCarKeys(type);
        var broken = ObjectReference.Template(path, key, () => fails() ? throw new ReadableException(BrokenMessage) : CarTemplates.Player(type));
        var entries = container.Resolve<Assets>().Entries;
        container.Bind(new Assets(entries.Select(entry => entry.RuntimeKey == broken.RuntimeKey ? broken : entry)));
    }
}
