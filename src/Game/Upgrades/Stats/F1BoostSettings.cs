namespace Hairpin.Game;

/// <summary>The stats of the formula car, which stands in for the player's for a while.</summary>
public sealed record F1BoostSettings(float formulaAcceleration, float formulaTopSpeed, float f1IncomeMultiplier, float f1StaminaMultiplier);
