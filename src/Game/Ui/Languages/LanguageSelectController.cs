namespace Hairpin.Game;

/// <summary>The language entry of the settings, which shows the current language. Only the localised variant has it.</summary>
public sealed class LanguageSelectController : Component
{
    [Inject] IGameSettingsProvider _gameSettings = null!;

    public required SceneObject LocalizationSettingObject { get; init; }
    public required Action<LocalizationLanguage> ShowLanguage { get; init; }

    protected override void Created() => LocalizationSettingObject.Active = _gameSettings.LocalizationVariantA;

    protected override void Listen(Wires wires) => wires.On(ref Localization.LanguageChanged, Show);

    protected override void Enabled() => Show();

    void Show() => ShowLanguage(LocalizationHelpers.Current);
}
