namespace Hairpin.Content;

/// <summary>Places the rules of boosts, with the kinds that there are.</summary>
static class BoostInstaller
{
    [Bindings]
    static void Bind(Container container) => container.BindAll<IncomeFactors>();

    [Resident(Home.Core)]
    static SceneObject Boosts() => new SceneObject("Boosts").With(new BoostManager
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
    });
}
