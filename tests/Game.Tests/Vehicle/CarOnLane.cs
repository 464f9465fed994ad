namespace Hairpin.Game.Tests;

/// <summary>A bare game with one car that stands at the start of a lane. Nothing may go wrong in it.</summary>
sealed class CarOnLane : IDisposable
{
    public CarOnLane(TestLane? lane = null, CarType type = CarType.PS_002, Action<Container>? rebind = null)
    {
        Game = GameHost.Bare(rebind: rebind);
        EventManager.LoadParameterAssets?.Invoke();
        Lane = lane ?? TestLane.Flat with { Length = 300 };
        Scene.Active.Add(Lane.Build());
        Driver = TestDriver.In(type, Lane);
    }

    public GameHost Game { get; }
    public TestLane Lane { get; }
    public TestDriver Driver { get; }
    public DVK_CarControllerV4 Car => Driver.CarController;
    public DVK_WheelCollider FrontLeft => Car.FrontLeftWheelCollider;
    public DVK_WheelCollider FrontRight => Car.FrontRightWheelCollider;

    public void Retune(Func<DVK_BehaviorType, DVK_BehaviorType> change)
    {
        var inputs = Car.inputs;
        Car.ApplyBehaviorType(change(Car.behaviorType!));
        Car.OverrideInputs(inputs);
    }

    public void Hold(double seconds)
    {
        Driver.Holds = true;
        Game.Run(seconds);
    }

    public void Dispose()
    {
        var errors = Game.Log.Errors;
        Game.Dispose();
        Assert.Empty(errors);
    }
}
