namespace Hairpin.Engine;

/// <summary>Something that a player can do, whatever device he does it with.</summary>
public sealed class InputAction
{
    /// <summary>A control that is worked by half counts as pressed.</summary>
    const float PressPoint = 0.5f;

    public required string Name { get; init; }

    /// <summary>A button tells only that it goes down and up; any other action also each new value.</summary>
    public bool IsButton { get; init; }

    public InputBinding[] Bindings { get; init; } = [];

    /// <summary>Worked: a button was pressed, or the value is another one. <see cref="IsWorked"/> is true.</summary>
    public event Action<InputAction>? Performed;

    /// <summary>Let go. <see cref="IsWorked"/> is false.</summary>
    public event Action<InputAction>? Canceled;

    public bool IsWorked { get; private set; }

    /// <summary>That of the binding that is worked furthest.</summary>
    public Vector2 Value { get; private set; }

    public float Axis => Value.X;

    internal void Update(string? scheme)
    {
        var value = Vector2.Zero;
        foreach (var binding in Bindings)
        {
            if (!binding.IsRead || (scheme is not null && binding.Scheme != scheme)) continue;
            var read = binding.Read();
            if (read.LengthSquared() > value.LengthSquared()) value = read;
        }
        Take(value);
    }

    internal void Rest() => Take(Vector2.Zero);

    void Take(Vector2 value)
    {
        var (before, wasWorked) = (Value, IsWorked);
        Value = value;
        IsWorked = IsButton ? value.X >= PressPoint : value != Vector2.Zero;
        if (IsWorked && (!wasWorked || (!IsButton && value != before))) Performed?.Invoke(this);
        else if (wasWorked && !IsWorked) Canceled?.Invoke(this);
    }
}
