using static Hairpin.Content.ParameterTable;

namespace Hairpin.Content;

/// <summary>The drive as it happens. Saving any of these could start the game with its input blocked.</summary>
static class DriveParameters
{
    [Parameters]
    static IEnumerable<ParameterAsset> Parameters() =>
    [
        .. All(0f, Saved.Never, "Speed", "Rpm", "RpmNormalization", "StaminaValue", "Fuel", "EaseDpn"),
        .. All(0, Saved.Never, "Gear", "DriftComboCount", "OvertakeComboCount"),
        .. All(false, Saved.Never, "CarThrottleInput", "InputBlock", "ReleaseInputRequest", "IsAWD", "IsReverse", "Shifting", "DownShift",
            "AutoDrive", "AutoSteerState", "FreezeStamina", "InstantStamina", "OvertakeCombo"),
        P("EnginePitch", 0.6f), new("EngineType", new EngineTypeParameter(VehicleSoundEngineType.i4_German_1)),
    ];
}
