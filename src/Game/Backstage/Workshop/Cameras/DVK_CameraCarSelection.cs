namespace Hairpin.Game;

/// <summary>Spins round the car that may be chosen. Whoever turns it himself has a second to look before it goes on.</summary>
public sealed class DVK_CameraCarSelection : DVK_Core
{
    const float RestSeconds = 1;

    float x, y;
    bool selfTurn = true;
    float selfTurnTime;

    public Transform? target { get; set; }
    public float distance { get; init; } = 10;

    /// <summary>By itself it turns by half as many degrees a second.</summary>
    public float xSpeed { get; init; } = 250;

    public float ySpeed { get; init; } = 120;
    public float yMinLimit { get; init; } = -20;
    public float yMaxLimit { get; init; } = 80;

    public void OnDrag(PointerEvent finger)
    {
        x += finger.Delta.X * xSpeed * DVK_ShowroomCamera.DegreesPerUnit;
        y -= finger.Delta.Y * ySpeed * DVK_ShowroomCamera.DegreesPerUnit;
        (selfTurn, selfTurnTime) = (false, 0);
        Place();
    }

    protected override void Started() => (x, y) = (Transform.EulerAngles.Y, Transform.EulerAngles.X);

    protected override void LateFrame()
    {
        if (!target.Lives()) return;

        if (selfTurn) x += xSpeed * 0.5f * Time.Delta;
        Place();
        if (selfTurnTime <= RestSeconds) selfTurnTime += Time.Delta;
        if (selfTurnTime >= RestSeconds) selfTurn = true;
    }

    void Place()
    {
        if (!target.Lives()) return;
        y = DVK_ShowroomCamera.ClampAngle(y, yMinLimit, yMaxLimit);
        var rotation = Rotation.Euler(y, x, 0);
        Transform.SetPose(target.Position + rotation.Rotate(new(0, 0, -distance)), rotation);
    }
}
