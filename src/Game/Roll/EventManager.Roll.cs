namespace Hairpin.Game;

// The hub's members for the roll screen, which reveals the next car and its land.
public static partial class EventManager
{
    /// <summary>Asks for that car to be revealed in that scenery.</summary>
    [ThreadStatic] public static Action<CarType, RollScreenEnvironmentType>? RollScreenCameraFocusRequested;

    /// <summary>The reveal is over.</summary>
    [ThreadStatic] public static Action? RollScreenCameraFocusReleased;

    /// <summary>The reveal's transition covers the view.</summary>
    [ThreadStatic] public static Action? RollScreenTransitionCovered;
}
