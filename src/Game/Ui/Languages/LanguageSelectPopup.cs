namespace Hairpin.Game;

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
