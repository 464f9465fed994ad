namespace Hairpin.Game;

/// <summary>The pedals and switches of whichever cars are under the player's control.</summary>
public sealed class DVK_InputManager : DVK_Singleton<DVK_InputManager>
{
    [ThreadStatic] public static Action? OnStartStopEngine;
    [ThreadStatic] public static Action? OnLowBeamHeadlights;
    [ThreadStatic] public static Action? OnHighBeamHeadlights;
    [ThreadStatic] public static Action? OnInteriorlights;
    [ThreadStatic] public static Action? OnIndicatorLeft;
    [ThreadStatic] public static Action? OnIndicatorRight;
    [ThreadStatic] public static Action? OnIndicatorHazard;
    [ThreadStatic] public static Action? OnGearShiftUp;
    [ThreadStatic] public static Action? OnGearShiftDown;
    [ThreadStatic] public static Action? OnTrailerDetach;
    [ThreadStatic] public static Action? OnChangeCamera;

    /// <summary>With true while the control for neutral is held.</summary>
    [ThreadStatic] public static Action<bool>? OnNGear;

    /// <summary>With true while the player looks back.</summary>
    [ThreadStatic] public static Action<bool>? OnLookBack;

    [ThreadStatic] public static Action<bool>? OnSlowMotion;

    /// <summary>Read by a car to which nobody has handed a record of their own.</summary>
    public DVK_Inputs inputs { get; } = new();
}
