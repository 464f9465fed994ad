using System.Globalization;

namespace Hairpin.Game;

/// <summary>One run of a timed event, from midnight UTC of its first day to the midnight after its last.</summary>
public sealed record ActiveEventInstance(EventTypes EventType, EventCategory Category, DateTime StartDateUtc, DateTime EndDateUtc)
{
    public const string UniqueDifficultyDataKey = "Event_Difficulty";

    const string DateFormat = "yyyy-MM-dd";

    /// <summary>When the player first entered this run.</summary>
    public DateTime? PlayerStartedDateUtc { get; set; }

    /// <summary>The key under which everything about this run is saved.</summary>
    public string UniqueKey => $"{EventType}_{StartDateUtc.ToString(DateFormat, CultureInfo.InvariantCulture)}";

    public bool HasPlayerParticipated => PlayerStartedDateUtc is not null;

    public TimeSpan TotalDuration => EndDateUtc - StartDateUtc;

    static DateTime Now => Quillon.GetTime();

    public static bool TryParseUniqueKey(string? key, out EventTypes type, out DateTime startDateUtc)
    {
        (type, startDateUtc) = (EventTypes.None, DateTime.MinValue);
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        return key?.Split('_') is [var name, var date]
            && Enum.TryParse(name, out type)
            && DateTime.TryParseExact(date, DateFormat, CultureInfo.InvariantCulture, utc, out startDateUtc);
    }

    public bool IsActive() => StartDateUtc <= Now && Now < EndDateUtc;

    public bool HasCompleted() => Now >= EndDateUtc;

    public TimeSpan GetRemainingTime() => HasCompleted() ? TimeSpan.Zero : EndDateUtc - Now;

    public TimeSpan GetPlayerElapsedTime() => Now - PlayerStartedDateUtc ?? TimeSpan.Zero;

    /// <summary>How much of the run is over, 0 to 1.</summary>
    public float GetEventProgress() => ProgressSince(StartDateUtc);

    /// <summary>How much is over of the time that was left when the player entered, 0 to 1.</summary>
    public float GetRelativeEventProgress() => ProgressSince(PlayerStartedDateUtc ?? StartDateUtc);

    float ProgressSince(DateTime start) => start >= EndDateUtc ? 1 : (float)Math.Clamp((Now - start) / (EndDateUtc - start), 0, 1);
}
