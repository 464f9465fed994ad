namespace Hairpin.Game;

/// <summary>What boosts, perks and rescues do to a car's power. Start from <see cref="Default"/>.</summary>
public record struct HillClimbPacingModifiers
{
    public static HillClimbPacingModifiers Default => new() { PowerScale = 1 };

    /// <summary>Added before the power is clamped.</summary>
    public float ExtraBoostPower { get; set; }

    public float PowerScale { get; set; }

    /// <summary>A floor, if positive. Floors may lift the power above its range.</summary>
    public float MinEffectivePower { get; set; }

    public float ForcedPower { get; set; }
    public bool UseForcedPower { get; set; }

    /// <summary>Another floor, if positive.</summary>
    public float TopSpeedFloorPower { get; set; }
}

/// <summary>A car's effective power, with everything that went into it.</summary>
public readonly record struct HillClimbPacingBreakdown
{
    public float BasePower { get; init; }
    public float TerrainDifficulty { get; init; }
    public float PowerScale { get; init; }
    public float ExtraBoostPower { get; init; }
    public float RawBeforeClamp { get; init; }
    public float AppliedPower { get; init; }
    public float ClampMin { get; init; }
    public float ClampMax { get; init; }
    public bool ClampedToMin { get; init; }
    public bool ClampedToMax { get; init; }
    public bool UsedForcedPower { get; init; }

    public static HillClimbPacingBreakdown Compute(
        float basePower, float terrainDifficulty, PowerIntervalsSO? powerIntervals, HillClimbPacingModifiers modifiers)
    {
        var (min, max) = powerIntervals?.AbsolutePower ?? default;
        var inputs = new HillClimbPacingBreakdown
        {
            BasePower = basePower,
            TerrainDifficulty = terrainDifficulty,
            PowerScale = modifiers.PowerScale,
            ExtraBoostPower = modifiers.ExtraBoostPower,
            UsedForcedPower = modifiers.UseForcedPower,
            ClampMin = min,
            ClampMax = max,
        };
        if (powerIntervals is null)
            return inputs with { RawBeforeClamp = basePower, AppliedPower = basePower };
        if (modifiers.UseForcedPower)
            return inputs with { RawBeforeClamp = modifiers.ForcedPower, AppliedPower = modifiers.ForcedPower };

        float raw = modifiers.ExtraBoostPower + modifiers.PowerScale * basePower - terrainDifficulty;
        float clamped = MathF.Max(MathF.Min(raw, max), min);
        float floor = MathF.Max(modifiers.MinEffectivePower, modifiers.TopSpeedFloorPower);
        return inputs with
        {
            RawBeforeClamp = raw,
            AppliedPower = floor > 0 ? MathF.Max(clamped, floor) : clamped,
            ClampedToMin = raw < min,
            ClampedToMax = raw > max,
        };
    }

    public string FormatClampFlags() => this switch
    {
        { UsedForcedPower: true } => "forced",
        { ClampedToMin: true, ClampedToMax: true } => "clamp min+max",
        { ClampedToMin: true } => "CLAMP MIN",
        { ClampedToMax: true } => "CLAMP MAX",
        _ => "in range",
    };
}
