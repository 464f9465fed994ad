using System.Globalization;

namespace Hairpin.Game;

/// <summary>One run of a timed event, from midnight UTC of its first day to the midnight after its last.</summary>
public sealed record ActiveEventInstance(EventTypes EventType, EventCategory Category, DateTime StartDateUtc, DateTime EndDateUtc)
{
    public const string UniqueDifficultyDataKey = "Event_Difficulty";

    internal const string DateFormat = "yyyy-MM-dd";

    /// <summary>That of a day without an event.</summary>
    public static ActiveEventInstance None => new(EventTypes.None, EventCategory.None, CurrentUtcTime, CurrentUtcTime);

    /// <summary>When the player first entered this run.</summary>
    public DateTime? PlayerStartedDateUtc { get; set; }

    /// <summary>The key under which everything about this run is saved.</summary>
    public string UniqueKey => $"{EventType}_{StartDateUtc.ToString(DateFormat, CultureInfo.InvariantCulture)}";

    public bool HasPlayerParticipated => PlayerStartedDateUtc is not null;

    public TimeSpan TotalDuration => EndDateUtc - StartDateUtc;

    public static DateTime CurrentUtcTime => Quillon.GetTime();

    public bool IsActive() => StartDateUtc <= CurrentUtcTime && CurrentUtcTime < EndDateUtc;

    public bool HasCompleted() => CurrentUtcTime >= EndDateUtc;

    public TimeSpan GetRemainingTime() => HasCompleted() ? TimeSpan.Zero : EndDateUtc - CurrentUtcTime;

    public TimeSpan GetPlayerElapsedTime() => CurrentUtcTime - PlayerStartedDateUtc ?? TimeSpan.Zero;

    /// <summary>How much of the run is over, 0 to 1.</summary>
    public float GetEventProgress() => ProgressSince(StartDateUtc);

    /// <summary>How much is over of the time that was left when the player entered, 0 to 1.</summary>
    public float GetRelativeEventProgress() => ProgressSince(PlayerStartedDateUtc ?? StartDateUtc);

    float ProgressSince(DateTime start) => start >= EndDateUtc ? 1 : (float)Math.Clamp((CurrentUtcTime - start) / (EndDateUtc - start), 0, 1);
}

/// <summary>Reads the key of a run that was played earlier.</summary>
public static class ActiveEventInstanceParser
{
    public static bool TryParseUniqueKey(string? key, out EventTypes type, out DateTime startDateUtc)
    {
        (type, startDateUtc) = (EventTypes.None, DateTime.MinValue);
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        return key?.Split('_') is [var name, var date]
            && Enum.TryParse(name, out type)
            && DateTime.TryParseExact(date, ActiveEventInstance.DateFormat, CultureInfo.InvariantCulture, utc, out startDateUtc);
    }
}
