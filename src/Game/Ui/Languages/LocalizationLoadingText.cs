namespace Hairpin.Game;

/// <summary>The words on the loading screen. They follow the player's language once it is known that the game is shown in it.</summary>
public sealed class LocalizationLoadingText : Component
{
    [Inject] IGameSettingsProvider _gameSettings = null!;

    public required Text Text { get; init; }

    protected override void Created() => CheckVelloran().Forget();

    async Task CheckVelloran()
    {
        await Wait.Until(() => VelloranAPI.IsInitialized, Lifetime);
        if (_gameSettings.LocalizationVariantA) Text.SetTerm("Boot/Loading", "...");
    }
}
