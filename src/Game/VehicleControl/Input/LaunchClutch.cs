namespace Hairpin.Game;

/// <summary>
/// Works the clutch as the player's car moves off. The automatic one waits for a quarter of a second of full throttle, while the brake
/// already lets go: a press would be answered late, and on a slope the car would first roll back.
/// </summary>
[Order(DVK_CarControllerV4.ExecutionOrder - 1)]
public sealed class LaunchClutch : Component
{
    /// <summary>The share of its way that the clutch goes in a second.</summary>
    const float Rate = 20;

    [Inject("CarThrottleInput")] GenericParameter<bool> _throttle = null!;

    float _clutch = 1;

    protected override void PhysicsStep()
    {
        var car = _throttle.Value ? DVK_GameInputProvider.CarOnRoad : null;
        if (car is not { currentGear: 0, direction: 1, cutGas: false, NGear: false, IsClutchWaiting: true })
        {
            _clutch = 1;
            return;
        }
        _clutch = Maths.Lerp(_clutch, Maths.Lerp(1, car.clutchInertia, car.throttleInput), Rate * Time.FixedDelta);
        car.clutchInput = MathF.Min(car.clutchInput, _clutch);
    }
}
