using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>Says something over the road now and then, as long as it holds. It gives way to whatever else is said there.</summary>
abstract class CallingWords : Component
{
    protected const float EverySeconds = 12;
    const float FadesPerSecond = 4;

    /// <summary>Below the car, seen from the dock: above it stand the road's signs.</summary>
    static readonly Box BelowTheCar = Box.Fill.Move(0, 608).OnWide(Box.Fill.Move(0, 705));

    /// <summary>Words in one line need less height, and so stay clear of whoever waits beside the road.</summary>
    protected static readonly Box OneLine = Box.Fill.Inset(0, 15);

    /// <summary>Who spoke last: two never speak at once.</summary>
    [ThreadStatic]
    static CallingWords? _speaker;

    float _seconds;

    public required CanvasGroup Group { get; init; }

    protected abstract bool Holds { get; }

    /// <summary>Of each <see cref="EverySeconds"/>.</summary>
    protected virtual float ShownSeconds => 4;

    protected static SceneObject Build(string name, Text words, Func<CanvasGroup, CallingWords> calls)
    {
        var group = new CanvasGroup { Alpha = 0, BlocksRaycasts = false };
        return Kit.Group(name, Box.Fill, Kit.Group("Below the car", BelowTheCar, words)).With(group, calls(group), new WindowMiddle());
    }

    protected override void Frame()
    {
        var isRoadInSight = EventManager.RaceModeLoaded || EventManager.CurrentPanelType == PanelType.Upgrade;
        var isCalling = isRoadInSight && !RoadEnd.IsReached && Holds;
        var isAnotherHeard = _speaker is { IsRunning: true, Group.Alpha: > 0 } && _speaker != this;
        if (!isCalling) _seconds = 0;
        else if (!isAnotherHeard) _seconds = (_seconds + Time.Delta) % EverySeconds;
        var isSeen = isCalling && !isAnotherHeard && _seconds < ShownSeconds && PassingWords.IsQuiet;
        if (isSeen) _speaker = this;
        Group.Alpha = Maths.MoveTowards(Group.Alpha, isSeen ? 1 : 0, FadesPerSecond * Time.Delta);
    }
}

/// <summary>Where only power helps: why its card calls. The road may be steep there, or have little grip.</summary>
sealed class WallWords : CallingWords
{
    /// <summary>How much a steep road rises for each metre along it.</summary>
    const float Steep = 0.25f;

    public required Text Words { get; init; }

    protected override bool Holds => WallWatch.CallsForPower && !LetGoWords.Calls;

    protected override void Frame()
    {
        if (Group.Alpha == 0 && Holds && DVK_GameInputProvider.CarOnRoad is { } car)
        {
            var isSteep = car.Transform.Forward.Y > Steep;
            Words.Term = WallWatch.Part is null ? isSteep ? "Upgrades/TooSteep" : "Upgrades/Slips"
                : isSteep ? "Upgrades/TooSteepPart" : "Upgrades/SlipsPart";
        }
        base.Frame();
    }

    [Docked(Dock.News)]
    static SceneObject Build()
    {
        var words = Gain(OneLine, "Upgrades/TooSteep", 56, Theme.Yellow).AfterIcon("power", scale: 1.4f).InCapitals();
        return Build("Wall", words, group => new WallWords { Group = group, Words = words });
    }
}

/// <summary>Words for the last metres before a finish, behind which it is too late.</summary>
abstract class LastCall : CallingWords
{
    const float LastMetres = 300;

    [Inject] IHillDistanceParameters _hillDistance = null!;

    double _nextLook;

    protected sealed override bool Holds =>
        !WallWatch.CallsForPower && !LetGoWords.Calls
        && EventManager.MountainManager is { MountainSO: { MountainSegments.Count: > 0 } mountain } road
        && mountain.FinishOf(HillOf(road, _hillDistance.Max.Value)) - _hillDistance.Max.Value < LastMetres
        && IsWorthSaying;

    bool IsWorthSaying
    {
        get
        {
            if (Time.Now >= _nextLook) (_nextLook, field) = (Time.Now + 1, Look());
            return field;
        }
    }

    /// <summary>The road's beginning has no end of its own: it belongs to the first hill.</summary>
    static int HillOf(MountainManager road, float reached) =>
        Math.Min(Math.Max(1, road.GetMountainSegmentSoIndexAtDistance(reached)), road.LastMountainSegmentSoIndex);

    /// <summary>Whether something would be lost.</summary>
    protected abstract bool Look();

    protected static Text TwoLines(string term = "") =>
        Paragraph(Box.Fill, term, Theme.Huge.Sized(44).In(Theme.Yellow.Top, Theme.Yellow.Bottom)).Turned(3.5f);
}
