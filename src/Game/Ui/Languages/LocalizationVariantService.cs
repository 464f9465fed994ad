namespace Hairpin.Game;

/// <summary>Sets the language at the start: the player's choice, else the device's. Without the localised variant it is English.</summary>
public sealed class LocalizationVariantService : Component
{
    public const string SavedLanguageKey = "Language";

    [Inject] IGameSettingsProvider _gameSettings = null!;

    public static LocalizationLanguage DeviceOrSavedLanguage() =>
        Enum.TryParse(Preferences.GetString(SavedLanguageKey), out LocalizationLanguage saved) && Enum.IsDefined(saved)
            ? saved
            : LocalizationHelpers.DeviceLanguage();

    /// <summary>Switches to a language and remembers it as the player's choice.</summary>
    public static void Choose(LocalizationLanguage language)
    {
        Preferences.SetString(SavedLanguageKey, language.Name());
        Localization.SetLanguage(language.Code());
    }

    protected override void Created() => Apply().Forget();

    async Task Apply()
    {
        await Wait.Until(() => VelloranAPI.IsInitialized, Lifetime);
        Localization.SetLanguage((_gameSettings.LocalizationVariantA ? DeviceOrSavedLanguage() : LocalizationLanguage.English).Code());
    }
}
