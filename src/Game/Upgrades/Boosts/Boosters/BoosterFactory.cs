namespace Hairpin.Game;

/// <summary>Knows what each boost is worth.</summary>
public static class BoosterFactory
{
    /// <exception cref="ArgumentOutOfRangeException">There is no such boost.</exception>
    public static IBoosterValueProvider GetBooster(BoostType type)
    {
        IBoosterValueProvider booster = type switch
        {
            BoostType.ProfitX2 or BoostType.ForeverX2 => new TimerBoosters(2),
            BoostType.ProfitX5 => new TimerBoosters(5),
            BoostType.IncomeBoost => new AdBooster(),
            BoostType.ClubBoost => new ClubBooster(),
            BoostType.GeneratorBoost => new GeneratorBooster(),
            BoostType.KeyBoost => new KeyBooster(),
            BoostType.TuningMultiplierBoost => new TuningMultiplierBooster(),
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, "There is no such boost."),
        };
        Container.Current.Inject(booster);
        return booster;
    }
}
