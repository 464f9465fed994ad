namespace Hairpin.Game.Tests;

public class EffectTests
{
    [Theory]
    [InlineData(4.5f, false)]
    [InlineData(12, true)]
    public void Only_a_hard_hit_throws_sparks_and_shakes_the_camera(float speed, bool isHard)
    {
        using var rig = new CarOnLane();
        Scene.Active.Add(new SceneObject("Wall") { Position = new(3, 1, 0) }.With(new BoxCollider { Size = new(1, 4, 10) }));
        DVK_SceneManager.Instance.RegisterPlayer(rig.Car);
        var (told, sparked) = (false, false);
        DVK_CarControllerV4.OnDVKPlayerCollision += (_, _) => told = true;
        rig.Car.Crashed += _ => sparked |= rig.Car.GetInChildren<CollisionSparks>()!.GetInChildren<ParticleSystem>()!.ParticleCount > 0;
        (rig.Driver.Holds, rig.Car.Rigid.Velocity) = (null, Vector3.UnitX * speed);
        rig.Game.Run(1);

        Assert.True(rig.Driver.Position.X < 1);
        Assert.Equal((isHard, isHard), (told, sparked));
    }

    [Fact]
    public void Lifting_off_at_high_revolutions_pops_for_half_a_second()
    {
        using var rig = new CarOnLane();
        var exhaust = rig.Car.GetInChildren<DVK_Exhaust>()!;
        rig.Car.OverrideRPM(5250);
        rig.Hold(0.2);
        Assert.False(exhaust.IsFlaming);

        rig.Driver.Holds = false;
        rig.Game.Run(0.4);
        Assert.True(exhaust.IsFlaming);
        rig.Game.Run(0.2);
        Assert.False(exhaust.IsFlaming);
    }
}
