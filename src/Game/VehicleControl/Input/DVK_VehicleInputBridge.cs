namespace Hairpin.Game;

/// <summary>Points the player's input and steering at each car that becomes the player's.</summary>
public sealed class DVK_VehicleInputBridge : Component
{
    const string LookAtName = "LookAtTarget";

    public required DVK_InputAggregator Aggregator { get; init; }
    public required DVK_SteeringInputProvider Steering { get; init; }

    /// <summary>Where the steering measures from, on a car that doesn't mark such a point itself.</summary>
    public Vector3 LookAtTargetOffset { get; init; } = new(0, 0, 2);

    public DVK_CarControllerV4? CurrentVehicle { get; private set; }

    public void SetupProvidersForVehicle(DVK_CarControllerV4 vehicle)
    {
        CurrentVehicle = vehicle;
        var lookAt = vehicle.SceneObject.FindDeep(LookAtName)
            ?? vehicle.SceneObject.Add(new SceneObject(LookAtName) { Position = LookAtTargetOffset });
        Aggregator.SetupForVehicle(vehicle);
        Steering.LookAtTransform = lookAt.Transform;
    }

    protected override void Listen(Wires wires) => wires.On(ref DVK_SceneManager.OnVehicleChanged, TakePlayerVehicle);

    void TakePlayerVehicle()
    {
        if (DVK_SceneManager.ActivePlayerVehicle is { } vehicle) SetupProvidersForVehicle(vehicle);
    }
}
