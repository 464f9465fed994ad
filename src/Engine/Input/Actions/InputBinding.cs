namespace Hairpin.Engine;

/// <summary>
/// One way to work an <see cref="InputAction"/>. It names a single control, or two that pull against each other, or two such pairs.
/// </summary>
public sealed class InputBinding
{
    (Func<float>? Positive, Func<float>? Negative, Func<float>? Up, Func<float>? Down) _controls;

    /// <summary>The control scheme that it belongs to.</summary>
    public string Scheme { get; init; } = "";

    /// <summary>Counts up, or to the right.</summary>
    public string? Positive { get; init => _controls.Positive = Find(field = value); }

    /// <summary>Counts down, or to the left.</summary>
    public string? Negative { get; init => _controls.Negative = Find(field = value); }

    public string? Up { get; init => _controls.Up = Find(field = value); }
    public string? Down { get; init => _controls.Down = Find(field = value); }

    public float Scale { get; init; } = 1;

    /// <summary>What the device says when it rests, and when it is worked to its end; empty if that is 0 and 1.</summary>
    public IReadOnlyList<float> Range { get; init; } = [];

    /// <summary>Whether the device can be read at all.</summary>
    public bool IsRead => _controls != default;

    internal Vector2 Read() => Scale * new Vector2(Difference(_controls.Positive, _controls.Negative), Difference(_controls.Up, _controls.Down));

    static Func<float>? Find(string? path) => path is null ? null : DeviceControls.Find(path);

    float Difference(Func<float>? more, Func<float>? less) => Share(more) - Share(less);

    float Share(Func<float>? control) => control is null ? 0 : Range is [var rest, var end] ? (control() - rest) / (end - rest) : control();
}
