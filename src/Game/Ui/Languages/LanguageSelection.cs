namespace Hairpin.Game;

/// <summary>
/// The language entry of the settings: it shows the current language and opens the popup. Only the localised variant has it.
/// </summary>
public sealed class LanguageSelectController : Component
{
    [Inject] IGameSettingsProvider _gameSettings = null!;

    public required SceneObject LocalizationSettingObject { get; init; }
    public required Button Button { get; init; }
    public required SceneObject LanguagePopup { get; init; }
    public required Action<LocalizationLanguage> ShowLanguage { get; init; }

    protected override void Created()
    {
        LocalizationSettingObject.Active = _gameSettings.LocalizationVariantA;
        Button.Clicked += () => LanguagePopup.Active = true;
    }

    protected override void Enabled()
    {
        LanguagePopup.Active = false;
        Localization.LanguageChanged += Show;
        Show();
    }

    protected override void Disabled() => Localization.LanguageChanged -= Show;

    void Show() => ShowLanguage(LocalizationHelpers.Current);
}

/// <summary>A button for each language. It stays open after a choice, so that the player sees what he has done.</summary>
public sealed class LanguageSelectPopup : Component
{
    public required IReadOnlyList<Button> CloseButtons { get; init; }
    public required IReadOnlyDictionary<LocalizationLanguage, QVButton> LanguageButtons { get; init; }

    protected override void Created()
    {
        foreach (var button in CloseButtons)
            button.Clicked += () => SceneObject.Active = false;
        foreach (var (language, button) in LanguageButtons)
            button.Clicked += () => OnLanguageClicked(language);
    }

    protected override void Enabled() => MarkCurrent();

    void OnLanguageClicked(LocalizationLanguage language)
    {
        if (language == LocalizationHelpers.Current)
            return;
        LocalizationVariantService.Choose(language);
        MarkCurrent();
    }

    void MarkCurrent()
    {
        foreach (var (language, button) in LanguageButtons)
            button.State = language == LocalizationHelpers.Current ? ControlState.Selected : ControlState.Normal;
    }
}
