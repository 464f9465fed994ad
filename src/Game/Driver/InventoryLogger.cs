using System.Globalization;
using System.Runtime.CompilerServices;

namespace Hairpin.Game;

/// <summary>What the driver's inventory has to say to a developer. It is off at first; the console's page "Log" has its topic too.</summary>
public static class InventoryLogger
{
    const string Topic = "Inventory";

    public static bool IsLoggingEnabled
    {
        get => TraceLog.Topics.TryGetValue(Topic, out var isOn) && isOn;
        set => TraceLog.Topics[Topic] = value;
    }

    public static void Log(ref InventoryLine line)
    {
        if (IsLoggingEnabled) Engine.Log.Info($"[INFO] {line.Text}");
    }

    public static void LogWarning(ref InventoryLine line)
    {
        if (IsLoggingEnabled) Engine.Log.Warning($"[WARNING] {line.Text}");
    }

    public static void LogError(ref InventoryLine line)
    {
        if (IsLoggingEnabled) Engine.Log.Error($"[ERROR] {line.Text}");
    }
}

/// <summary>The text of a line. While the log is off, nothing in its braces is looked at.</summary>
[InterpolatedStringHandler]
public ref struct InventoryLine
{
    DefaultInterpolatedStringHandler _text;

    public InventoryLine(int literalLength, int formattedCount, out bool isOn)
    {
        isOn = InventoryLogger.IsLoggingEnabled;
        if (isOn) _text = new(literalLength, formattedCount, CultureInfo.InvariantCulture);
    }

    internal string Text => _text.ToStringAndClear();

    public void AppendLiteral(string text) => _text.AppendLiteral(text);

    public void AppendFormatted<T>(T value) => _text.AppendFormatted(value);
}
