namespace Hairpin.Game;

/// <summary>Who may ask the player for something.</summary>
[Flags]
public enum Askers
{
    Nobody = 0,

    /// <summary>The quests on the driving screen.</summary>
    Quests = 1,
    SevenDays = 2,

    /// <summary>The event with eleven tasks.</summary>
    Challenge = 4,

    /// <summary>A weekend's mountain.</summary>
    Weekend = 8,

    Everybody = Quests | SevenDays | Challenge | Weekend,
}

/// <summary>Where on the driving screen a quest is done: a tap on it marks that place.</summary>
public enum QuestPlace { Nowhere, Hill, DriveMode, Stamina, Power, Income, Shifts, Tuning, Cards }

/// <summary>
/// On whoever counts it: a kind of thing that the player can be asked to do, with all that the game must know of it. Its words are the term
/// "Quest/" with its name, and for the challenge "ChallengeEvent/".
/// </summary>
/// <param name="icon">Stands for it in lists.</param>
/// <param name="askers">Those for whom something in the game moves it. The sheets may ask for nothing else.</param>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class CountsAttribute(ProgressType type, string icon, Askers askers = Askers.Nobody) : Attribute
{
    public ProgressType Type => type;
    public string Icon => icon;
    public Askers Askers => askers;

    /// <summary>Quests count it for each car by itself.</summary>
    public bool ForEachCar { get; init; }

    /// <summary>What two cars have done is twice as much: signs add up, a car's levels don't.</summary>
    public bool AddsUp { get; init; }

    public QuestPlace DoneAt { get; init; }
}

/// <summary>All kinds of thing that are counted.</summary>
public static class QuestKinds
{
    static readonly Type[] Counters = [.. typeof(QuestKinds).Assembly.GetTypes().Where(type => type.IsDefined(typeof(CountsAttribute), false))];

    public static readonly IReadOnlyList<CountsAttribute> All =
        [.. Counters.SelectMany(type => type.GetCustomAttributes(typeof(CountsAttribute), false)).Cast<CountsAttribute>()];

    public static IEnumerable<IProgressStrategy> NewStrategies() => Counters
        .Where(typeof(IProgressStrategy).IsAssignableFrom)
        .Select(type => (IProgressStrategy)Activator.CreateInstance(type)!);

    /// <summary>What somebody may ask for.</summary>
    public static HashSet<ProgressType> Of(Askers asker) => [.. All.Where(kind => kind.Askers.HasFlag(asker)).Select(kind => kind.Type)];

    /// <inheritdoc cref="CountsAttribute.AddsUp"/>
    public static readonly IReadOnlySet<ProgressType> AddingUp = All.Where(kind => kind.AddsUp).Select(kind => kind.Type).ToHashSet();

    public static QuestPlace PlaceOf(ProgressType type) => All.FirstOrDefault(kind => kind.Type == type)?.DoneAt ?? QuestPlace.Nowhere;
}
