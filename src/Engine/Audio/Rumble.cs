namespace Hairpin.Engine;

/// <summary>Where the game asks for a vibration. The window passes it on to a gamepad, if there is one.</summary>
public static class Rumble
{
    /// <summary>With the strength from 0 to 1, and the seconds.</summary>
    [field: ThreadStatic] public static event Action<float, float>? Requested;

    /// <summary>Off until the game knows that the player wants it.</summary>
    [field: ThreadStatic] public static bool IsOn { get; set; }

    public static void Pulse(float strength, float seconds)
    {
        if (IsOn) Requested?.Invoke(strength, seconds);
    }
}
