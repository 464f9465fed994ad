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
                    new(BoostType.KeyBoost, infinite: true),
                    new(BoostType.GeneratorBoost, infinite: true),
                    new(BoostType.TuningMultiplierBoost, infinite: true),
                    new(BoostType.IncomeBoost),
                    new(BoostType.ProfitX2),
                    new(BoostType.ProfitX5),
                    new(BoostType.ForeverX2),
                    new(BoostType.ClubBoost),
                ],
            },
        },
    };
}
