namespace Hairpin.Game;

/// <summary>Drives ahead of the player's car and looks back at it.</summary>
public sealed class DVK_CinematicCamera : DVK_Singleton<DVK_CinematicCamera>
{
    const float TurnRate = 3, Lead = 10;

    /// <summary>The camera that looks, on this object or below it.</summary>
    Camera? _camera;

    public float TargetFOV { get; set; } = 60;

    protected override void Started() => _camera = GetInChildren<Camera>();

    protected override void LateFrame()
    {
        if (DVKSceneManager.ActivePlayerCamera?.Target.PlayerVehicle is not { } car) return;
        var angles = Transform.EulerAngles;
        var facingIt = Rotation.Euler(angles.X, car.Transform.EulerAngles.Y + 180, angles.Z);
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, facingIt, Maths.Clamp01(TurnRate * Time.Delta));
        Transform.Position = car.Transform.Position - Transform.Forward * Lead;
        _camera?.FieldOfView = TargetFOV;
    }
}

/// <summary>Zooms the <see cref="DVK_CinematicCamera"/> above it. An animation may play with the value.</summary>
public sealed class DVK_FOVForCinematicCamera : DVK_Core
{
    DVK_CinematicCamera? _cinematicCamera;

    public float FOV { get; set; } = 30;

    protected override void Created() => _cinematicCamera = GetInParents<DVK_CinematicCamera>();

    protected override void Frame() => _cinematicCamera?.TargetFOV = FOV;
}
