namespace Hairpin.Game;

/// <summary>Turns a label in the world towards the camera. Unless it may tilt, it stays upright.</summary>
[Order(1000)]
public sealed class WorldSpaceUiBillboard : Component
{
    public bool LockPitch { get; init; } = true;

    /// <summary>The one that fills the window, if none is named.</summary>
    public Camera? Camera { get; init; }

    protected override void LateFrame()
    {
        if ((Camera ?? Camera.Current) is not { } camera) return;
        Transform.LookAt(camera.Transform.Position);
        if (LockPitch) Transform.EulerAngles = new(0, Transform.EulerAngles.Y, 0);
    }
}
