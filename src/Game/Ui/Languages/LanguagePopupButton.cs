namespace Hairpin.Game;

/// <summary>Makes the button on its object open the choice of languages, which is closed whenever its screen opens.</summary>
public sealed class LanguagePopupButton : Component
{
    public required SceneObject LanguagePopup { get; init; }

    protected override void Created() => SceneObject.Require<Button>().Clicked += () => LanguagePopup.Active = true;

    protected override void Enabled() => LanguagePopup.Active = false;
}
