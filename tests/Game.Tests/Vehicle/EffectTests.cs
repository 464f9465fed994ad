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

    /// <summary>What does no damage, such as loose things on the road, strikes no sparks either.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_body_that_scrapes_along_a_wall_throws_sparks_only_if_the_wall_can_damage_it(bool isHard)
    {
        using var rig = new CarOnLane();
        var wall = new SceneObject("Wall") { Position = new(60, 1, 1.3f) }.With(new BoxCollider { Size = new(200, 4, 1) });
        Scene.Active.Add(wall);
        rig.Car.damage.damageFilter = isHard ? Physics.AllLayers : ~(1 << wall.Layer);
        bool scraped = false, sparked = false;
        rig.Car.Rigid.CollisionStayed += collision => scraped |= collision.Collider.SceneObject == wall && collision.RelativeVelocity.Length() > 3;
        rig.Driver.Holds = null;
        for (var frame = 0; frame < 60; frame++)
        {
            rig.Car.Rigid.Velocity = new(12, 0, 1);
            rig.Game.Frame();
            sparked |= rig.Car.GetInChildren<CollisionSparks>()!.GetAllInChildren<ParticleSystem>().Exists(sparks => sparks.ParticleCount > 0);
        }

        Assert.Equal((true, isHard), (scraped, sparked));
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
