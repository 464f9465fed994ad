/*
 * Checks that the formula car replaces the player's car for a while and that the own car comes
 * back complete. The tests compare the meshes under the car object before, during and after the
 * swap, which Seen gathers anew at each call. They reach the swap by different ways: the timed
 * offer effect, the direct switch, and the bare activation and expiry events.
 */
using static Hairpin.Play.Tests.OnTheRoad;

namespace Hairpin.Play.Tests;

public sealed class FormulaCarTests
{
    /// <summary>
    /// The first level of each car type, so the theory runs once per body and not once per level.
    /// </summary>
    static readonly IReadOnlyList<LevelData> Bodies = [.. GameSheets.Data.LevelData.DistinctBy(level => level.CarType)];

    public static TheoryData<int> Levels => [.. Bodies.Select(level => level.LevelID)];

    static List<MeshRenderer> Seen => [.. MeshRenderer.All.Where(mesh => mesh.SceneObject.IsWithin(Car.SceneObject))];

    [Theory, MemberData(nameof(Levels))]
    public void It_takes_the_place_of_any_car_and_gives_it_back_with_its_cargo(int level)
    {
        using var game = Start(level).Undisturbed();
        // Dresses the car with cargo, special tyres and a decal, so that parts added at run time
        // must also vanish and return.
        Car.GetInChildren<RoadQuestCargo>()!.UpdateVisuals(RoadQuestType.Logs, drops: false);
        AttributesTriggerManager.OnAttributeTriggered!(new(StaticAttributeType.InstantGrip, Duration: 60));
        Car.GetInChildren<ProjectorCustomizationHandler>()!.DecalProjector.SceneObject.Active = true;
        game.Run(2);
        // Kept as a list of its own, because Seen read later would give the formula car's meshes.
        var own = Seen;
        Assert.Contains(own, mesh => mesh.Name == "Grip tyre");
        var voice = game.Parameter<VehicleSoundEngineType>("EngineType").Value;

        game.Get<OfferEffects>().Extend(OfferRewardedType.F1, 7);
        Assert.True(game.RunUntil(() => EventManager.FormulaActive, 1));
        game.Run(1);
        Assert.NotEmpty(Seen);
        // Not one of the car's own meshes may remain, and the assert before it ensures that the
        // car has not just disappeared.
        Assert.Empty(Seen.Intersect(own));
        Assert.Equal(VehicleSoundEngineType.V8_Formula, game.Parameter<VehicleSoundEngineType>("EngineType").Value);
        var before = CarPosition.X;
        game.Finger.Down();
        game.Run(5);
        game.Finger.Up();
        Assert.True(CarPosition.X > before + 2, $"It has only come from {before} m to {CarPosition.X} m.");

        // The effect was given 7 seconds. With 1 second of waiting, 5 of driving and these 3, at
        // least 9 have passed.
        game.Run(3);
        Assert.False(EventManager.FormulaActive);
        // Compares sorted names, not objects, so rebuilt parts are accepted but a missing or
        // doubled one is not.
        Assert.Equal(own.Select(mesh => mesh.Name).Order(), Seen.Select(mesh => mesh.Name).Order());
        // Catches parts that came back under a parent with the wrong scale.
        Assert.All(Seen, mesh => Assert.InRange(mesh.Transform.WorldScale.X, 0.2f, 3));
        Assert.Equal(voice, game.Parameter<VehicleSoundEngineType>("EngineType").Value);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void It_hops_for_an_upgrade_like_any_car()
    {
        using var game = Start();
        EventManager.EnableF1Car!();
        game.Run(2);
        var car = Car.GetInChildren<F1WheelsParent>()!;
        // The body's motion is looked up from the parent of the formula wheels, since it is not
        // part of the wheels' own object.
        var (wheel, body) = (car.Wheels[0].Hub, car.SceneObject.Parent!.GetInChildren<BodyMotion>()!.Transform);
        var before = (Wheel: wheel.Position.Y, Body: body.Position.Y);
        EventManager.OnUpgraded!();
        // Stops in mid-hop. Wheel and body are measured separately, so a body that leaps off its
        // wheels, or wheels left on the ground, would fail.
        game.Run(0.18);
        Assert.InRange(wheel.Position.Y - before.Wheel, 0.25f, 0.5f);
        Assert.InRange(body.Position.Y - before.Body, 0.25f, 0.5f);
    }

    [Fact]
    public void It_makes_room_for_the_car_that_was_won()
    {
        using var game = Start(2);
        ForcePower(40);
        EventManager.CompleteCurrentHill!();
        game.Run(2);
        // 45 seconds outlast the drive to the popup, so it is the change of cars and not the clock
        // that ends the effect.
        game.Get<OfferEffects>().Extend(OfferRewardedType.F1, 45);
        DriveTo(game, ScreenType.CarSwitchPopup);
        Assert.True(EventManager.FormulaActive);

        EventManager.OnCarSwitchNeeded!();
        game.Run(2);

        Assert.False(EventManager.FormulaActive);
        Assert.False(game.Get<F1CarActivityController>().IsSwapped);
        Assert.NotEmpty(Seen);
    }

    [Fact]
    public void An_effect_shorter_than_the_load_leaves_the_player_his_car()
    {
        using var game = Start(1);
        var own = Seen;
        // Activation and expiry follow each other without a frame between them, so the formula car
        // cannot have finished loading. The flag is set by hand before each event because
        // OfferEffects, which the other tests go through, is bypassed.
        EventManager.FormulaActive = true;
        EventManager.RewardedEffectActivated!(OfferRewardedType.F1);
        EventManager.FormulaActive = false;
        EventManager.RewardedOfferCounterExpired!(OfferRewardedType.F1);
        game.Run(2);
        Assert.Equal(own.Count, Seen.Count);
        Assert.False(game.Get<F1CarActivityController>().IsSwapped);
    }
}
