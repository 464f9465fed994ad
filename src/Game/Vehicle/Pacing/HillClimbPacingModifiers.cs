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
