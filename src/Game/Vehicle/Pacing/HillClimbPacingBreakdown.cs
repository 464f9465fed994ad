namespace Hairpin.Game;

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
        if (powerIntervals is null) return inputs with { RawBeforeClamp = basePower, AppliedPower = basePower };
        if (modifiers.UseForcedPower) return inputs with { RawBeforeClamp = modifiers.ForcedPower, AppliedPower = modifiers.ForcedPower };

        var raw = modifiers.ExtraBoostPower + modifiers.PowerScale * basePower - terrainDifficulty;
        var clamped = MathF.Max(MathF.Min(raw, max), min);
        var floor = MathF.Max(modifiers.MinEffectivePower, modifiers.TopSpeedFloorPower);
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
