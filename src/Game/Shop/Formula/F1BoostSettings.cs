namespace Hairpin.Game;

/// <summary>The stats of the formula car, which stands in for the player's for a while.</summary>
public sealed class F1BoostSettings
{
    /// <summary>What a tick of driving earns. It follows the car that the formula car stands in for.</summary>
    public float formulaAcceleration { get; set; }

    public required float formulaTopSpeed { get; init; }
    public required float f1IncomeMultiplier { get; init; }
    public required float f1StaminaMultiplier { get; init; }
}
