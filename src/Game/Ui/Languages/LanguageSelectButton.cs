namespace Hairpin.Game;

/// <summary>Makes the button on its object stand for a language.</summary>
public sealed class LanguageSelectButton : Component
{
    public event Action<LanguageSelectButton>? ButtonClicked;

    public required LocalizationLanguage Language { get; init; }

    QVButton Button => SceneObject.Require<QVButton>();

    public void SetSelected(bool isSelected) => Button.State = isSelected ? ControlState.Selected : ControlState.Normal;

    protected override void Created() => Button.Clicked += () => ButtonClicked?.Invoke(this);
}
