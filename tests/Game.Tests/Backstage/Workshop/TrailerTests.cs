namespace Hairpin.Game.Tests;

public class TrailerTests
{
    [Fact]
    public void A_trailer_that_was_authored_on_a_car_is_coupled_at_once_rests_after_it_was_let_go_and_outlives_its_car()
    {
        using var rig = new CarOnLane();
        var (legs, com) = (new SceneObject("Legs"), new SceneObject("COM"));
        var lamp = new DVK_Light { lightType = DVK_Light.LightType.BrakeLight };
        var joint = new ConfigurableJoint { ConnectedBody = rig.Car.Rigid, Anchor = new(0, 0, 2) };
        (joint.MotionX, joint.MotionY, joint.MotionZ) = (JointMotion.Locked, JointMotion.Locked, JointMotion.Locked);
        var trailer = new DVK_TruckTrailer { COM = com.Transform, legs = legs, trailerWheels = [] };
        Scene.Active.Add(new SceneObject("Trailer") { Position = new(-5, 0.5f, 0), Angles = new(0, 90, 0) }
            .With(new Rigidbody { Mass = 200 }, new BoxCollider { Size = new(1, 0.4f, 2) }, joint, trailer));
        trailer.SceneObject.Add(legs);
        trailer.SceneObject.Add(com);
        trailer.SceneObject.Add(new SceneObject("Lamp").With(new Light(), lamp));
        rig.Game.Run(0.5);
        Assert.Same(trailer, rig.Car.attachedTrailer);
        Assert.True(lamp.LightSource.IsRunning && !legs.Active);

        // The key is for the car that the player drives.
        rig.Car.externalController = true;
        DVK_InputManager.OnTrailerDetach!();
        Assert.Same(trailer, rig.Car.attachedTrailer);
        rig.Car.externalController = false;
        DVK_InputManager.OnTrailerDetach!();
        trailer.AttachTrailer(rig.Car);
        rig.Game.Run(0.1);
        Assert.Null(rig.Car.attachedTrailer);
        Assert.True(!lamp.LightSource.IsRunning && legs.Active);

        rig.Game.Run(1);
        trailer.AttachTrailer(rig.Car);
        Assert.Same(trailer, rig.Car.attachedTrailer);
        rig.Car.SceneObject.Destroy();
        rig.Game.Run(0.5);
        Assert.True(trailer.carController is null && joint.ConnectedBody is null && legs.Active);
    }
}
