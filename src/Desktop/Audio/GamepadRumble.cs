using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Hairpin.Desktop;

/// <summary>
/// Shakes the gamepad that was plugged in when the game started. Raylib's window can't, so this asks the system: force feedback on
/// Linux, XInput on Windows. Elsewhere, or without a gamepad, it does nothing.
/// </summary>
sealed unsafe class GamepadRumble : IDisposable
{
    const string LinuxDevices = "/dev/input/by-id";
    const ushort ForceFeedback = 0x15, RumbleEffect = 0x50;
    const uint UploadEffect = 0x40304580;

    readonly SafeFileHandle? _linuxPad = OperatingSystem.IsLinux() ? OpenLinuxPad() : null;
    bool _hasWindowsPad = OperatingSystem.IsWindows();
    short _effectId = -1;
    double _stopsAt = double.PositiveInfinity;

    public GamepadRumble() => Rumble.Requested += Shake;

    /// <summary>Call it in every frame: on Windows the motors run until they are told to stop.</summary>
    public void Watch()
    {
        if (Time.Unscaled >= _stopsAt) SetWindowsMotors(0, double.PositiveInfinity);
    }

    public void Dispose()
    {
        Rumble.Requested -= Shake;
        SetWindowsMotors(0, double.PositiveInfinity);
        _linuxPad?.Dispose();
    }

    static SafeFileHandle? OpenLinuxPad()
    {
        try
        {
            return Directory.EnumerateFiles(LinuxDevices, "*-event-joystick").FirstOrDefault() is { } path
                ? File.OpenHandle(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite)
                : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    void Shake(float strength, float seconds)
    {
        var level = (ushort)(strength * ushort.MaxValue);
        SetWindowsMotors(level, Time.Unscaled + seconds);
        if (_linuxPad is null) return;

        var length = (ushort)(seconds * 1000);
        var effect = new Effect { Type = RumbleEffect, Id = _effectId, Milliseconds = length, Strong = level, Weak = level };
        if (ioctl(_linuxPad, UploadEffect, &effect) < 0) return;
        _effectId = effect.Id;
        var play = new InputEvent { Type = ForceFeedback, Code = effect.Id, Value = 1 };
        write(_linuxPad, &play, sizeof(InputEvent));
    }

    void SetWindowsMotors(ushort level, double until)
    {
        var bothMotors = level * 0x10001u;
        _hasWindowsPad = _hasWindowsPad && XInputSetState(0, &bothMotors) == 0;
        _stopsAt = until;
    }

    [DllImport("libc")]
    static extern int ioctl(SafeFileHandle device, nuint request, Effect* effect);

    [DllImport("libc")]
    static extern nint write(SafeFileHandle device, InputEvent* data, nint length);

    [DllImport("xinput9_1_0.dll")]
    static extern uint XInputSetState(uint pad, uint* motors);

    [StructLayout(LayoutKind.Explicit, Size = 48)]
    struct Effect
    {
        [FieldOffset(0)] public ushort Type;
        [FieldOffset(2)] public short Id;
        [FieldOffset(10)] public ushort Milliseconds;
        [FieldOffset(16)] public ushort Strong;
        [FieldOffset(18)] public ushort Weak;
    }

    [StructLayout(LayoutKind.Explicit, Size = 24)]
    struct InputEvent
    {
        [FieldOffset(16)] public ushort Type;
        [FieldOffset(18)] public short Code;
        [FieldOffset(20)] public int Value;
    }
}
