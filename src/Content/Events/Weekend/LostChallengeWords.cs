namespace Hairpin.Content;

/// <summary>The open challenges of a weekend's hill stay behind with it.</summary>
sealed class LostChallengeWords : LastCall
{
    [Inject] WeekendChallengeObserver _weekend = null!;

    public required Text Words { get; init; }

    protected override bool Look()
    {
        var lost = _weekend.LostWithCar;
        if (lost > 0) Words.SetTerm("HillComplete/ChallengesLost", lost);
        return lost > 0;
    }

    [Docked(Dock.News)]
    static SceneObject Build()
    {
        var words = TwoLines();
        return Build("LostChallenges", words, group => new LostChallengeWords { Group = group, Words = words });
    }
}
