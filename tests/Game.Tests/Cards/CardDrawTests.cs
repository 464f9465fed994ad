using static Hairpin.Game.CardTierType;
using static Hairpin.Game.CardUpgradeType;
using static Hairpin.Game.EventManager;

namespace Hairpin.Game.Tests;

public sealed class CardDrawTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(30)]
    public void Ten_thousand_cards_come_by_the_odds_of_the_collections_level(int level)
    {
        using var game = Open(
            data => data with
            {
                CardUpgradeData =
                [
                    .. data.CardUpgradeData.Select(row =>
                        new CardUpgradeExcelData { UpgradeType = row.UpgradeType, Level = row.Level, TargetProgress = 100_000 }),
                ],
                CardCollectionData = [.. data.CardCollectionData.Select(row => new CardCollectionData { Level = row.Level, Progress = 100_000 })],
            },
            () => CardUpgradeSaveSystem.SaveCardCollectionData(level, 0));
        List<CardUpgradeData> drawn = [];
        CardUnlockRequested += drawn.AddRange;

        UnlockCards!(10_000);

        var database = game.Get<ICardUpgradeDatabaseProvider>();
        Assert.Equal((10_000, OverallIncome), (drawn.Count, drawn[0].upgradeType));
        foreach (var tier in Enum.GetValues<CardTierType>())
        {
            var share = drawn.Count(card => database.GetTierByType(card.upgradeType) == tier) / 100.0;
            Assert.Equal(database.GetDropRateByTier(level, tier), share, tolerance: 1.5);
        }
    }

    [Fact]
    public void A_complete_tier_leaves_its_share_to_the_commonest_one()
    {
        using var game = Open(data => data with
        {
            // The rare cards are complete after two draws each, the others never.
            CardUpgradeData = [.. data.CardUpgradeData.Select(row => new CardUpgradeExcelData
            {
                UpgradeType = row.UpgradeType, Level = row.Level,
                TargetProgress = row.UpgradeType is MoneyPile or BoltBoost or OfflineEarningMultiplier or OpeningBonus ? row.Level == 1 ? 2 : 0 : 100_000,
            })],
            CardCollectionData = [new() { Level = 1, Progress = 1 }],
        });
        UnlockCards!(1000);
        var cards = game.Get<CardUpgradeManager>();
        Assert.Equal((true, Common), (cards.IsTierMaxed(Rare), cards.GetLowestAvailableTier()));
        Assert.Equal((true, false), (cards.IsTierHigher(Rare), cards.IsTierHigher(Common)));
        List<CardUpgradeData> drawn = [];
        CardUnlockRequested += drawn.AddRange;

        UnlockCards!(5000);

        Assert.Equal(88, drawn.Count(card => game.Get<ICardUpgradeDatabaseProvider>().GetTierByType(card.upgradeType) == Common) / 50.0, tolerance: 2);
        Assert.Equal([88, 0, 10, 2], Enum.GetValues<CardTierType>().Select(tier => GetCardOdds(1, tier)));

        // The collection has one level here, whose progress goes on counting.
        Assert.Equal((1, 6000), (GetCollectionLevel(), GetCollectionProgress()));
    }

    [Fact]
    public void What_was_drawn_beyond_a_level_counts_for_the_next_and_behind_the_last_there_is_none()
    {
        using var game = Open();
        var row = GetCardUpgrades()[OverallIncome];
        row.currentProgress = row.targetProgress + 2;
        LevelUpCardUpgrade!(OverallIncome);
        Assert.Equal((2, 2), (GetCardUpgrades()[OverallIncome].level, GetCardUpgrades()[OverallIncome].currentProgress));

        while (!CardUpgradeMaxed(OverallIncome)) LevelUpCardUpgrade(OverallIncome);
        var last = GetCardUpgrades()[OverallIncome];
        LevelUpCardUpgrade(OverallIncome);
        Assert.Same(last, GetCardUpgrades()[OverallIncome]);
    }

    [Fact]
    public void A_drawn_card_is_marked_as_new_until_the_player_has_looked_at_it()
    {
        using var game = Open();
        UnlockCards!(1);
        var drawn = GetCardUpgrades()[OverallIncome];
        Assert.True(drawn.hasNotif);
        CardUpgradeInfoPanelRequested!(drawn);
        game.Frame();

        using var next = game.Kill();
        Assert.Equal((1, false), (GetCardUpgrades()[OverallIncome].currentProgress, GetCardUpgrades()[OverallIncome].hasNotif));
    }

    [Fact]
    public void Cards_survive_a_kill_in_the_middle_of_their_reveal_and_damage_costs_one_record()
    {
        using var game = Open();
        UnlockCards!(5);
        var cards = GetCardUpgrades().Values.Select(card => (card.upgradeType, card.currentProgress)).ToList();
        LevelUpCardUpgrade!(OverallIncome);
        game.Frame();
        var progress = GetCardUpgrades()[OverallIncome].currentProgress;

        var next = game.Kill();
        Assert.Equal(
            (2, progress, 5, 5),
            (GetHighestCardLevel(), GetCardUpgrades()[OverallIncome].currentProgress, GetCollectionProgress(), GetTotalUnlockedCardCount()));
        Assert.Equal(cards.Where(card => card.upgradeType != OverallIncome),
            GetCardUpgrades().Values.Where(card => card.upgradeType != OverallIncome).Select(card => (card.upgradeType, card.currentProgress)));
        Preferences.SetString("CardCollectionData", "{");
        List<SerializableCardUpgradeData> saved = [new(6, 2, 1, false), new((int)DropCount, 99, 1, false), new((int)MoneyPile, 3, 1, false)];
        SaveSystem.Save("CardUpgradeData", saved);
        next.Frame();

        using var last = next.Kill();
        Assert.Equal((1, 0), (GetCollectionLevel(), GetCollectionProgress()));
        Assert.Equal([MoneyPile], GetCardUpgrades().Keys.Where(card => IsCardUnlocked(card)));
    }

    [Theory]
    [InlineData(OverallIncome, 0, 6, "6%")]
    [InlineData(MoneyPile, 1, 1.3f, "x1.3")]
    [InlineData(OfflineEarningTime, 120, 156, "x1.3")]
    [InlineData(OpeningBonus, 0, 231f, "231$")]
    [InlineData(DoubleChest, -1, 9, "9%")]
    public void A_card_does_nothing_until_it_is_drawn_and_then_what_its_level_says(CardUpgradeType card, float locked, float unlocked, string printed)
    {
        using var game = Open();
        Assert.Equal(locked, GetCardEffectValue(card));

        LevelUpCardUpgrade!(card);
        LevelUpCardUpgrade(card);

        var sign = GetCardEffectSign(card);
        var value = $"{GetCardExactEffectValue(card):0.##}";
        Assert.Equal(unlocked, GetCardEffectValue(card), 0.01f);
        Assert.Equal(printed, IsCardEffectSignSideLeft(sign) ? sign + value : value + sign);
    }

    static GameHost Open(Func<CrestwayData, CrestwayData>? change = null, Action? prepare = null)
    {
        var game = GameHost.Bare(rebind: container =>
        {
            if (change is not null) container.Resolve<CardUpgradeDatabaseSO>().LoadFromRawData(change(container.Resolve<CrestwayData>()));
            prepare?.Invoke();
        });
        LoadParameterAssets!();
        return game;
    }
}
