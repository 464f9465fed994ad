namespace Hairpin.Content;

/// <summary>A card with a picture: an item, a car, a tuning step.</summary>
public class CardView : KitButton
{
    /// <summary>The red NEW over its corner; off at first.</summary>
    public required SceneObject New { get; init; }

    /// <summary>It can't be looked into, chosen or not.</summary>
    public bool IsShut { get; set; }

    /// <summary>The picture in its window is dark, with a padlock.</summary>
    public bool IsWindowDark => IsShut || Look == ControlState.Locked;
}

/// <summary>The card of a thing that is collected and levelled up.</summary>
public sealed class ItemCardView : CardView
{
    /// <summary>It gives the card its colour.</summary>
    public required Tier Tier { get; set; }

    /// <summary>Behind its picture, if that isn't the plain light of the tier.</summary>
    public Sprite? Window { get; set; }

    /// <summary>Its picture is pale: the thing isn't there, or can't be had.</summary>
    public bool IsPale { get; set; }

    public required Text Level { get; init; }

    /// <summary>Lies under the label; off at first.</summary>
    public required BarView Progress { get; init; }

    /// <summary>It is at its last level: the full bar asks for nothing.</summary>
    public bool IsMaxed { get; set; }
}
