using static Hairpin.Game.DVK_CarControllerV4;

namespace Hairpin.Game;

// How the wheel's tyre grips: the shape of its curves comes from the car's set-up, their stiffness from the ground.
public sealed partial class DVK_WheelCollider
{
    /// <summary>The curves as the set-up gave them, which drifting tyres come back to.</summary>
    WheelFrictionCurve _forwardFriction, _sidewaysFriction;

    /// <summary>A curve bent into another shape; its stiffness stays.</summary>
    public static WheelFrictionCurve SetFrictionCurves(
        WheelFrictionCurve curve, float extremumSlip, float extremumValue, float asymptoteSlip, float asymptoteValue) =>
        new(extremumSlip, extremumValue, asymptoteSlip, asymptoteValue, curve.Stiffness);

    /// <summary>The column in x and the row in z that a place in the world has on a painted ground.</summary>
    public static Vector3 ConvertToSplatMapCoordinate(Terrain terrain, Vector3 position)
    {
        var (way, map) = (position - terrain.Transform.Position, terrain.Alphamap);
        return new(way.X / terrain.Size.X * map.GetLength(1), 0, way.Z / terrain.Size.Y * map.GetLength(0));
    }

    /// <summary>Takes the shape of both friction curves from the car's preset, or else from the style that the settings select.</summary>
    public void UpdateWheelFrictions()
    {
        var (forward, sideways) = (WheelCollider.ForwardFriction, WheelCollider.SidewaysFriction);
        if (CarController.behaviorType is { } own)
        {
            forward = SetFrictionCurves(
                forward, own.forwardExtremumSlip, own.forwardExtremumValue, own.forwardAsymptoteSlip, own.forwardAsymptoteValue);
            sideways = SetFrictionCurves(
                sideways, own.sidewaysExtremumSlip, own.sidewaysExtremumValue, own.sidewaysAsymptoteSlip, own.sidewaysAsymptoteValue);
        }
        else if (!CarController.overrideBehavior && Settings.selectedBehaviorType is { } style)
        {
            forward = SetFrictionCurves(
                forward, style.forwardExtremumSlip, style.forwardExtremumValue, style.forwardAsymptoteSlip, style.forwardAsymptoteValue);
            sideways = SetFrictionCurves(sideways,
                style.sidewaysExtremumSlip, style.sidewaysExtremumValue, style.sidewaysAsymptoteSlip, style.sidewaysAsymptoteValue);
        }
        WheelCollider.ForwardFriction = _forwardFriction = forward;
        WheelCollider.SidewaysFriction = _sidewaysFriction = sideways;
    }

    void TakeGripFromGround()
    {
        var ground = Ground;
        var tyre = deflated ? deflatedStiffnessMultiplier : 1;
        var handbrake = canHandbrake && CarController.handbrakeInput > 0.75f ? 0.75f : 1;
        WheelCollider.ForwardFriction = WheelCollider.ForwardFriction with
        {
            Stiffness = ground.forwardStiffness * forwardGrip * tyre,
        };
        WheelCollider.SidewaysFriction = WheelCollider.SidewaysFriction with
        {
            Stiffness = ground.sidewaysStiffness * sidewaysGrip * tyre * handbrake * tractionHelpedSidewaysStiffness,
        };
        CarController.driftMode = CarController.GetBehaviorApplyExternalWheelFrictions();
        if (CarController.driftMode) Drift();
        WheelCollider.WheelDampingRate = ground.damp * (1 - CarController.throttleInput);
    }

    void Drift()
    {
        var sideways = MathF.Abs(wheelSlipAmountSideways);
        var slip = MathF.Min(sideways + MathF.Abs(wheelSlipAmountForward), 1);
        var forwardShare = (1 - 0.25f * slip) * (IsRear ? 1 : 1 - 0.55f * MathF.Min(sideways, 1));
        WheelCollider.ForwardFriction = Eased(WheelCollider.ForwardFriction, _forwardFriction, forwardShare);
        WheelCollider.SidewaysFriction = Eased(WheelCollider.SidewaysFriction, _sidewaysFriction, 1 - 0.35f * slip);

        if (!IsRear || CarController.wheelTypeChoise != WheelType.RWD || CarController.throttleInput < 0.8f || sideways < 0.3f) return;

        // Under power, the tail is helped further out.
        var body = CarController.Rigid;
        var push = Transform.Right * (Maths.Sign(Vector3.Dot(body.Velocity, Transform.Right)) * sideways * 600);
        body.AddForceAtPosition(push * 0.35f, Transform.Position);
        body.AddForce(push);
    }

    static WheelFrictionCurve Eased(WheelFrictionCurve current, WheelFrictionCurve original, float share) => current with
    {
        ExtremumValue = Maths.Lerp(current.ExtremumValue, original.ExtremumValue * share, Time.FixedDelta * 15),
        AsymptoteValue = Maths.Lerp(current.AsymptoteValue, original.AsymptoteValue * share, Time.FixedDelta * 15),
    };
}
