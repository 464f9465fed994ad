namespace Hairpin.Game;

/// <summary>What a message of a lesson does.</summary>
public enum TutorialActionType
{
    /// <summary>Waits for the player to go on.</summary>
    None,

    /// <summary>Lifts a button above the chat, beside the guide, and waits for a tap on it.</summary>
    HighlightWithGuide,

    /// <summary>Goes on by itself after a while.</summary>
    AutoProceed,

    /// <summary>Lifts a button, and the guide steps back.</summary>
    Highlight,

    /// <summary>Shows a button in its place, and ends the lesson.</summary>
    HighlightWithoutForce,

    /// <summary>Like <see cref="None"/>; the lesson itself does something.</summary>
    Custom,
}

/// <summary>A message that points at a button, and the component that serves it once it has come.</summary>
public sealed class TutorialButtonMap(int stepIndex)
{
    public int StepIndex => stepIndex;
    public BaseTutorial? Tutorial { get; internal set; }
}

/// <summary>One lesson, and the name under which its completion is saved.</summary>
public sealed record TutorialDataSO(TutorialType TutorialType, string SaveKey)
{
    /// <summary>One term for each message, without its "Tutorial/".</summary>
    public IReadOnlyList<string> TutorialMessages { get; init; } = [];

    /// <summary>What each message does, by its place from 0.</summary>
    public IReadOnlyDictionary<int, TutorialActionType> MessageActions { get; init; } = new Dictionary<int, TutorialActionType>();

    public IReadOnlyList<TutorialButtonMap> ButtonMappings { get; init; } = [];

    /// <summary>How far above the canvas's middle the messages stand: as a rule over the car, which they mostly speak of.</summary>
    public float AnaYPos { get; init; } = 370;

    /// <summary>How far the guide stands from there on a wide page, where something else has his usual place.</summary>
    public Vector2 WideShift { get; init; }

    /// <summary>The screen or popup that it explains. It waits until that is on top and nothing else wants the player.</summary>
    public ScreenType Screen { get; init; } = ScreenType.Idle;

    /// <summary>It comes while the player drives, too: without it he gets no further. All others wait until the car rests.</summary>
    public bool StopsTheCar { get; init; }

    /// <summary>It leads away from the road: it waits until the player has driven on from wherever he was before, and he may decline.</summary>
    public bool IsInvitation { get; init; }

    /// <summary>On the road it waits until this is so: what it speaks of is there.</summary>
    public Func<bool>? IsOfUse { get; init; }

    /// <summary>Says when it may come, for one that belongs to no screen of its own.</summary>
    public Func<bool>? IsItsMoment { get; init; }

    /// <summary>How dark it is behind the guide, from 0 to 1.</summary>
    public float Darkness { get; init; } = 242 / 255f;

    /// <summary>Whoever has this car has passed the lesson's place: a saved game that comes without the lesson isn't stopped for it.</summary>
    public int PassedByCar { get; init; } = int.MaxValue;
}
