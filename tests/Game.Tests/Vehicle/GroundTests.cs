/*
 * Puts a car on different ground and checks what the surface does to its wheels: areas that change
 * grip or spray, dirt thrown by driven wheels, and spikes that flatten a tyre. A test builds its
 * own CarOnLane, lets simulated time pass and then reads the wheel colliders and particle
 * controllers. NotedPuddle stands in the scene like another area but records which wheel enters
 * and leaves.
 */
namespace Hairpin.Game.Tests;

public class GroundTests
{
    [Fact]
    public void Planks_set_a_wheels_grip_until_it_leaves_them_and_a_puddle_only_its_spray()
    {
        using var rig = new CarOnLane();
        EventManager.GameStarted = true;
        Area(fromX: 0, new RoadSpecialWood());
        var puddle = new NotedPuddle();
        Area(fromX: 10, puddle);
        var ground = rig.FrontLeft.Get<DVK_GroundController>()!;
        rig.Driver.Power = 10;
        (float Grip, RoadSetType Spray) At(float x)
        {
            // The ground is felt through triggers, so the car is moved first and 0.2 s must pass
            // before grip and spray are read.
            rig.Lane.Place(rig.Car.Rigid, x);
            rig.Game.Run(0.2);
            return (rig.FrontLeft.WheelCollider.ForwardFriction.AsymptoteValue, ground.WheelParticle!.CurrentRoadType);
        }

        // The areas reach from x = 0 to 10 and from 10 to 20, so the three places lie on wood, in
        // the puddle and past both. The 1.4 in the puddle equals the 1.4 on plain ground, which
        // shows that water leaves the grip alone.
        Assert.Equal((0.5f, RoadSetType.WoodBlock), At(3));
        Assert.Equal((1.4f, RoadSetType.WaterBlock), At(13));
        Assert.Equal((1.4f, RoadSetType.Dirt), At(23));
        // Other wheels may leave notes too, so the list is narrowed to this one: it comes once and
        // goes once, in that order.
        Assert.Equal([true, false], puddle.Notes.Where(note => note.Wheel == ground).Select(note => note.IsOn));

        static void Area(float fromX, RoadSpecialArea area) => Scene.Active.Add(
            new SceneObject("Area") { Position = new(fromX + 5, 0, 0) }.With(new Trigger { Size = new(10, 0.1f, 10) }, area));
    }

    /// <summary>Notes which wheel comes and goes.</summary>
    sealed class NotedPuddle() : RoadSpecialArea(RoadSetType.WaterBlock)
    {
        public List<(DVK_GroundController Wheel, bool IsOn)> Notes { get; } = [];

        public override void ApplyEffect(DVK_GroundController wheel)
        {
            base.ApplyEffect(wheel);
            Notes.Add((wheel, true));
        }

        public override void RemoveEffect(DVK_GroundController wheel)
        {
            base.RemoveEffect(wheel);
            Notes.Add((wheel, false));
        }

        protected override void PlayParticle(WheelParticleController spray) => spray.PlayWaterParticle();
        protected override void StopParticle(WheelParticleController spray) => spray.StopWaterParticle();
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void Rear_wheels_throw_dirt_only_in_four_wheel_drive(bool fourWheelDrive, float rearShare)
    {
        using var rig = new CarOnLane();
        rig.Driver.FourWheelDrive = fourWheelDrive;
        rig.Hold(2);

        Assert.Equal(1, rig.FrontLeft.GetInChildren<WheelParticleController>()!.CurrentParticles!.Share);
        Assert.Equal(rearShare, rig.Car.RearLeftWheelCollider.GetInChildren<WheelParticleController>()!.CurrentParticles!.Share);
    }

    [Fact]
    public void Spikes_flatten_a_tyre_once_and_a_repair_restores_it_exactly()
    {
        var spikes = new GroundMaterialFrictions { groundMaterial = VehicleBindings.Gravel, deflate = true };
        // The spikes are the second surface, and on this lane the right wheels stand on the second
        // one.
        using var rig = new CarOnLane(TestLane.TwoSurfaces, rebind: container => container.Bind(new DVK_GroundMaterials(new(), spikes)));
        var radius = rig.FrontRight.WheelCollider.Radius;
        rig.Game.Run(1);
        // A full second on the spikes still leaves 0.8 of the radius and not 0.8 × 0.8 = 0.64, so
        // the tyre is flattened once and not again in later steps.
        Assert.Equal((radius, radius * 0.8f), (rig.FrontLeft.WheelCollider.Radius, rig.FrontRight.WheelCollider.Radius));

        rig.Car.Repair();
        Assert.Equal(radius, rig.FrontRight.WheelCollider.Radius);
    }
}
