namespace Hairpin.Game;

/// <summary>What a control says about itself. The rules choose the state; how it looks is the control's business.</summary>
public enum ControlState
{
    Normal,

    /// <summary>Sunk onto its lip, as any button is by itself under the finger.</summary>
    Pressed,

    /// <summary>Held to buy again and again.</summary>
    Held,

    /// <summary>The chosen one of a group, or the player's own row.</summary>
    Selected,

    /// <summary>Not now: grey, and it still shows its price.</summary>
    TooExpensive,

    /// <summary>A clip pays for it.</summary>
    Free,

    /// <summary>Not yet: a padlock.</summary>
    Locked,

    /// <summary>It waits for the player.</summary>
    Claimable,

    /// <summary>Done, taken or passed: a tick.</summary>
    Claimed,
}

/// <summary>A control whose look follows a <see cref="ControlState"/>.</summary>
public interface IStateful
{
    ControlState State { get; set; }
}
