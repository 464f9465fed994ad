namespace Hairpin.Game;

/// <summary>A steering wheel that a finger turns round its middle. It counts only while the settings choose it to steer with.</summary>
public sealed class DVK_UI_SteeringWheelController : DVK_Core, IDragHandler, IPointerHandler
{
    Vector2 steeringWheelTouchPos;
    float steeringWheelTempAngle;
    bool steeringWheelPressed;

    /// <summary>The picture that turns.</summary>
    public required RectTransform steeringWheelRect { get; init; }

    /// <summary>In degrees, either way.</summary>
    public float steeringWheelMaximumsteerAngle { get; init; } = 270;

    /// <summary>In hundreds of degrees a second, once it is let go. By less than so many degrees it jumps.</summary>
    public float steeringWheelResetPosSpeed { get; init; } = 20;

    /// <summary>So near its middle a finger doesn't turn it.</summary>
    public float steeringWheelCenterDeadZoneRadius { get; init; } = 5;

    /// <summary>From -1 (left) to 1.</summary>
    public float input { get; private set; }

    /// <summary>In degrees, positive to the right.</summary>
    public float steeringWheelAngle { get; private set; }

    Vector2 steeringWheelCenter => steeringWheelRect.CanvasPosition;

    public bool IsPressed() => steeringWheelPressed;

    public void OnPointerDown(PointerEvent finger)
    {
        steeringWheelPressed = true;
        steeringWheelTouchPos = finger.Position;
        steeringWheelTempAngle = AngleOf(finger.Position);
    }

    public void OnPointerUp(PointerEvent finger) => steeringWheelPressed = false;

    public void OnBeginDrag(PointerEvent finger) { }

    public void OnDrag(PointerEvent finger) => steeringWheelTouchPos = finger.Position;

    public void OnEndDrag(PointerEvent finger) { }

    protected override void Enabled() => LetGo();

    protected override void Disabled() => LetGo();

    protected override void LateFrame()
    {
        if (Settings.mobileController != DVK_Settings.MobileController.SteeringWheel) return;

        input = MathF.Round(steeringWheelAngle / steeringWheelMaximumsteerAngle, 2);
        if (steeringWheelPressed) Turn();
        else TurnBack();
        steeringWheelRect.Transform.LocalEulerAngles = new(0, 0, -steeringWheelAngle);
    }

    void LetGo() => (steeringWheelPressed, input) = (false, 0);

    void Turn()
    {
        float angle = AngleOf(steeringWheelTouchPos), delta = angle - steeringWheelTempAngle;
        steeringWheelTempAngle = angle;
        if (Vector2.Distance(steeringWheelTouchPos, steeringWheelCenter) <= steeringWheelCenterDeadZoneRadius) return;

        // The angle from the top grows on the right and falls on the left.
        var turned = steeringWheelAngle + (steeringWheelTouchPos.X > steeringWheelCenter.X ? delta : -delta);
        steeringWheelAngle = Maths.Clamp(turned, -steeringWheelMaximumsteerAngle, steeringWheelMaximumsteerAngle);
    }

    void TurnBack() => steeringWheelAngle = MathF.Abs(steeringWheelAngle) < steeringWheelResetPosSpeed
        ? 0
        : Maths.MoveTowards(steeringWheelAngle, 0, steeringWheelResetPosSpeed * 100 * Time.Delta);

    /// <summary>From 0 at the top of the wheel to 180 at its foot, on both sides.</summary>
    float AngleOf(Vector2 point)
    {
        var way = point - steeringWheelCenter;
        return way == Vector2.Zero ? 0 : MathF.Abs(MathF.Atan2(way.X, way.Y)) * Maths.Rad2Deg;
    }
}
