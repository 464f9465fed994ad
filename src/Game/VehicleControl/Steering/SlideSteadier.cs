namespace Hairpin.Game;

/// <summary>
/// Keeps the nose of a car that slides back down a wall pointing uphill. Steering alone can't when the player drags as well:
/// spinning front wheels have little grip to the side, and going backwards they are the tail that breaks away.
/// </summary>
public sealed class SlideSteadier : Component
{
    /// <summary>Metres a second backwards from which the help is whole.</summary>
    const float FullHelpSpeed = 0.5f;

    /// <summary>The share of its angle to the road that the car turns back in a second.</summary>
    const float TurnRate = 3;

    /// <summary>A car that is turned further than this is a case for the <see cref="CarRescue"/>.</summary>
    const float LostDegrees = 60;

    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;

    protected override void PhysicsStep()
    {
        if (_isReverse.Value || DVK_GameInputProvider.CarOnRoad is not { isGrounded: true, Rigid: { Velocity.X: < 0 } body }) return;
        if (RoadPoint.At(body.Position.X) is not { } road) return;

        var up = body.Rotation.Rotate(Vector3.UnitY);
        var astray = Maths.SignedAngle(body.Rotation.Rotate(Vector3.UnitZ), road.Direction, up);
        if (MathF.Abs(astray) > LostDegrees) return;

        var missingTurn = float.DegreesToRadians(astray) * TurnRate - Vector3.Dot(body.AngularVelocity, up);
        body.AngularVelocity += up * missingTurn * Maths.Clamp01(-body.Velocity.X / FullHelpSpeed);
    }
}
