namespace Hairpin.Game;

/// <summary>
/// Asks for the pass phrase that opens the developer console in a player's game. The phrase is a remote value: no build holds it, and
/// until a service has sent one, no phrase is right.
/// </summary>
public sealed class SRActivationPanel : Component
{
    public const string PassPhraseKey = "srPass";

    public required CanvasGroup Group { get; init; }
    public required TextField Phrase { get; init; }
    public required Button Open { get; init; }
    public required IReadOnlyList<Button> Cancel { get; init; }

    public void ChangeCanvasState(bool isShown)
    {
        Group.SetVisible(isShown);
        Phrase.Value = "";
        if (isShown) Phrase.Focus();
    }

    protected override void Created()
    {
        ChangeCanvasState(false);
        Open.Clicked += TryPhrase;
        foreach (var button in Cancel) button.Clicked += () => ChangeCanvasState(false);
    }

    void TryPhrase()
    {
        var isRight = VelloranAPI.GetRemoteValue(PassPhraseKey) is not "" and var phrase && Phrase.Value == phrase;
        ChangeCanvasState(!isRight);
        if (isRight) Container.Current.Resolve<DebugConsole>().Show();
    }
}
