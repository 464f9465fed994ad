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

/// <summary>What the three kinds of number share.</summary>
public abstract class NumberParameter<T>(T defaultValue, string format) : GenericParameter<T>(defaultValue) where T : INumber<T>
{
    public Limits Limits { get; init; } = Limits.Signed;

    protected override string Format(T value) => value.ToString(format, CultureInfo.InvariantCulture);

    protected override bool MakesSense(T value) => Limits.Include(double.CreateChecked(value));
}

/// <summary>Digits; a number that is too large is refused.</summary>
public sealed class IntParameter(int defaultValue = 0) : NumberParameter<int>(defaultValue, "D")
{
    protected override int Parse(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : throw new FormatException($"'{text}' is no integer.");
}

/// <summary>Written with 7 significant digits.</summary>
public sealed class FloatParameter(float defaultValue = 0) : NumberParameter<float>(defaultValue, "G7")
{
    protected override float Parse(string text) => NumberText.Parse<float>(text);
}

/// <summary>Written with 15 significant digits.</summary>
public sealed class DoubleParameter(double defaultValue = 0) : NumberParameter<double>(defaultValue, "G15")
{
    protected override double Parse(string text) => NumberText.Parse<double>(text);
}

/// <summary>The text as it is.</summary>
public sealed class StringParameter(string defaultValue = "") : GenericParameter<string>(defaultValue)
{
    protected override string Parse(string text) => text;

    protected override string Format(string value) => value;
}

/// <summary>Written by the member's name; read by name, in its exact case, or by number.</summary>
public abstract class EnumParameter<T>(T defaultValue) : GenericParameter<T>(defaultValue) where T : struct, Enum
{
    protected override T Parse(string text) =>
        Enum.TryParse<T>(text, out var value) ? value : throw new FormatException($"'{text}' is no {typeof(T).Name}.");

    protected override string Format(T value) => value.ToString();

    protected override bool MakesSense(T value) => Enum.IsDefined(value);
}

public sealed class DriftDirectionParameter(DriftDirection defaultValue = default) : EnumParameter<DriftDirection>(defaultValue);

public sealed class LaneTypeParameter(LaneType defaultValue = default) : EnumParameter<LaneType>(defaultValue);

public sealed class LevelModeParameter(LevelMode defaultValue = default) : EnumParameter<LevelMode>(defaultValue);

public sealed class SceneTypeParameter(SceneType defaultValue = default) : EnumParameter<SceneType>(defaultValue);

public sealed class ScreenTypeParameter(ScreenType defaultValue = default) : EnumParameter<ScreenType>(defaultValue);

public sealed class EngineTypeParameter(VehicleSoundEngineType defaultValue = default)
    : EnumParameter<VehicleSoundEngineType>(defaultValue);

/// <summary>Compact JSON without type names.</summary>
public abstract class JsonParameter<T>(T defaultValue) : GenericParameter<T>(defaultValue)
{
    static readonly JsonSerializerSettings Settings = new()
    {
        Converters = { new FiniteNumbers(), new KnownMembers() },
        ContractResolver = LimitedContracts.Instance,
        NullValueHandling = NullValueHandling.Ignore,
    };

    readonly string _defaultText = JsonConvert.SerializeObject(defaultValue);

    protected override T Parse(string text)
    {
        // The reader would take an empty text for a missing value.
        if (string.IsNullOrWhiteSpace(text)) throw new FormatException("The text is empty.");
        try
        {
            return JsonConvert.DeserializeObject<T>(text, Settings)!;
        }
        catch (JsonException error)
        {
            throw new FormatException(error.Message, error);
        }
    }

    public override bool TrySalvage(string text)
    {
        try
        {
            if (RecordJson.Salvage<T>(text, out _) is not { } rest) return false;
            Value = rest;
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    protected override string Format(T value) => JsonConvert.SerializeObject(value);

    protected override T FreshDefault() => Parse(_defaultText);
}

/// <summary>A list may be missing, which is written "null".</summary>
public sealed class IntListParameter(List<int>? defaultValue = null) : JsonParameter<List<int>?>(defaultValue);

/// <inheritdoc cref="IntListParameter"/>
public sealed class StringListParameter(List<string>? defaultValue = null) : JsonParameter<List<string>?>(defaultValue);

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
