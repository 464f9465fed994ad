namespace Hairpin.Content;

/// <summary>Places the rules of earning and spending.</summary>
static class UpgradeResidents
{
    [Resident(Home.Core)]
    static SceneObject Upgrades() => new("Upgrades")
    {
        Components =
        {
            new UpgradeShop(),
            new CurrencyEarnPointController(),
            new BoostManager
            {
                ActiveBoosts =
                [
                    new(BoostType.KeyBoost, new KeyBooster(), Infinite: true),
                    new(BoostType.GeneratorBoost, new GeneratorBooster(), Infinite: true),
                    new(BoostType.TuningMultiplierBoost, new TuningMultiplierBooster(), Infinite: true),
                    new(BoostType.IncomeBoost, new AdBooster()),
                    new(BoostType.ProfitX2, new FixedBooster(2)),
                    new(BoostType.ProfitX5, new FixedBooster(5)),
                    new(BoostType.ForeverX2, new FixedBooster(2)),
                ],
            },
        },
    };
}
