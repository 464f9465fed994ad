using static Hairpin.Game.EventStateType;

namespace Hairpin.Content;

/// <summary>Marks a <c>static EventKind ()</c>: a timed event.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TimedEventAttribute : Attribute;

/// <summary>
/// A timed event, with all that the game must know of it. Its name is the term "Event/" with its type, and its days stand in
/// WeeklyEvents.csv.
/// </summary>
/// <param name="Paint">The colours of its popup.</param>
public sealed record EventKind(EventTypes Type, Paint Paint)
{
    /// <summary>On the driving screen: the way to the popup.</summary>
    public required Func<SceneObject> Icon { get; init; }

    /// <summary>At the top of the popup.</summary>
    public required Func<SceneObject> Head { get; init; }

    public required Func<SceneObject> Content { get; init; }

    public Func<SceneObject> Foot { get; init; } = () => Kit.Group("Foot", Box.Fill.BottomPart(0));

    /// <summary>The foot when the event is over. An event with one lasts until the player has seen it.</summary>
    public Func<SceneObject>? FootAtEnd { get; init; }

    /// <summary>Who prepares what is saved of a run. Without anybody there is nothing to prepare.</summary>
    public Func<IEventInitializationStrategy>? Preparer { get; init; }

    /// <summary>The picture of a weekend's land.</summary>
    public string? Land { get; init; }

    /// <summary>The states that a run goes through, and the keys of its parts in each.</summary>
    public EventSettings Settings
    {
        get
        {
            EventStateType[] states = Type.IsRegional() ? [Ready, InProgress, Complete] : FootAtEnd is null ? [InProgress] : [InProgress, Complete];
            return new(Type, states, states.ToDictionary(state => state, PartsIn));
        }
    }

    public IEnumerable<ObjectReference> Parts()
    {
        yield return Part("Icon", Icon);
        yield return Part("Header", Head);
        yield return Part("Content", Content);
        yield return Part("Footer", Foot);
        if (FootAtEnd is not null) yield return Part("FooterEnd", FootAtEnd);
    }

    EventTypeAssetMap PartsIn(EventStateType state) =>
        new($"{Type}Header", $"{Type}Content", $"{Type}Footer{(state == Complete && FootAtEnd is not null ? "End" : "")}", $"{Type}Icon");

    ObjectReference Part(string name, Func<SceneObject> build) => ObjectReference.Template(EventBuilder.ContainerKey, $"{Type}{name}", build);
}

/// <summary>All timed events.</summary>
static class EventKinds
{
    static readonly Dictionary<EventTypes, EventKind> ByType =
        Marked.With<TimedEventAttribute, Func<EventKind>>().Select(mark => mark.Method()).ToDictionary(kind => kind.Type);

    public static IEnumerable<EventKind> All => ByType.Values.OrderBy(kind => kind.Type);

    public static EventKind Of(EventTypes type) => ByType[type];

    public static bool Knows(EventTypes type) => ByType.ContainsKey(type);

    [Assets]
    static IEnumerable<ObjectReference> Parts() => All.SelectMany(kind => kind.Parts());
}
