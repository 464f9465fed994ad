using System.Globalization;
using Newtonsoft.Json;

namespace Hairpin.Game;

// The text forms of parameters. They are what saved games hold, and the same on every machine.

/// <summary>"True" or "False"; read in any case.</summary>
public sealed class BoolParameter(bool defaultValue = false) : GenericParameter<bool>(defaultValue)
{
    protected override bool Parse(string text) => bool.Parse(text);

    protected override string Format(bool value) => value.ToString();
}

/// <summary>Digits; a number that is too large is refused.</summary>
public sealed class IntParameter(int defaultValue = 0) : GenericParameter<int>(defaultValue)
{
    protected override int Parse(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : throw new FormatException($"'{text}' is no integer.");

    protected override string Format(int value) => value.ToString(CultureInfo.InvariantCulture);
}

/// <summary>Written with 7 significant digits.</summary>
public sealed class FloatParameter(float defaultValue = 0) : GenericParameter<float>(defaultValue)
{
    protected override float Parse(string text) => NumberText.Parse<float>(text);

    protected override string Format(float value) => value.ToString("G7", CultureInfo.InvariantCulture);
}

/// <summary>Written with 15 significant digits.</summary>
public sealed class DoubleParameter(double defaultValue = 0) : GenericParameter<double>(defaultValue)
{
    protected override double Parse(string text) => NumberText.Parse<double>(text);

    protected override string Format(double value) => value.ToString("G15", CultureInfo.InvariantCulture);
}

/// <summary>The text as it is.</summary>
public sealed class StringParameter(string defaultValue = "") : GenericParameter<string>(defaultValue)
{
    protected override string Parse(string text) => text;

    protected override string Format(string value) => value;
}

/// <summary>Written by the member's name; read by name, in its exact case, or by number.</summary>
public sealed class EnumParameter<T>(T defaultValue = default) : GenericParameter<T>(defaultValue) where T : struct, Enum
{
    protected override T Parse(string text) =>
        Enum.TryParse<T>(text, out var value) ? value : throw new FormatException($"'{text}' is no {typeof(T).Name}.");

    protected override string Format(T value) => value.ToString();
}

/// <summary>A list or a record, as compact JSON without type names.</summary>
public sealed class JsonParameter<T>(T defaultValue) : GenericParameter<T>(defaultValue)
{
    readonly string _defaultText = JsonConvert.SerializeObject(defaultValue);

    protected override T Parse(string text)
    {
        try
        {
            return JsonConvert.DeserializeObject<T>(text)!;
        }
        catch (JsonException error)
        {
            throw new FormatException(error.Message, error);
        }
    }

    protected override string Format(T value) => JsonConvert.SerializeObject(value);

    protected override T FreshDefault() => Parse(_defaultText);
}

/// <summary>Reads what the two floating-point kinds have written.</summary>
file static class NumberText
{
    /// <summary>The largest number, rounded to the digits that are saved, is just out of range, and must not become infinity.</summary>
    public static T Parse<T>(string text) where T : IFloatingPointIeee754<T>, IMinMaxValue<T>
    {
        var value = T.Parse(text, CultureInfo.InvariantCulture);
        return T.IsInfinity(value) && text.Any(char.IsAsciiDigit) ? T.CopySign(T.MaxValue, value) : value;
    }
}
