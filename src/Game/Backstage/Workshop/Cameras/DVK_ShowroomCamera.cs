namespace Hairpin.Game;

/// <summary>Circles what it shows, slowly by itself and by the finger. A drag also works while the game's time stands still.</summary>
public sealed class DVK_ShowroomCamera : DVK_Core
{
    /// <summary>The share of the way to its place that it goes in a second.</summary>
    const float FollowRate = 10;

    /// <summary>The turn for a drag by one unit, at a speed of 1.</summary>
    internal const float DegreesPerUnit = 0.02f;

    public Transform? target { get; set; }
    public float distance { get; set; } = 8;
    public bool orbitingNow { get; private set; } = true;

    /// <summary>In degrees a second.</summary>
    public float orbitSpeed { get; init; } = 5;

    public bool smooth { get; init; } = true;
    public float minY { get; init; } = 5;
    public float maxY { get; init; } = 35;
    public float dragSpeed { get; init; } = 10;

    public float orbitX { get; set; }
    public float orbitY { get; set; }
    public bool draggingNow { get; private set; }

    /// <summary>Brings an angle that is at most one turn off between its limits.</summary>
    public static float ClampAngle(float angle, float min, float max) =>
        Maths.Clamp(angle < -360 ? angle + 360 : angle > 360 ? angle - 360 : angle, min, max);

    public void SetDrag(bool state) => draggingNow = state;

    public void ToggleAutoRotation(bool state) => orbitingNow = state;

    public void OnDrag(PointerEvent finger)
    {
        orbitX += finger.Delta.X * dragSpeed * DegreesPerUnit;
        orbitY -= finger.Delta.Y * dragSpeed * DegreesPerUnit;
    }

    protected override void LateFrame()
    {
        if (!target.Lives()) return;

        if (orbitingNow) orbitX += Time.Delta * orbitSpeed;
        orbitY = ClampAngle(orbitY, minY, maxY);
        var rotation = Rotation.Euler(orbitY, orbitX, 0);
        var position = target.Position + rotation.Rotate(new(0, 0, -distance));
        var share = smooth ? Maths.Clamp01(FollowRate * Time.UnscaledDelta) : 1;
        Transform.SetPose(Vector3.Lerp(Transform.Position, position, share), Quaternion.Slerp(Transform.Rotation, rotation, share));
    }
}
