namespace Hairpin.Game;

/// <summary>What the player has seen before. Each flag is read from and written to the store at once.</summary>
public sealed class GameLoopSettingsSO
{
    [Inject] IGameSettingsProvider _gameSettings = null!;

    public bool IsLaunchedBefore
    {
        get => _gameSettings.IsTutorialSkipped() || SaveSystem.Load<SerializableFirstLaunchData>("FirstLaunch") is { FirstLaunch: true };
        set => SaveSystem.Save("FirstLaunch", new SerializableFirstLaunchData(value));
    }

    public bool GarageOpenedBefore
    {
        get => SaveSystem.Load<SerializableGarageOpenedBefore>(nameof(GarageOpenedBefore)) is { GarageOpenedBefore: true };
        set => SaveSystem.Save(nameof(GarageOpenedBefore), new SerializableGarageOpenedBefore(value));
    }

    public bool ArcadeGarageOpenedBefore
    {
        get => SaveSystem.Load<SerializableArcadeGarageOpenedBefore>(nameof(ArcadeGarageOpenedBefore)) is { ArcadeGarageOpenedBefore: true };
        set => SaveSystem.Save(nameof(ArcadeGarageOpenedBefore), new SerializableArcadeGarageOpenedBefore(value));
    }
}

// What is saved of each flag. The first games saved bare booleans, which still open.

[SavedRecord]
public sealed record SerializableFirstLaunchData(bool FirstLaunch)
{
    public static implicit operator SerializableFirstLaunchData(bool value) => new(value);
}

[SavedRecord]
public sealed record SerializableGarageOpenedBefore(bool GarageOpenedBefore)
{
    public static implicit operator SerializableGarageOpenedBefore(bool value) => new(value);
}

[SavedRecord]
public sealed record SerializableArcadeGarageOpenedBefore(bool ArcadeGarageOpenedBefore)
{
    public static implicit operator SerializableArcadeGarageOpenedBefore(bool value) => new(value);
}
