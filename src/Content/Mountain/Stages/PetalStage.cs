/*
 * Hangs a cloud of petals on a car and drives it through two trigger zones, one at 15 that starts
 * the fall and one at 60 that ends it. The particle count is checked before, between and behind
 * them, so the steps must follow the car's way along X.
 */
namespace Hairpin.Content;

/// <summary>A car that takes a cloud of petals along, past trees whose crowns glow.</summary>
static class PetalStage
{
    [Stage("Petals")]
    static async Task Petals(Stage stage)
    {
        Atmosphere.Current = Environments.SceneryOf(RollScreenEnvironmentType.Sakura, isNight: false).Lighting.Atmosphere;
        var track = TestTrack.Open(stage);
        track.Set(CarType.PS_007, TestLane.Flat, power: 5);
        track.Car.SetSpeedLimit(30);
        track.Driver.Holds = true;

        var cloud = CherryGrove.Petals();
        cloud.Transform.LocalPosition = new(0, 3, 4);
        // As a child of the car the cloud, with its trigger, travels into the zones.
        track.Car.SceneObject.Add(cloud);
        var petals = cloud.Require<ParticleSystem>();
        stage.Show(CherryGrove.Zone(15, SakuraProps.FxOnTag));
        stage.Show(CherryGrove.Zone(60, SakuraProps.FxOffTag));
        // Four trees, at 20, 30, 40 and 50, all between the two zones.
        for (var x = 20; x < 60; x += 10) stage.Show(CherryGrove.Tree("cherry_a", new(x, 0, 7)));

        await stage.Step("before the trees", 0.5);
        stage.Check(petals.ParticleCount == 0, "no petal falls");
        // 35 lies well inside the stretch; a car that does not get there in 20 seconds fails the
        // check.
        stage.Check(await Wait.Until(() => track.Car.Transform.Position.X > 35, limitSeconds: 20), "the car comes to the trees");
        await stage.Step("under the trees", 1);
        stage.Check(petals.ParticleCount > 50, "petals fall round it");
        stage.Check(await Wait.Until(() => track.Car.Transform.Position.X > 70, limitSeconds: 20), "it has passed them");
        // A petal lives 3 seconds, so after 4 those shed before the second zone are gone.
        await stage.Step("behind them", 4);
        stage.Check(petals.ParticleCount == 0, "the last one has fallen");
        track.IsFree = true;
    }
}
