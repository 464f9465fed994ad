namespace Hairpin.Game;

/// <summary>A button for each language. It stays open after a choice, so that the player sees what he has done.</summary>
public sealed class LanguageSelectPopup : Component
{
    public required IReadOnlyList<Button> CloseButtons { get; init; }
    public required IReadOnlyList<LanguageSelectButton> LanguageButtons { get; init; }

    public void OnLanguageClicked(LanguageSelectButton button)
    {
        if (button.Language != LocalizationHelpers.Current)
            LocalizationVariantService.Choose(button.Language);
    }

    public void OnCloseButtonClick() => SceneObject.Active = false;

    protected override void Created()
    {
        foreach (var button in CloseButtons)
            button.Clicked += OnCloseButtonClick;
        foreach (var button in LanguageButtons)
            button.ButtonClicked += OnLanguageClicked;
    }

    protected override void Listen(Wires wires) => wires.On(ref Localization.LanguageChanged, MarkCurrent);

    protected override void Enabled() => MarkCurrent();

    void MarkCurrent()
    {
        foreach (var button in LanguageButtons)
            button.SetSelected(button.Language == LocalizationHelpers.Current);
    }
}
