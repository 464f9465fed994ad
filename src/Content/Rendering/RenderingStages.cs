/*
 * Stages that show cars and particles on the first mountain, with a few checks between the
 * pictures. They start with OpenRoad, which returns only when there is road at the camera's
 * distance, so that things can be placed by that distance afterwards. The night and the render
 * quality are global state, held in EventManager and RenderQuality, and a stage that changes them
 * puts them back before it ends.
 */
using static Hairpin.Content.SampleParticles;

namespace Hairpin.Content;

/// <summary>What the renderer can do, shown on the first mountain.</summary>
static class RenderingStages
{
    [Stage("FirstCar")]
    static async Task FirstCar(Stage stage)
    {
        var (mountain, _) = await OpenRoad(stage);
        var car = ShowCar.Show(stage, mountain, level: 2);
        car.SetWear(rust: 0, dirt: 0);
        await stage.Step("A car on the road", seconds: 4);
        var camera = Camera.Current!;
        var centre = car.Body.Bounds.Center;
        // Measured on the canvas from its middle. A point behind a camera can project near the
        // middle too, which is why the check also asks IsInFront.
        var offMiddle = Vector2.Distance(camera.WorldToCanvasPoint(centre), Canvas.Size / 2);
        stage.Check(camera.IsInFront(centre) && offMiddle < 300, "the car stands near the middle of the picture");

        // The second camera is a child of the car, so it keeps its place behind it while the car
        // rolls. It is aimed only after it was added, because the target is a point in the world
        // and the camera's own place there depends on the car.
        var closeUp = car.SceneObject.Add(new SceneObject("Close-up") { Position = new(3.3f, 2.2f, -5.6f), Components = { new Camera() } });
        closeUp.Transform.LookAt(car.Body.Bounds.Center);
        car.SceneObject.Add(Sticker(car.Body));
        await stage.Step("From behind, with a sticker", seconds: 3);
        car.SetWear(rust: 1, dirt: 0);
        await stage.Step("Rusty", seconds: 3);
        car.SetWear(rust: 0, dirt: 1);
        await stage.Step("Dirty", seconds: 3);

        // The lamps have no switch to turn them off again, so the night comes last, after the
        // close-up is gone and the wear is back at zero.
        closeUp.Destroy();
        car.SetWear(rust: 0, dirt: 0);
        car.SwitchLightsOn();
        SetNight(mountain, isNight: true);
        await stage.Step("By night", seconds: 3);
        SetNight(mountain, isNight: false);
    }

    /// <summary>The busiest picture that the game has: this is what the benchmark draws.</summary>
    [Stage("TwoCars")]
    static async Task TwoCars(Stage stage)
    {
        var (mountain, camera) = await OpenRoad(stage);
        var rusty = ShowCar.Show(stage, mountain, level: 2);
        var clean = ShowCar.Show(stage, mountain, level: 6);
        // X is metres ahead and Y metres to the right: the rusty car is level with the followed
        // place and 1.1 to the right, the clean one 2.2 ahead and 1.2 to the left. That keeps them
        // 2.3 apart sideways.
        rusty.Offset = new(0, 1.1f);
        clean.Offset = new(2.2f, -1.2f);
        rusty.SetWear(rust: 1, dirt: 0.5f);
        clean.SetWear(rust: 0, dirt: 0);
        // A child of the rusty car, so the dust's source travels with it. It is tilted 60 degrees
        // further about X than the systems in Particles, which stand at -90.
        rusty.SceneObject.Add(new SceneObject("Dust") { Position = new(0.7f, 0.1f, -1.3f), Angles = new(-150, 0, 0) }.With(Dust()));
        camera.Speed = 10;
        await stage.Step("Up the mountain", seconds: 5);
    }

    [Stage("Particles")]
    static async Task Particles(Stage stage)
    {
        var (mountain, camera) = await OpenRoad(stage);
        // OpenRoad has waited for road at this distance, and the "!" relies on that.
        var middle = RoadPoint.At(camera.Distance)!.Value.Position;
        ParticleSystem[] systems = [Dust(), Gravel(), Sparks(), Flame(), Stars()];
        Vector3[] places = [new(0.2f, 0, 2), new(2, 0.3f, 0.5f), new(-1.6f, 0, -0.6f), new(0.6f, 0.1f, -1.8f), new(-0.5f, 0.8f, -3.6f)];
        // Zip pairs by position and stops at the shorter list, so a new system needs its place at
        // the same index.
        foreach (var (system, place) in systems.Zip(places))
            stage.Show(new("Particles") { Position = middle + place, Angles = new(-90, 0, 0), Components = { system } });

        await stage.Step("Dust, gravel, sparks, flame and stars", seconds: 4);
        stage.Check(systems.All(system => system.ParticleCount > 0), "all of them throw particles");
        SetNight(mountain, isNight: true);
        await stage.Step("By night only sparks, flame and stars shine", seconds: 3);
        SetNight(mountain, isNight: false);
        // "with" makes a changed copy, so the kept value can be put back as it was.
        var quality = RenderQuality.Current;
        RenderQuality.Current = quality with { DepthTexture = true };
        await stage.Step("Thinner where they meet the ground", seconds: 4);
        RenderQuality.Current = quality;
        // Stop ends the supply, but particles already thrown live on. The wait of 2.5 seconds has
        // to outlast the longest life: Dust sets 1.3, while Gravel and Stars keep the default.
        systems.ForEach(system => system.Stop());
        await stage.Step("Stopped", seconds: 2.5);
        stage.Check(systems.All(system => system.ParticleCount == 0), "the last ones have ended");
        // Emit throws a burst from systems that are still stopped; Play afterwards starts the
        // steady supply again.
        systems.ForEach(system => system.Emit(40));
        await stage.Step("A burst");
        systems.ForEach(system => system.Play());
    }

    /// <summary>
    /// Sets the hill distance before it waits, then polls until the mountain has a spline where the
    /// camera is. A caller that skips this may get null from RoadPoint.At.
    /// </summary>
    internal static async Task<(MountainManager Mountain, FreeCamera Camera)> OpenRoad(Stage stage)
    {
        var (mountain, camera) = await MountainStages.Open(stage);
        stage.Get<IHillDistanceParameters>().Current.Value = 20;
        await Wait.Until(() => mountain.GetSplineForDistance(camera.Distance) is not null);
        return (mountain, camera);
    }

    /// <summary>
    /// The apply call takes no argument for the night, so the flag has to be set before it.
    /// </summary>
    static void SetNight(MountainManager mountain, bool isNight)
    {
        EventManager.IsRollScreenNight = isNight;
        mountain.ApplyRollScreenEnvironmentToAllInstances();
    }

    /// <summary>
    /// The decal is bound to the given renderer and sits at the car's side, at x 0.8. The turn of
    /// -90 about Y lays its own Z across the car, so the 0.5 in its size is measured in that
    /// direction.
    /// </summary>
    static SceneObject Sticker(MeshRenderer target)
    {
        var material = new Material("Sticker");
        material.SetTexture(Material.BaseMap, Texture.Read("icons/power.png"));
        var decal = new Decal { Target = target, Material = material, Size = new(0.45f, 0.45f, 0.5f) };
        return new("Sticker") { Position = new(0.8f, 0.62f, 0), Angles = new(0, -90, 0), Components = { decal } };
    }
}
