namespace Hairpin.Content;

/// <summary>An icon with its number: a counter, a timer, a reward.</summary>
public class AmountView : Component, IStateful
{
    public required Image Icon { get; init; }
    public required Text Amount { get; init; }
    public ControlState State { get; set; }
}

/// <summary>What the player owns of one currency.</summary>
public sealed class CounterView : AmountView
{
    /// <summary>Leads to where more can be had; off at first.</summary>
    public required QVButton Plus { get; init; }
}

/// <summary>A bar, and the words on or beside it.</summary>
public sealed class BarView : Component
{
    public required BarFill Fill { get; init; }
    public required Text Label { get; init; }
}

/// <summary>A car with its words: on a stage, in a pin, on a loading bar.</summary>
public sealed class CarView : Component
{
    public required Image Car { get; init; }
    public required Text Label { get; init; }
}

/// <summary>The head of an event.</summary>
public sealed class BannerView : Component
{
    public required Image Car { get; init; }
    public required Text Rule { get; init; }
    public required Text Time { get; init; }
}

/// <summary>A dial whose needle follows its angle; the zones of <see cref="WinArrowRotator"/> say what the angles mean.</summary>
public sealed class DialView : Component
{
    /// <summary>The words in its zones, from the smallest angle up.</summary>
    public required IReadOnlyList<Text> Factors { get; init; }

    public float Angle { get; set; } = DialFace.Up;
}

/// <summary>Something for sale: what it is called, its picture and how much of it there is.</summary>
public sealed class GoodsView : AmountView
{
    public required Text Title { get; init; }
}

/// <summary>A sign on the map: a name, and a note below it.</summary>
public sealed class MapSignView : Component, IStateful
{
    public required Text Title { get; init; }
    public required Text Below { get; init; }
    public ControlState State { get; set; }
}

/// <summary>A reward on a track.</summary>
public sealed class PinView : QVButton
{
    public required AmountView Reward { get; init; }

    /// <summary>How far the track must be filled.</summary>
    public required Text Needs { get; init; }

    public required SceneObject Dot { get; init; }
}

/// <summary>The quest on the driving screen, which is a button as a whole: its label is the task.</summary>
public sealed class QuestStripView : KitButton
{
    /// <summary>What a tap does once the quest is claimable: collect, or, where the prize is a place to go to, its name.</summary>
    public required Text Call { get; init; }

    public required BarView Progress { get; init; }

    /// <summary>What the group opens, and how many of its quests are done.</summary>
    public required AmountView Group { get; init; }

    public required AmountView Reward { get; init; }
}

/// <summary>A row of a list, whose colour follows its state.</summary>
public sealed class RowView : Component, IStateful
{
    public required SceneObject Room { get; init; }
    public ControlState State { get; set; }
}

/// <summary>A task in a list. The state of its row is that of the whole.</summary>
/// <param name="Points">Null where tasks give none.</param>
public sealed record TaskRowView(RowView Row, Text Task, BarView Progress, KitButton Collect, AmountView Reward, AmountView? Points, Image? Kind);

/// <summary>The card of one tuning step. Only its price is a button.</summary>
public sealed class TuningCardView : Component, IStateful
{
    public required Text Title { get; init; }
    public required Image Picture { get; init; }

    /// <summary>What the step gives; <see cref="Kind"/> is the colour behind it.</summary>
    public required Text Gives { get; init; }

    public required KitButton Buy { get; init; }
    public Paint Kind { get; set; } = Theme.Power;
    public ControlState State { get; set; }
}

/// <summary>The card of one upgrade, which is a button as a whole.</summary>
public sealed class UpgradeCardView : KitButton
{
    public required Text Value { get; init; }
    public required Text Level { get; init; }
    public required StepsFill Steps { get; init; }

    /// <summary>The key at the end of the steps.</summary>
    public required Image Key { get; init; }

    public required Text Price { get; init; }

    /// <summary>One that can be paid is worth a look, unless the money should be saved for power.</summary>
    public override Appeal Appeal => base.Appeal == Appeal.Usual && !WallWatch.CallsForPower ? Appeal.Main : base.Appeal;
}

/// <summary>The tab of a day.</summary>
public sealed class DayTabView : KitButton
{
    /// <summary>The padlock, in a corner of the paler number.</summary>
    public required CanvasGroup Lock { get; init; }

    public required SceneObject Done { get; init; }
    public required SceneObject Dot { get; init; }
}
