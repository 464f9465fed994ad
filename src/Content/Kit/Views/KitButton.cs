namespace Hairpin.Content;

/// <summary>A button of the kit. Switched off, it turns grey as if it were too expensive.</summary>
public class KitButton : QVButton
{
    /// <summary>Its words or its price; empty if it has none.</summary>
    public required Text Label { get; init; }

    public required Solid Body { get; init; }

    /// <summary>Its own picture, where that isn't the <see cref="Text.Icon"/> of its label.</summary>
    public Image? Icon { get; init; }

    /// <summary>Its colour while its state gives it no other.</summary>
    public Paint Paint { get; set; } = Theme.Blue;

    /// <summary>The state that it shows.</summary>
    public ControlState Look => State == ControlState.Normal && !Interactable ? ControlState.TooExpensive : State;

    public override void SetFace(Sprite face) => Paint = ((SolidShape)face).Paint;
}
