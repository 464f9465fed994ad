namespace Hairpin.Game;

/// <summary>Camber: leans the tops of the wheels towards the car. Only what is seen leans; the physics stays upright.</summary>
public sealed class RotationValueCustomizationHandler : CustomizationHandlerBase
{
    const float RevealSeconds = 0.8f;

    float _degrees;

    public required IReadOnlyList<WheelLook> Wheels { get; init; }

    float Camber => (Item as SingleValueCustomizationItem)?.Value ?? 0;

    public override void Reveal()
    {
        Lean(0);
        Tween.Value(0, Camber, RevealSeconds, Lean).SetEase(Ease.OutBack).SetTarget(this);
    }

    protected override void Rebuild() => Lean(Camber);

    // The pivots spin, and a lean that was set only once would wobble with them.
    protected override void LateFrame()
    {
        if (_degrees != 0) Lean(_degrees);
    }

    void Lean(float degrees)
    {
        _degrees = degrees;
        for (var i = 0; i < Wheels.Count; i++)
        {
            var (look, track, _) = Wheels[i];
            var up = look.Parent!.InverseTransformDirection(Transform.Up);
            var ahead = Vector3.Cross(Vector3.UnitX, up).Normalized();
            look.LocalRotation = Quaternion.CreateFromAxisAngle(ahead, MathF.Sign(track) * degrees * Maths.Deg2Rad);
        }
    }
}
