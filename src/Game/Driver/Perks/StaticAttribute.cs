namespace Hairpin.Game;

/// <summary>A perk of an item: for one that fires the chance in percent, for one that always acts its strength.</summary>
[SavedRecord]
public sealed class StaticAttribute
{
    public StaticAttribute()
    {
    }

    public StaticAttribute(StaticAttributeType type, float percentage, float seconds) =>
        (Type, Percentage, Duration, BaseDuration) = (type, percentage, seconds, seconds);

    public StaticAttributeType Type { get; set; }
    public float Percentage { get; set; }

    /// <summary>The seconds for which it acts, as the perks that lengthen it have left them.</summary>
    public float Duration { get; set; }

    /// <summary>The seconds for which it acts by itself; <see cref="float.MaxValue"/> for ever.</summary>
    public float BaseDuration { get; set; }
}
