namespace Hairpin.Engine;

/// <summary>The four round buttons go by where they lie: each maker prints other signs on them.</summary>
public enum GamepadButton
{
    South,
    East,
    West,
    North,
    LeftShoulder,
    RightShoulder,
    LeftStick,
    RightStick,
    Up,
    Down,
    Left,
    Right,
    Start,
    Select,
}

/// <summary>A device with two sticks. Asked once a frame.</summary>
public interface IGamepad
{
    bool IsConnected { get; }

    /// <summary>From -1 to 1, right and up being positive.</summary>
    Vector2 LeftStick { get; }

    /// <inheritdoc cref="LeftStick"/>
    Vector2 RightStick { get; }

    /// <summary>From 0 to 1.</summary>
    float LeftTrigger { get; }

    /// <inheritdoc cref="LeftTrigger"/>
    float RightTrigger { get; }

    bool IsDown(GamepadButton button);
}

/// <summary>A gamepad without a device, for tests and stages.</summary>
public sealed class StandInGamepad : IGamepad
{
    readonly HashSet<GamepadButton> _down = [];

    public bool IsConnected { get; set; } = true;
    public Vector2 LeftStick { get; set; }
    public Vector2 RightStick { get; set; }
    public float LeftTrigger { get; set; }
    public float RightTrigger { get; set; }

    public bool IsDown(GamepadButton button) => _down.Contains(button);

    public void Set(GamepadButton button, bool isDown) => _ = isDown ? _down.Add(button) : _down.Remove(button);
}

/// <summary>The player's gamepad, the same for a whole frame. Without one nothing is pressed. <see cref="Rumble"/> shakes it.</summary>
public static class Gamepad
{
    /// <summary>Sticks never rest exactly in their middle.</summary>
    const float DeadZone = 0.12f;

    static readonly GamepadButton[] Buttons = Enum.GetValues<GamepadButton>();

    [ThreadStatic] static uint _held;
    [ThreadStatic] static uint _heldBefore;

    /// <summary>Set by the window, or a <see cref="StandInGamepad"/>.</summary>
    [field: ThreadStatic] public static IGamepad? Device { get; set; }

    [field: ThreadStatic] public static bool IsConnected { get; private set; }
    [field: ThreadStatic] public static Vector2 LeftStick { get; private set; }
    [field: ThreadStatic] public static Vector2 RightStick { get; private set; }
    [field: ThreadStatic] public static float LeftTrigger { get; private set; }
    [field: ThreadStatic] public static float RightTrigger { get; private set; }

    public static bool Held(GamepadButton button) => (_held & Bit(button)) != 0;
    public static bool Pressed(GamepadButton button) => (_held & ~_heldBefore & Bit(button)) != 0;
    public static bool Released(GamepadButton button) => (~_held & _heldBefore & Bit(button)) != 0;

    internal static void BeginFrame()
    {
        _heldBefore = _held;
        _held = 0;
        IsConnected = Device?.IsConnected == true;
        if (!IsConnected)
        {
            (LeftStick, RightStick, LeftTrigger, RightTrigger) = (default, default, 0, 0);
            return;
        }

        (LeftStick, RightStick) = (Awake(Device!.LeftStick), Awake(Device.RightStick));
        (LeftTrigger, RightTrigger) = (Maths.Clamp01(Device.LeftTrigger), Maths.Clamp01(Device.RightTrigger));
        foreach (var button in Buttons) _held |= Device.IsDown(button) ? Bit(button) : 0;
    }

    /// <summary>Nothing within the dead zone, and from its edge on evenly up to 1.</summary>
    static Vector2 Awake(Vector2 stick)
    {
        var length = stick.Length();
        return length <= DeadZone ? default : stick / length * MathF.Min((length - DeadZone) / (1 - DeadZone), 1);
    }

    static uint Bit(GamepadButton button) => 1u << (int)button;
}
