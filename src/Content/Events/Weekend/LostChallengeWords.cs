using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The open challenges of a weekend's hill stay behind with it.</summary>
sealed class LostChallengeWords : LastCall
{
    [Inject] ICurrentEventProvider _events = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _car = null!;

    public required Text Words { get; init; }

    protected override int HillOf(MountainManager road, float reached) => road.GetMountainSegmentSoIndexAtDistance(reached);

    protected override bool Look()
    {
        var isLeftSoon = EventManager.WeekendEventLoaded && EventManager.MountainManager!.FollowingLevel is not null;
        var lost = isLeftSoon && _events.GetCurrentEventInstance() is { } run ? WeekendEventSerializedData.Load(run).CountLostAfter(_car.Value) : 0;
        if (lost > 0) Words.SetTerm("HillComplete/ChallengesLost", lost);
        return lost > 0;
    }

    [Docked(Dock.News)]
    static SceneObject Build()
    {
        var words = Paragraph(Box.Fill, "", Theme.Huge.Sized(44).In(Theme.Yellow.Top, Theme.Yellow.Bottom)).Turned(3.5f);
        return Build("LostChallenges", words, group => new LostChallengeWords { Group = group, Words = words });
    }
}
