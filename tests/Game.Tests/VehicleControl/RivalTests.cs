namespace Hairpin.Game.Tests;

public sealed class RivalTests
{
    /// <summary>Four-wheel drive tires it twice as fast, unless its profile takes that back.</summary>
    [Theory]
    [InlineData(0, false, 10)]
    [InlineData(0, true, 5)]
    [InlineData(150, true, 10)]
    public void A_rival_drives_until_it_is_tired_and_brakes_until_it_has_rested(float relief, bool struggles, double seconds)
    {
        using var road = new RivalOnRoad(new() { stamina = 10, awdBlockerDecreasePercent = relief }, difficulty: struggles ? 100 : 0);
        road.Rival.StartEngine();
        road.Game.Run(seconds - 0.6);
        Assert.Equal((struggles, false), (road.Rival.UsesFourWheelDrive, road.Rival.IsReleasingStamina));
        road.Game.Run(1.2);
        Assert.True(road.Rival.IsReleasingStamina);
        Assert.True(road.Rival.GetInputs() is { throttleInput: < 0.05f, brakeInput: > 0.9f });
        road.Game.Run(DVK_OpponentInputProvider.StaminaReloadDeceleration);
        Assert.False(road.Rival.IsReleasingStamina);
    }

    [Fact]
    public void A_pause_takes_nothing_from_a_rival_and_gives_it_nothing()
    {
        using var road = new RivalOnRoad(OpponentBehaviorProfileDefaults.CreateHard(), difficulty: 0);
        road.Game.Run(1);
        Assert.Equal(0, road.Rival.GetInputs().throttleInput);
        road.Rival.StartEngine();
        road.Game.Run(4);
        var tired = road.Rival.StaminaNormalized;
        road.Rival.SetEnabled(false);
        road.Game.Run(4);
        Assert.Equal(0, road.Rival.GetInputs().throttleInput);
        road.Rival.StartEngine();
        Assert.Equal(tired, road.Rival.StaminaNormalized);
    }

    /// <summary>The distance is measured like the player's, also where a slope makes the lane longer than the road.</summary>
    [Fact]
    public void The_race_is_told_where_the_rival_is()
    {
        using var road = new RivalOnRoad(OpponentBehaviorProfileDefaults.CreateNormal(), difficulty: 0, x: 135);
        road.Rival.StartEngine();
        road.Game.Get<IHillDistanceParameters>().Current.Value = 120;
        road.Game.Run(0.5);
        Assert.Equal(135, road.Distance.Value, 1.5);
        Assert.Equal(road.Distance.Value - 120, road.Gap.Value, 0.01);
        Assert.InRange(road.Guide.Transform.Position.X, 136, 150);
    }

    sealed class RivalOnRoad : IDisposable
    {
        readonly TestRoad _road;

        public RivalOnRoad(OpponentBehaviorProfileSO profile, float difficulty, float x = 20)
        {
            _road = TestRoad.OfRace(["RRP_Start", "RRP_023", "RRP_Base"], difficulty);
            _road.GoTo(x);
            OpponentSplineTrackHelper.TryGetWorldPositionAtCumulative(_road.Mountain, x, out var place, out var forward);
            var car = DVK.SpawnDVK(CarTemplates.Rival(CarType.PS_002), place, Rotation.Look(forward), registerAsPlayerVehicle: false,
                isControllable: true, isEngineRunning: true, carModification: null);
            Guide = Scene.Active.Add(new SceneObject("Guide")).Add(new SplineFollower());
            Rival = Scene.Active.Add(new SceneObject("Rival's inputs")).Add(new DVK_OpponentInputProvider { StruggleMaxSpeedKmh = 1000 });
            Rival.Initialize(car, _road.Mountain, profile, Game.Get<IHillDistanceParameters>(), Distance, Gap, rivalSpeed: null,
                finishLineDistance: 200, Guide, CarPresets.FrontDrive, disableStamina: false);
            var inputs = Rival.SceneObject.Add(new DVK_InputAggregator());
            inputs.Initialize(car);
            inputs.AddProvider(Rival);
        }

        public GameHost Game => _road.Game;
        public DVK_OpponentInputProvider Rival { get; }
        public SplineFollower Guide { get; }
        public GenericParameter<float> Distance { get; } = new FloatParameter();
        public GenericParameter<float> Gap { get; } = new FloatParameter();

        public void Dispose() => _road.Dispose();
    }
}
