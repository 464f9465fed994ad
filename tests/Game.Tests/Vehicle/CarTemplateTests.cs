namespace Hairpin.Game.Tests;

public class CarTemplateTests
{
    [Theory, MemberData(nameof(ClimbTests.Cars), MemberType = typeof(ClimbTests))]
    public void Every_car_is_put_together_correctly_and_stands_as_it_was_modelled(CarType type)
    {
        using var game = GameHost.Bare();
        Scene.Active.Add((TestLane.Flat with { Length = 10 }).Build());
        var car = TestDriver.In(type, TestLane.Flat).CarController;
        var root = car.SceneObject;
        var display = Scene.Active.Add(CarTemplates.Display(type));
        TestLane.Flat.Place(display.Require<Rigidbody>(), z: 4);

        Assert.True(DVK_CheckUp.HaveCollider(root));
        Assert.Empty(DVK_CheckUp.GetTriggerMeshColliders(root));
        Assert.Empty(DVK_CheckUp.GetRigids(root));
        Assert.Empty(DVK_CheckUp.GetWheelColliders(root));
        Assert.Empty(DVK_CheckUp.IncorrectConfiguration(car));
        Assert.Equal((true, true, true, true), DVK_CheckUp.HaveWrongOverride(car));
        Assert.False(DVK_CheckUp.HaveWrongAxis(root, [DVK_GetBounds.GetBiggestMesh(root.Transform)!]));

        game.Run(2);
        Assert.Equal(0, root.Transform.Position.Y, 0.015f);
        Assert.Equal(0, display.Transform.Position.Y, 0.015f);
        Assert.All(car.AllWheelColliders, wheel => Assert.Equal(wheel.WheelCollider.Radius, wheel.wheelModel.Position.Y, 0.002f));
        Assert.Empty(game.Log.Errors);
    }
}
