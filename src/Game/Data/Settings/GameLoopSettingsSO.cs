namespace Hairpin.Game;

/// <summary>What the player has seen before. Each flag is read from and written to the store at once.</summary>
public sealed class GameLoopSettingsSO
{
    [Inject] IGameSettingsProvider _gameSettings = null!;

    public bool IsLaunchedBefore
    {
        get => _gameSettings.IsTutorialSkipped() || SaveSystem.Load<bool>("FirstLaunch");
        set => SaveSystem.Save("FirstLaunch", value);
    }

    public bool GarageOpenedBefore
    {
        get => SaveSystem.Load<bool>(nameof(GarageOpenedBefore));
        set => SaveSystem.Save(nameof(GarageOpenedBefore), value);
    }

    public bool ArcadeGarageOpenedBefore
    {
        get => SaveSystem.Load<bool>(nameof(ArcadeGarageOpenedBefore));
        set => SaveSystem.Save(nameof(ArcadeGarageOpenedBefore), value);
    }
}
