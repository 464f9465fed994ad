using static Hairpin.Game.OfferRewardedType;

namespace Hairpin.Content;

/// <summary>Marks a <c>static OfferKind ()</c>: something that is offered beside the road for a clip.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OfferAttribute : Attribute;

/// <summary>The kinds of offer. How often each comes, and for how long it works, is written in RewardedOffers.csv.</summary>
static class Offers
{
    const double CashInUpgrades = 2;

    public static IReadOnlyList<OfferKind> All => [.. Marked.With<OfferAttribute, Func<OfferKind>>().Select(mark => mark.Method())];

    [Offer]
    static OfferKind Money() => new(Cash, Sprite.Named("money_3"), Theme.Income.Top)
    {
        Pay = (RewardType.Money, () => CashInUpgrades * Container.Current.Resolve<ILevelMoneySettingsProvider>().GetUpgradeMoney()),
    };

    [Offer]
    static OfferKind Income() => new(IncomeBoost, Sprite.Named("income"), Theme.Income.Top)
    {
        Factor = settings => settings.GetIncomeBoostData().Multiplier,
        Seconds = settings => 60 * settings.GetIncomeBoostData().Minutes,
    };

    [Offer]
    static OfferKind Power() => new(PerformanceBoost, Sprite.Named("boost"), Theme.Power.Top)
    {
        Factor = settings => settings.GetPerformanceBoostMultiplier(),
    };

    [Offer]
    static OfferKind Stamina() => new(DoubleStamina, Sprite.Named("stamina"), Theme.Stamina.Top)
    {
        Factor = settings => settings.GetStaminaBoostMultiplier(),
    };

    /// <summary>It stands in for the player's car.</summary>
    [Offer]
    static OfferKind RaceCar() => new(F1, Sprite.Named("formula"), Theme.Xp.Top);

    [SheetCheck]
    static void Check(CrestwayData data)
    {
        var kinds = All.ToDictionary(kind => kind.Type);
        foreach (var row in data.RewardedOffers)
        {
            if (!kinds.TryGetValue(row.OfferType, out var kind))
                throw Sheet.Fault(row, nameof(row.OfferType), $"the game can't give {row.OfferType}; it gives {string.Join(", ", kinds.Keys.Order())}");
            Sheet.RequireWords(row, nameof(row.OfferType), kind.Name);
            Sheet.RequireWords(row, nameof(row.OfferType), kind.Description);
            Sheet.RequireNotNegative(row, nameof(row.Weight), row.Weight);
            if (kind is { Pay: null, Seconds: null }) Sheet.RequireAbove(0, row, nameof(row.Seconds), row.Seconds);
            else if (row.Seconds != 0) throw Sheet.Fault(row, nameof(row.Seconds), $"this kind of offer doesn't ask for it: write 0");
        }
        Sheet.RequireOneRowEach("RewardedOffers", data.RewardedOffers, row => row.OfferType, kinds.Keys);
    }
}
