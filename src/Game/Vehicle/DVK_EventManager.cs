namespace Hairpin.Game;

/// <summary>What the player's car tells the rest of the game.</summary>
public static class DVK_EventManager
{
    /// <summary>In every physics step, with the speed in km/h.</summary>
    [ThreadStatic] public static Action<float>? CarControllerSpeedUpdate;

    /// <summary>Once for each time that the car's top-speed trigger was armed.</summary>
    [ThreadStatic] public static Action? MaxSpeedReached;

    /// <summary>Asks for the car's engine, for whoever listens.</summary>
    [ThreadStatic] public static Action? StartCar;

    /// <summary>Asks for the car to be put back where it began.</summary>
    [ThreadStatic] public static Action? RespawnCar;
}
