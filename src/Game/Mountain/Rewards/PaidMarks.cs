namespace Hairpin.Game;

/// <summary>What stands along the road and pays once.</summary>
public enum PaidMarkKind { Milestone, RoadReward }

/// <summary>Opens the list of what has paid on the road that is being driven. Every mountain, event and race has a new one.</summary>
public sealed class PaidMarks
{
    [Inject] ICurrentEventProvider _currentEvent = null!;
    [Inject("CurrentMountain")] GenericParameter<int> _currentMountain = null!;

    /// <summary>What the keys call the road that is being driven.</summary>
    public string Road =>
        EventManager.RaceModeLoaded ? "Race"
        : EventManager.WeekendEventLoaded ? RoadOf(_currentEvent.GetCurrentEventInstance())
        : FormattableString.Invariant($"Main_{_currentMountain.Value}");

    public FurthestPaidMark Of(PaidMarkKind kind) => On(Road, kind);

    /// <summary>For the start of a race: the same one can be driven again and again.</summary>
    public void BeginRace()
    {
        foreach (var kind in Enum.GetValues<PaidMarkKind>()) Of(kind).Forget();
    }

    /// <summary>Its road won't be driven again.</summary>
    public void EndWeekend(ActiveEventInstance run)
    {
        foreach (var kind in Enum.GetValues<PaidMarkKind>()) On(RoadOf(run), kind).Forget();
        Preferences.DeleteKey(SavedPlaces.KeyOf(RoadOf(run)));
    }

    /// <summary>The hills have other lengths than when these marks paid.</summary>
    public void Move(Func<double, double> move)
    {
        foreach (var kind in Enum.GetValues<PaidMarkKind>()) Of(kind).Move(move);
    }

    static string RoadOf(ActiveEventInstance? weekend) => $"Weekend_{weekend?.UniqueKey}";

    static FurthestPaidMark On(string road, PaidMarkKind kind) => new($"Paid{kind}Mark_{road}");
}

/// <summary>
/// The furthest mark of one kind that has paid on one road. Marks pay a little before the car reaches them, and a reset puts the car
/// back, so the distance alone can't tell what has been paid.
/// </summary>
public readonly record struct FurthestPaidMark(string Key)
{
    public bool Includes(float mark) => Preferences.GetInt(Key, int.MinValue) >= (int)MathF.Round(mark);

    /// <summary>Notes a mark as paid, unless it is; the note is stored with the frame, and so together with the money.</summary>
    public bool TryAdd(float mark)
    {
        if (Includes(mark)) return false;

        Preferences.SetInt(Key, (int)MathF.Round(mark));
        return true;
    }

    /// <summary>Upwards to whole metres: what has paid must lie below it.</summary>
    public void Move(Func<double, double> move)
    {
        if (Preferences.GetInt(Key, int.MinValue) is > int.MinValue and var mark) Preferences.SetInt(Key, (int)Math.Ceiling(move(mark + 0.5)));
    }

    public void Forget() => Preferences.DeleteKey(Key);
}
