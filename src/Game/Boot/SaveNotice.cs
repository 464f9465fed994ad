namespace Hairpin.Game;

/// <summary>
/// Tells the player that his game can't be saved, again and again for as long as that is so, and once what damage has cost him, until he
/// closes it.
/// </summary>
public sealed class SaveNotice : Component
{
    /// <summary>Other programs may look into the saved game for a moment, which is no matter for the player.</summary>
    const float SecondsUntilItMatters = 1;

    /// <summary>It can't be closed, and lies on the counters: so it is there for some seconds of each minute.</summary>
    const float ShownSeconds = 12, EverySeconds = 60;

    SaveLoss _read;
    float _failingSeconds;

    public required CanvasGroup Group { get; init; }
    public required Text Words { get; init; }
    public required QVButton Close { get; init; }

    /// <summary>What the store says; a stage says something else.</summary>
    public Func<(bool IsFailing, SaveLoss Loss)> State { get; init; } = static () => (Preferences.IsFailing, Preferences.Loss);

    protected override void Created()
    {
        Close.Clicked += () => _read = State().Loss;
        Show(null);
    }

    protected override void Frame()
    {
        var (isFailing, loss) = State();
        _failingSeconds = isFailing ? _failingSeconds + Time.UnscaledDelta : 0;
        var matters = _failingSeconds > SecondsUntilItMatters;
        Close.SceneObject.Active = !matters;
        if (matters) Show((_failingSeconds - SecondsUntilItMatters) % EverySeconds < ShownSeconds ? "Saving/Failing" : null);
        else if (loss == _read) Show(null);
        else Show(TermOf(loss));

        // What can't be closed mustn't keep the player from what lies below.
        if (matters) Group.BlocksRaycasts = false;
    }

    static string TermOf(SaveLoss loss) => loss switch
    {
        SaveLoss.Values => "Saving/Values",
        SaveLoss.SinceCopy => "Saving/SinceCopy",
        SaveLoss.Missing => "Saving/Missing",
        _ => "Saving/Everything",
    };

    void Show(string? term)
    {
        if (term is not null) Words.Term = term;
        Group.SetVisible(term is not null);
    }
}
