using System.Globalization;

namespace Hairpin.Game;

/// <summary>The text of a remote value, read as whatever is wanted. Numbers and dates are the same in every country.</summary>
public readonly record struct ConvertibleConfig(string Value)
{
    public static implicit operator string(ConvertibleConfig config) => config.Value;
    public static implicit operator int(ConvertibleConfig config) => config.To<int>();
    public static implicit operator float(ConvertibleConfig config) => config.To<float>();
    public static implicit operator bool(ConvertibleConfig config) => config.To<bool>();

    /// <summary>An enumeration may be given by name or by number.</summary>
    /// <exception cref="FormatException">The text is no <typeparamref name="T"/>.</exception>
    /// <exception cref="InvalidCastException">No text could be one, or there is no such member.</exception>
    public T To<T>()
    {
        if (typeof(T).IsEnum) return (T)ToMember(typeof(T));
        try
        {
            return (T)Convert.ChangeType(Value, typeof(T), CultureInfo.InvariantCulture);
        }
        catch (InvalidCastException error)
        {
            throw InvalidCast(typeof(T), error);
        }
    }

    object ToMember(Type type)
    {
        if (int.TryParse(Value, CultureInfo.InvariantCulture, out var number)) return Enum.ToObject(type, number);
        return Enum.TryParse(type, Value, out var member) ? member : throw InvalidCast(type);
    }

    InvalidCastException InvalidCast(Type type, Exception? cause = null) => new($"Invalid cast from: {Value} to {type.Name}", cause);
}
