namespace Hairpin.Game;

/// <summary>A challenge of the event in Tokyo.</summary>
public sealed class JapanEventData
{
    public WeekendEventData WeekendEventData { get; init; } = new();
}

/// <summary>A challenge of the event on the Autobahn.</summary>
public sealed class GermanEventData
{
    public WeekendEventData WeekendEventData { get; init; } = new();
}

/// <summary>A challenge of the event in Dubai.</summary>
public sealed class DubaiEventData
{
    public WeekendEventData WeekendEventData { get; init; } = new();
}

/// <summary>A challenge of the event in the American countryside.</summary>
public sealed class AmericanEventData
{
    public WeekendEventData WeekendEventData { get; init; } = new();
}
