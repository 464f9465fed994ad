namespace Hairpin.Content;

// What the controls of the kit hand to whoever builds a screen: the pieces that a controller writes to.

/// <summary>A button of the kit. Switched off, it turns grey as if it were too expensive.</summary>
public class KitButton : QVButton
{
    /// <summary>Its words or its price; empty if it has none.</summary>
    public required Text Label { get; init; }

    public required Solid Body { get; init; }

    /// <summary>Its own picture, where that isn't the <see cref="Text.Icon"/> of its label.</summary>
    public Image? Icon { get; init; }

    public Paint Paint { get; set; } = Theme.Blue;

    public ControlState Look => State == ControlState.Normal && !Interactable ? ControlState.TooExpensive : State;
}

public sealed class UpgradeCardView : KitButton
{
    public required Text Value { get; init; }
    public required Text Level { get; init; }
    public required StepsFill Steps { get; init; }

    /// <summary>The key at the end of the steps.</summary>
    public required Image Key { get; init; }

    public required Text Price { get; init; }
}

/// <summary>A card with a picture: an item, a car, a tuning step.</summary>
public class CardView : KitButton
{
    /// <summary>The red NEW over its corner; off at first.</summary>
    public required SceneObject New { get; init; }
}

public sealed class ItemCardView : CardView
{
    public required Text Level { get; init; }

    /// <summary>Lies under the label; off at first.</summary>
    public required BarView Progress { get; init; }
}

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

public sealed class BarView : Component
{
    public required BarFill Fill { get; init; }
    public required Text Label { get; init; }
}

/// <summary>An icon with its number: a counter, a timer, a reward.</summary>
public class AmountView : Component, IStateful
{
    public required Image Icon { get; init; }
    public required Text Amount { get; init; }
    public ControlState State { get; set; }
}

public sealed class CounterView : AmountView
{
    /// <summary>Leads to where more can be had; off at first.</summary>
    public required QVButton Plus { get; init; }
}

/// <summary>A popup or a bottom panel.</summary>
public class FrameView : Component
{
    public required Text Title { get; init; }

    /// <summary>Where its content goes.</summary>
    public required SceneObject Room { get; init; }
}

public sealed class PopupView : FrameView
{
    /// <summary>It does nothing until somebody listens to it.</summary>
    public required KitButton Close { get; init; }
}

/// <summary>A car with its words: on a stage, in a pin, on a loading bar.</summary>
public sealed class CarView : Component
{
    public required Image Car { get; init; }
    public required Text Label { get; init; }
}

public sealed class MapSignView : Component, IStateful
{
    public required Text Title { get; init; }
    public required Text Below { get; init; }
    public ControlState State { get; set; }
}

public sealed class RowView : Component, IStateful
{
    public required SceneObject Room { get; init; }
    public ControlState State { get; set; }
}

public sealed class DialView : Component
{
    public float Angle { get; set; } = DialFace.Up;
}
