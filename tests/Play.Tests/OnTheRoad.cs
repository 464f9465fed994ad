namespace Hairpin.Play.Tests;

/// <summary>Starts games somewhere on the road, and looks at the player's car.</summary>
static class OnTheRoad
{
    public static DVK_CarControllerV4 Car => DVK_GameInputProvider.CurrentCarController!;
    public static Vector3 CarPosition => Car.Rigid.Position;
    public static MountainManager Mountain => EventManager.MountainManager!;
    public static ClimbedMountain Climbed => Container.Current.Resolve<ClimbedMountain>();

    /// <summary>Metres from the road's middle to the driver's left.</summary>
    public static float LaneOffset => CarPosition.Z - RoadPoint.At(CarPosition.X)!.Value.Position.Z;

    /// <summary>Has the next car wait at the end of a hill, in place of the roll. It must be said at every start.</summary>
    public static void ParkNextCar(Container container) => container.Resolve<SDKConfiguration>().BaseConfigs["rollScreenAb"] = "ROLLSCREEN_DEF";

    /// <summary>Metres from its mountain's foot to the sign at which a feature opens.</summary>
    public static float SignOf(UnlockType feature) => GameSheets.Data.UnlockPoints.Single(row => row.UnlockType == feature).UnlockPoint;

    /// <summary>The game as a player finds it who quit with this level's car at a distance. The car never gets out of breath.</summary>
    public static GameHost Start(
        int level = 1,
        Func<float>? distance = null,
        Action<Container>? rebind = null,
        bool learns = false,
        bool rolls = true,
        DateTime? date = null)
    {
        var game = GameHost.Start(date: date, rebind: container =>
        {
            GameHost.BeginAt(level);
            if (!rolls) ParkNextCar(container);
            rebind?.Invoke(container);
        }, learns: learns);

        // He has long taken what his last car brought.
        if (game.Get<ILevelRewardsProvider>() is { IsRewardWaiting: true } rewards) rewards.RewardClaimed();
        if (distance is not null)
        {
            game.Get<IHillDistanceParameters>().Max.Value = distance();
            SaveSystem.SaveCommonParameterAssets();
            game.Frame();
            game = game.Kill(rebind: rolls ? null : ParkNextCar);
        }
        game.Parameter<bool>("FreezeStamina").Value = true;
        return game;
    }

    /// <summary>Lets nothing open by itself, until the next start.</summary>
    public static GameHost Undisturbed(this GameHost game)
    {
        Scene.Find<IdleSessionPopupOrchestrator>()!.IsEnabled = false;
        return game;
    }

    /// <summary>Where a point of the world appears on a tall page. A wide window shows the same road, and more on either side.</summary>
    public static Vector2 OnTallPage(this Camera camera, Vector3 world) =>
        (camera.WorldToCanvasPoint(world) - Canvas.Size / 2) * (Canvas.TallPage.Y / Canvas.Size.Y)
            / (Canvas.IsWide ? Camera.WideZoom : 1) + Canvas.TallPage / 2;

    /// <summary>Where the mountain's first piece of a kind begins.</summary>
    public static float StartOf(string piece) => Mountain.RoadSetInfos.First(info => info.AddressableKey == piece).CumulativeStart;

    /// <summary>Gives the car this much power above the hill's difficulty, wherever it is.</summary>
    public static void ForcePower(float power) => (EventManager.IsForcedPowerActive, EventManager.ForcedPower) = (true, power);

    public static GenericParameter<T> Parameter<T>(this GameHost game, string name) => game.Get<GenericParameter<T>>(name);

    /// <summary>Presses the button of the roll screen whenever it is there.</summary>
    public static bool SpinUntil(this GameHost game, Func<bool> condition, double limitSeconds = 40) => game.RunUntil(() =>
    {
        if (condition()) return true;
        if (InterfaceProbe.FindButton("Spin") is not null) game.Finger.Tap("Spin");
        return false;
    }, limitSeconds);

    /// <summary>Taps a key, and goes on for a while. The page is laid out for each frame, as for a picture.</summary>
    public static void Tap(this GameHost game, KeyFinger finger, FingerKeys keys, double seconds = 0.1)
    {
        for (var frame = 0; frame < seconds / game.FrameSeconds; frame++)
        {
            finger.Follow(frame < 2 ? keys : default);
            game.Frame();
            InterfaceProbe.Texts();
        }
    }

    public static void DriveTo(GameHost game, ScreenType popup)
    {
        game.Finger.Down();
        WaitFor(game, popup);
    }

    public static void WaitFor(GameHost game, ScreenType popup)
    {
        Assert.True(game.RunUntil(() => EventManager.RecentPopupScreen == popup, 60), $"{popup} doesn't open; the car is at {CarPosition}.");
        game.Finger.Up();
        game.Run(1);
    }

    public static void AssertDrives(GameHost game)
    {
        game.Finger.Up();
        game.Run(0.5);
        var start = CarPosition.X;
        game.Finger.Down();
        Assert.True(game.RunUntil(() => CarPosition.X > start + 3, 6), "The car doesn't answer the finger.");
        game.Finger.Up();
    }

    public static void AssertStandsOnTheRoad(float distance, float tolerance = 1)
    {
        Assert.Equal(distance, CarPosition.X, tolerance);
        var road = RoadPoint.At(CarPosition.X)!.Value;
        Assert.True(Vector3.Distance(CarPosition, road.Position) < 0.7f, $"The car is at {CarPosition}, the road at {road.Position}.");
        Assert.True(Maths.Angle(Car.Transform.Forward, road.Direction) < 15, "The car doesn't face uphill.");
        Assert.True(Car.speed < 1, $"The car moves at {Car.speed} km/h.");
    }
}
