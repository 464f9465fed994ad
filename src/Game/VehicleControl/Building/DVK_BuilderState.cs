namespace Hairpin.Game;

/// <summary>Where the building of a car stands. From Validating to SettingUpInputs it is in progress.</summary>
public enum DVK_BuilderState
{
    Idle, Validating, LoadingGuideCube, SpawningGuideCube, LoadingVehicle, SpawningVehicle, SettingUpInputs, Complete, Error, Cancelled,
}
