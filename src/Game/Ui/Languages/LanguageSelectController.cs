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

    protected override void Listen(Wires wires) => wires.On(ref Localization.LanguageChanged, Show);

    protected override void Enabled()
    {
        LanguagePopup.Active = false;
        Show();
    }

    void Show() => ShowLanguage(LocalizationHelpers.Current);
}
