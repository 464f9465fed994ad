namespace Hairpin.Game;

/// <summary>Lets one feel the verge that a car is steered to: no fence is there to hit, for the lane ends before.</summary>
public sealed class VergeKnock : Component
{
    /// <summary>Metres left to the lane's end at which it knocks, and after which it may knock again.</summary>
    const float Touches = 0.2f, HasLeft = 0.7f;

    const float SlowestKmh = 15;

    /// <summary>Between the lightest bump and the heaviest.</summary>
    const float Strength = 0.35f;

    bool _isThere;

    public required GuideCubeCarrier Guide { get; init; }

    protected override void PhysicsStep()
    {
        if (DVK_GameInputProvider.CarOnRoad is not { isGrounded: true } car || RoadPoint.At(car.Rigid.Position.X) is not { } road) return;

        Guide.GetCurrentRoadWidthLimits(out var min, out var max);
        var offset = car.Rigid.Position.Z - road.Position.Z;
        var room = MathF.Min(offset - min, max - offset);
        if (room > HasLeft) _isThere = false;
        if (_isThere || room > Touches || car.speed < SlowestKmh) return;

        _isThere = true;
        foreach (var wheel in car.AllWheelColliders) wheel.Knock(Strength);
    }
}
