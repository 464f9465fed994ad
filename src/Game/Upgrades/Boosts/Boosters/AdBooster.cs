namespace Hairpin.Game;

/// <summary>The boost that a watched clip gives, as strong as its offer says.</summary>
public sealed class AdBooster : IBoosterValueProvider
{
    public double GetBoosterValue() => EventManager.GetOfferEffect(OfferRewardedType.IncomeBoost);
}
