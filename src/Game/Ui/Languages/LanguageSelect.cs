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

/// <summary>A button for each language. It stays open after a choice, so that the player sees what he has done.</summary>
public sealed class LanguageSelectPopup : Component
{
    public required IReadOnlyList<Button> CloseButtons { get; init; }
    public required IReadOnlyList<LanguageSelectButton> LanguageButtons { get; init; }

    public void OnLanguageClicked(LanguageSelectButton button)
    {
        if (button.Language != LocalizationHelpers.Current) LocalizationVariantService.Choose(button.Language);
    }

    public void OnCloseButtonClick() => SceneObject.Active = false;

    protected override void Created()
    {
        foreach (var button in CloseButtons) button.Clicked += OnCloseButtonClick;
        foreach (var button in LanguageButtons) button.ButtonClicked += OnLanguageClicked;
    }

    protected override void Listen(Wires wires) => wires.On(ref Localization.LanguageChanged, MarkCurrent);

    protected override void Enabled() => MarkCurrent();

    void MarkCurrent()
    {
        foreach (var button in LanguageButtons) button.SetSelected(button.Language == LocalizationHelpers.Current);
    }
}

/// <summary>Makes the button on its object stand for a language.</summary>
public sealed class LanguageSelectButton : Component
{
    public event Action<LanguageSelectButton>? ButtonClicked;

    public required LocalizationLanguage Language { get; init; }

    QVButton Button => SceneObject.Require<QVButton>();

    public void SetSelected(bool isSelected) => Button.State = isSelected ? ControlState.Selected : ControlState.Normal;

    protected override void Created() => Button.Clicked += () => ButtonClicked?.Invoke(this);
}

/// <summary>Makes the button on its object open the choice of languages, which is closed whenever its screen opens.</summary>
public sealed class LanguagePopupButton : Component
{
    public required SceneObject LanguagePopup { get; init; }

    protected override void Created() => SceneObject.Require<Button>().Clicked += () => LanguagePopup.Active = true;

    protected override void Enabled() => LanguagePopup.Active = false;
}
