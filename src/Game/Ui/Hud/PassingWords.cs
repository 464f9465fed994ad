namespace Hairpin.Game;

/// <summary>
/// Words that come and go over the road. All who say something there share one place, so each waits until the others' words are gone.
/// </summary>
public sealed class PassingWords : Component
{
    /// <summary>Its children are awake while they are seen.</summary>
    public required SceneObject Place { get; init; }

    /// <summary>Nobody says anything.</summary>
    public static bool IsQuiet => !IsSomebodySpeakingBut(null);

    public bool MaySpeak => !IsSomebodySpeakingBut(this);

    [field: ThreadStatic]
    static List<PassingWords> All => field ??= [];

    protected override void Enabled() => All.Add(this);

    protected override void Disabled() => All.Remove(this);

    static bool IsSomebodySpeakingBut(PassingWords? me)
    {
        foreach (var speaker in All)
        {
            if (speaker == me) continue;
            foreach (var words in speaker.Place.Children)
            {
                if (words.Active) return true;
            }
        }
        return false;
    }
}
