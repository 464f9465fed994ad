using Hairpin.Game.ChestSystem;
using static Hairpin.Game.ChestType;

namespace Hairpin.Game.Tests;

public sealed class ChestRollTests : IDisposable
{
    readonly GameHost _game = GameHost.Bare();

    public ChestRollTests() => _game.Frame();

    CarCustomizationState Look => _game.Get<ICarModificationProvider>().GetCustomizationState(_game.Get<ICarModificationProvider>().GetCurrentLevelData()!);

    public void Dispose() => _game.Dispose();

    List<CustomizationCardData> Open(ChestType type, bool manipulated = false) => _game.Get<ChestOpener>()
        .GetRewards(_game.Get<IChestCollectionProvider>().GetChest(ChestContentType.Customization, type)!, manipulated, out _);

    [Theory, InlineData(COMMON, 1), InlineData(RARE, 2), InlineData(EPIC, 3), InlineData(LEGENDARY, 4), InlineData(MYTHICAL, 5)]
    public void A_car_that_owns_everything_still_gets_a_full_chest(ChestType type, int parts)
    {
        foreach (var item in Look.Catalogue.Customizations.SelectMany(slot => slot.Items)) Look.UnlockItem(item);
        _game.Get<IFeatureDataProvider>().FeatureUnlocked(FeatureType.CardUpgrade);

        for (var i = 0; i < 50; i++)
        {
            var before = EventManager.GetUpgradeCurrency();
            var cards = Open(type);
            Assert.Equal(parts, cards.Count(card => card.isDuplicate));
            Assert.All(cards, card => Assert.True(card.amount > 0));
            Assert.Equal(before + cards.Sum(card => card.amount), EventManager.GetUpgradeCurrency());
        }
    }

    [Fact]
    public void Luck_brings_a_card_more_and_more_bolts_halves_going_to_the_even_number()
    {
        _game.Get<IFeatureDataProvider>().FeatureUnlocked(FeatureType.CardUpgrade);
        EventManager.GetCardEffectValue = card => card == CardUpgradeType.BoltBoost ? 1.5f : 100;
        var cards = Open(EPIC);

        Assert.Equal(4, cards.Count(card => card.Item is not null));
        Assert.Equal((ChestCardType.Currency, 22d), (cards[^1].CardType, cards[^1].amount));
        Assert.Single(cards, card => card.isExtraItem);
    }

    [Fact]
    public void Before_there_are_cards_to_buy_a_chest_neither_shows_nor_pays_bolts()
    {
        for (var i = 0; i < 40; i++) Assert.All(Open(RARE), card => Assert.Equal(0, card.amount));
        Assert.Equal(0, EventManager.GetUpgradeCurrency());
    }

    /// <summary>A car's first parts come out of whatever chest is opened first.</summary>
    [Theory, InlineData(COMMON), InlineData(RARE), InlineData(EPIC), InlineData(LEGENDARY), InlineData(MYTHICAL)]
    public void No_first_part_contradicts_the_rates_that_are_shown(ChestType type)
    {
        var chest = _game.Get<IChestCollectionProvider>().GetChest(ChestContentType.Customization, type)!;
        var scripts = CarCatalogue.Shared.Customizations.Cars.Values.SelectMany(car => car.manipulations).ToList();

        Assert.InRange(scripts.Count, 30, 300);
        Assert.All(scripts, script => Assert.True(chest.HasPercentage(script.TierType), $"{script}"));
    }

    [Theory, InlineData(COMMON), InlineData(RARE), InlineData(EPIC), InlineData(LEGENDARY), InlineData(MYTHICAL)]
    [InlineData(COMMON, true), InlineData(RARE, true)]
    public void Many_cards_match_the_rates_that_are_shown(ChestType type, bool isOffered = false)
    {
        const int Cards = 40_000;
        var chest = _game.Get<IChestCollectionProvider>().GetChest(ChestContentType.Customization, type)!;
        var tiers = Enumerable.Range(0, Cards / chest.rewardCount).SelectMany(_ => Open(type, isOffered))
            .CountBy(card => card.Item!.CustomizationTierType).ToDictionary();

        Assert.All(Enum.GetValues<CustomizationTierType>()[1..], tier =>
            Assert.Equal(chest.GetTierPercentageFloat(tier, isOffered), 100f * tiers.GetValueOrDefault(tier) / Cards, tolerance: 2f));
    }
}
