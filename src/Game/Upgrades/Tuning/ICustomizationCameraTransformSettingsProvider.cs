namespace Hairpin.Game;

/// <summary>Where a camera stands to show a part, and its angles, both in the car's frame.</summary>
public readonly record struct TuningCameraTransformSettings(Vector3 Position, Vector3 Rotation);

/// <summary>Knows the close-ups of the current car.</summary>
public interface ICustomizationCameraTransformSettingsProvider
{
    TuningCameraTransformSettings GetTuningTransformSettings(CustomizationType customizationType);

    /// <summary>The angles from which the garage shows a slot: pitch and yaw.</summary>
    Vector3 GetGarageCameraRotation(CustomizationType customizationType);
}
