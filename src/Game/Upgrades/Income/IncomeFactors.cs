namespace Hairpin.Game;

/// <summary>Something that raises all income by a share of it, or lowers it.</summary>
/// <param name="Name">A term.</param>
/// <param name="Percent">Below 0 for what lowers it.</param>
public sealed record IncomeShare(string Name, string Icon, double Percent);

/// <summary>
/// All that multiplies what a tick of driving earns, but for the perks that fire by chance. The pay is reckoned with these numbers, and
/// whoever tells the player what his income is or is made of reads them too.
/// </summary>
public sealed class IncomeFactors
{
    [Inject] ILevelSettingsProvider _stats = null!;
    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject(Optional = true)] F1BoostSettings? _formula = null;
    [Inject(Optional = true)] IRoadQuestTradeoffs? _cargo = null;

    /// <summary>What a tick of driving pays.</summary>
    public double OfTick => _stats.GetFinalIncome() * OnTop;

    public float CardPercent =>
        EventManager.IsCardUnlocked(CardUpgradeType.OverallIncome) ? EventManager.GetCardEffectValue(CardUpgradeType.OverallIncome) : 0;

    /// <summary>What comes on top of the car's own income, whichever car it is.</summary>
    public double OnTop => ApplyPercentIncrease(ApplyPercentIncrease(1, ResolveInventoryOverallProfitPercent()), CardPercent);

    /// <summary>What a shift or an overtaken car pays, of which the car's own income upgrade gives so much.</summary>
    public double OfShift(double own)
    {
        var amount = own * BoostManager.TotalMultiplier * EventManager.GetUpgradeButtonsIncomeMultiplier();
        amount += amount * (CardPercent + ResolveInventoryOverallProfitPercent()) / 100;
        return EventManager.FormulaActive && _formula is { } formula ? amount * formula.f1IncomeMultiplier : amount;
    }

    /// <summary>Those that count now. The boosts have a list of their own: <see cref="BoostManager.ActiveBoosts"/>.</summary>
    public IReadOnlyList<IncomeShare> Shares
    {
        get
        {
            var driver = InventoryEventManager.GetPlayerEquipedItemsDynamicAttribute?.Invoke() ?? 0;
            IncomeShare[] all =
            [
                new("Driver/WhatYouWear", "hat", driver),
                new("CoPilot/Title", $"faces/{InventoryEventManager.GetInvitedCoPilot?.Invoke()?.Name}", ResolveInventoryOverallProfitPercent() - driver),
                new("Generic/BoostStation", "cards", CardPercent),
                new("Offer/F1", "formula", FormulaPercent),
                new("RoadQuest/Delivery", "logs", -CargoPercent),
            ];
            return Array.FindAll(all, share => Math.Abs(share.Percent) >= 0.05);
        }
    }

    /// <summary>What the driver and his co-pilot wear adds.</summary>
    public static float ResolveInventoryOverallProfitPercent() => MathF.Max(InventoryEventManager.GetOverallDynamicAttribute?.Invoke() ?? 0, 0);

    /// <summary>A percentage below 0 counts as 0.</summary>
    static double ApplyPercentIncrease(double value, float percentage) => percentage > 0 ? value + value * percentage / 100 : value;

    /// <summary>The formula car pays more, and more often.</summary>
    double FormulaPercent => EventManager.FormulaActive
        ? 100 * (OfferEffects.FormulaIncome * _gameSettings.MoneyEarnInterval() / _gameSettings.GetF1MoneyEarnInterval() - 1)
        : 0;

    double CargoPercent => _cargo?.ActiveTradeoff is { tradeoffType: RoadQuestTradeoffType.Income } cargo ? 100 * cargo.tradeoffAmount : 0;
}
