using System.Globalization;
using System.Runtime.CompilerServices;

namespace Hairpin.Engine;

/// <summary>Lines of the log that only a developer wants, by topic. All are off at first, and a line that is off makes no garbage.</summary>
public static class TraceLog
{
    /// <summary>Every topic that has had something to say, and whether it is written.</summary>
    [field: ThreadStatic]
    public static Dictionary<string, bool> Topics => field ??= [];

    public static void Write(string topic, [InterpolatedStringHandlerArgument(nameof(topic))] ref TraceLine line)
    {
        if (Topics[topic]) Log.Info($"[{topic}] {line.Text}");
    }

    public static bool IsOn(string topic) => Topics.TryGetValue(topic, out var isOn) ? isOn : Topics[topic] = false;
}

/// <summary>The text of a line. While its topic is off, nothing in its braces is looked at.</summary>
[InterpolatedStringHandler]
public ref struct TraceLine
{
    DefaultInterpolatedStringHandler _text;

    public TraceLine(int literalLength, int formattedCount, string topic, out bool isOn)
    {
        isOn = TraceLog.IsOn(topic);
        if (isOn) _text = new(literalLength, formattedCount, CultureInfo.InvariantCulture);
    }

    internal string Text => _text.ToStringAndClear();

    public void AppendLiteral(string text) => _text.AppendLiteral(text);

    public void AppendFormatted<T>(T value) => _text.AppendFormatted(value);

    public void AppendFormatted<T>(T value, string? format) => _text.AppendFormatted(value, format);
}
