namespace Hairpin.Game;

/// <summary>The graphics tiers. The player chooses among three neighbouring ones.</summary>
public enum QualityLevel
{
    Low,
    LowMid,
    Medium,
    MidHigh,
    High,
}
