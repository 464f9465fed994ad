using System.Globalization;
using static Hairpin.Game.CardUpgradeType;

namespace Hairpin.Game;

/// <summary>Answers what the cards do: the rest of the game only asks for a card's effect.</summary>
public sealed class CardStatsController : Component
{
    [Inject] ICardUpgradeDatabaseProvider _cardUpgradeDatabaseProvider = null!;
    [Inject] ILevelSettingsProvider _levelSettingsProvider = null!;

    public required CardUpgradeManager CardManager { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.GetCardUpgradeMultiplier, GetCardUpgradeMultiplier);
        wires.On(ref EventManager.GetNextCardUpgradeMultiplier,
            card => CardManager.GetMultiplierByLevel(card, CardManager.GetLevel(card) + 1));
        wires.On(ref EventManager.GetCardEffectValue, GetCardEffectValue);
        wires.On(ref EventManager.GetCardExactEffectValue, GetCardExactEffectValue);
        wires.On(ref EventManager.GetCardEffectSign, card => card.Sign());
        wires.On(ref EventManager.IsCardEffectSignSideLeft, sign => sign is "+" or "x");
    }

    /// <summary>An effect with its sign on the side where it belongs.</summary>
    public static string WithSign(float value, string format, string sign)
    {
        if (sign == "%") return Localization.Percent(value, format);

        var number = value.ToString(format, CultureInfo.CurrentCulture);
        return EventManager.IsCardEffectSignSideLeft(sign) ? sign + number : number + sign;
    }

    float GetCardUpgradeMultiplier(CardUpgradeType card) => CardManager.GetMultiplierByLevel(card, CardManager.GetLevel(card));

    float GetCardEffectValue(CardUpgradeType card)
    {
        var basis = _cardUpgradeDatabaseProvider.GetDefaultValue(card);
        return card switch
        {
            OfflineEarningTime => EventManager.IsCardUnlocked(card) ? basis * GetCardUpgradeMultiplier(card) : basis,
            OfflineEarningMultiplier => BaseEffectOf(card) * basis,
            _ => GetCardExactEffectValue(card),
        };
    }

    /// <summary>As it is printed on the card, without the minutes and factors that time away starts from.</summary>
    float GetCardExactEffectValue(CardUpgradeType card) =>
        card == OpeningBonus ? WelcomeGift.Of(_levelSettingsProvider.LevelSettings, BaseEffectOf(card)) : BaseEffectOf(card);

    float BaseEffectOf(CardUpgradeType card) =>
        EventManager.IsCardUnlocked(card) ? GetCardUpgradeMultiplier(card) : _cardUpgradeDatabaseProvider.GetDefaultValue(card);
}
