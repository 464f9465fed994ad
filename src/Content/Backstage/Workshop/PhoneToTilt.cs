namespace Hairpin.Content;

/// <summary>
/// Stands in for the phone that a player would hold: the finger tilts it, and it stays as it was left. That frees the finger for the pedals.
/// </summary>
sealed class PhoneToTilt : Component, IDragHandler
{
    const float SteepestAngle = 30;

    /// <summary>Nearer to its middle it counts as level.</summary>
    const float Level = 0.1f;

    readonly Accelerometer _device = new();

    public static SceneObject Build(Box box)
    {
        var glass = Kit.Shape(Box.Fill.Inset(40, 22), new Plate(12, Theme.PopupBlue.Face), Kit.Icon(Box.Fill.Middle(96, 96), "steering"));
        var phone = Kit.Shape(Box.Fill.WithoutBottom(50), new Plate(Theme.RowCorner, Theme.Dark.Face, Theme.Edge), glass);
        return Kit.Group("Phone", box, phone, Kit.Label(Box.Fill.BottomPart(40), "Drag to tilt", Theme.Tiny))
            .With(new PhoneToTilt { Phone = phone.RectTransform });
    }

    public required RectTransform Phone { get; init; }

    public void OnBeginDrag(PointerEvent finger) => OnDrag(finger);

    public void OnDrag(PointerEvent finger)
    {
        var place = SceneObject.RectTransform.CanvasRect;
        var tilt = Maths.Clamp((finger.Position.X - place.Center.X) * 2 / place.Size.X, -1, 1);
        _device.X = MathF.Abs(tilt) < Level ? 0 : tilt;
        Phone.Transform.LocalEulerAngles = new(0, 0, -_device.X * SteepestAngle);
    }

    public void OnEndDrag(PointerEvent finger) { }

    protected override void Enabled() => Accelerometer.Current = _device;

    protected override void Disabled() => Accelerometer.Current = null;
}
