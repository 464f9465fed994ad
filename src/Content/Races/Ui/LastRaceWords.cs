/*
 * Announces the due race by its id, but only while that race is open and needs no more power, and
 * neither a weekend event nor a race is loaded; otherwise the words stay untouched.
 */
namespace Hairpin.Content;

/// <summary>A race that the car could win stays behind with its hill.</summary>
sealed class LastRaceWords : LastCall
{
    [Inject] DueRace _race = null!;

    public required Text Words { get; init; }

    protected override bool Look()
    {
        if (EventManager.WeekendEventLoaded || EventManager.RaceModeLoaded || !_race.IsOpen || _race.AsksForMorePower) return false;
        Words.SetTerm("Race/StaysHere", _race.Id);
        return true;
    }

    [Docked(Dock.News)]
    static SceneObject Build()
    {
        var words = TwoLines();
        return Build("LastRace", words, group => new LastRaceWords { Group = group, Words = words });
    }
}
