namespace Hairpin.Game;

/// <summary>Welcomes the player to his first garage, once.</summary>
public sealed class GarageWelcomeScreenController : UIScreen, IInitializable
{
    [Inject] GameLoopSettingsSO _gameLoopSettingsProvider = null!;

    public required QVButton ClaimButton { get; init; }

    public void Initialize() => EventManager.OnWelcomeScreenOpened?.Invoke();

    protected override void Created() => ClaimButton.Clicked += Claim;

    protected override void Enabled() => EventManager.IsWelcomeScreenActive = true;

    protected override void Disabled() => EventManager.IsWelcomeScreenActive = false;

    void Claim()
    {
        Hide(shouldDestroy: true);
        if (_gameLoopSettingsProvider.ArcadeGarageOpenedBefore) return;
        _gameLoopSettingsProvider.ArcadeGarageOpenedBefore = true;
        EventManager.OnWelcomeScreenClaimed?.Invoke();
        EventManager.NewGarageUnlocked?.Invoke();
    }
}
