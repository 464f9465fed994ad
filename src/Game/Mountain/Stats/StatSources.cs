namespace Hairpin.Game;

/// <summary>The summed perks of what the driver wears. Nothing is bound under it until he can wear something.</summary>
public interface IPassiveStaticAttributeTotals
{
    float GetTotalPercent(StaticAttributeType attributeType);
}

/// <summary>Tells what the running road quest takes from the car. Nothing is bound under it until there are road quests.</summary>
public interface IRoadQuestTradeoffs
{
    /// <summary>The running quest of the loaded mode, if it has a trade-off.</summary>
    RoadQuestDataB? ActiveTradeoff { get; }
}

/// <summary>The stats of the formula car, which stands in for the player's for a while.</summary>
public sealed record F1BoostSettings(float formulaAcceleration, float formulaTopSpeed, float f1IncomeMultiplier, float f1StaminaMultiplier);
