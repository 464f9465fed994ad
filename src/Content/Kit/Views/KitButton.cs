namespace Hairpin.Content;

/// <summary>A button of the kit. Switched off, it turns grey as if it were too expensive.</summary>
public class KitButton : QVButton
{
    static readonly Picture Film = Sprite.Named("film");

    /// <summary>Its words or its price; empty if it has none.</summary>
    public required Text Label { get; init; }

    public required Solid Body { get; init; }

    /// <summary>Its own picture, where that isn't the <see cref="Text.Icon"/> of its label.</summary>
    public Image? Icon { get; init; }

    /// <summary>Its colour while its state gives it no other.</summary>
    public Paint Paint { get; set; } = Theme.Blue;

    /// <summary>The state that it shows. Nothing that is switched off calls for a tap.</summary>
    public ControlState Look => State is ControlState.Normal or ControlState.Claimable && !Interactable ? ControlState.TooExpensive : State;

    /// <summary>As a player sees it: what glows, then what is golden or green. To a clip he goes by himself.</summary>
    public override Appeal Appeal =>
        LeadsOn ? Appeal.WayOn
        : Get<Attention>() is { IsMeant: true } ? Appeal.Calling
        : Look is ControlState.Free or ControlState.Locked || Label.Icon == Film || Get<Attention>() is { Urge: Urge.Offer } ? Appeal.Aside
        : Get<Attention>() is { CanWait: true } waiting && waiting.Asks() ? Appeal.Inviting
        : Paint == Theme.Yellow || Paint == Theme.Green || Look == ControlState.Claimable ? Appeal.Main
        : LeadsBack ? Appeal.WayBack
        : Appeal.Usual;

    public override void SetFace(Sprite face) => Paint = ((SolidShape)face).Paint;
}
