namespace Hairpin.Game;

/// <summary>What a wheel is turned about, seen from the car: its axle, the upright, or the way ahead.</summary>
public enum TransformAxisType { X, Y, Z }

/// <summary>Camber: leans the tops of the wheels towards the car. Only what is seen leans; the physics stays upright.</summary>
public sealed class RotationValueCustomizationHandler : CustomizationHandlerBase
{
    const float RevealSeconds = 0.8f;

    float _degrees;

    public required IReadOnlyList<WheelLook> Wheels { get; init; }

    public TransformAxisType AxisType { get; init; } = TransformAxisType.Z;

    float Camber => (Item as SingleValueCustomizationItem)?.Value ?? 0;

    public override void Reveal()
    {
        Lean(0);
        Tween.Value(0, Camber, RevealSeconds, Lean).SetEase(Ease.OutBack).SetTarget(this);
    }

    protected override bool Takes(CustomizationItemBase item) => item is SingleValueCustomizationItem;

    protected override void Refuse(CustomizationItemBase item) => CustomizationLogger.LogWarning("Item is not a SingleValueCustomizationItem.");

    protected override void Rebuild()
    {
        if (!Enum.IsDefined(AxisType))
        {
            CustomizationLogger.LogWarning($"Unsupported axis type: {AxisType}");
            return;
        }
        Lean(Camber);
        if (!CustomizationLogger.IsLoggingEnabled) return;
        foreach (var (look, _, _) in Wheels)
            CustomizationLogger.Log($"Applied rotation: {look.LocalEulerAngles} to {look.SceneObject.Name} on axis {AxisType}");
    }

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
            var axis = AxisType switch
            {
                TransformAxisType.X => Vector3.UnitX,
                TransformAxisType.Y => up.Normalized(),
                _ => Vector3.Cross(Vector3.UnitX, up).Normalized(),
            };
            look.LocalRotation = Quaternion.CreateFromAxisAngle(axis, MathF.Sign(track) * degrees * Maths.Deg2Rad);
        }
    }
}
