using Hairpin.Game.ChestSystem;
using Hairpin.Game.InventorySystem;
using static Hairpin.Game.CardUpgradeType;
using static Hairpin.Game.EventManager;
using CarChest = Hairpin.Game.ChestType;

namespace Hairpin.Play.Tests;

/// <summary>What a card says is what the player gets.</summary>
public sealed class CardEffectTests
{
    const int TopLevel = 6;

    /// <summary>The chance in percent that a card's first and last level name.</summary>
    [Theory]
    [InlineData(DropCount, 4, 24)]
    [InlineData(DoubleChest, 3, 18)]
    [InlineData(GoldOffer, 5, 30)]
    public void A_chance_comes_as_often_as_its_card_says(CardUpgradeType card, double atFirst, double atLast)
    {
        using var game = OnTheRoad.Start(level: 6).Undisturbed();
        ChangeScreen!(ScreenType.ChestOfferPopup);
        Func<bool> wins = card switch
        {
            DropCount => () => ChestContainer.Instance.ExtraItemCount() == 1,
            DoubleChest => () => Scene.Find<ChestOfferPopup>()!.GetChestCount() == 2,
            _ => () => BroughtBy(game).Currency == RewardType.Gold,
        };
        double Percent() => Enumerable.Range(0, 20_000).Count(_ => wins()) / 200.0;

        Assert.Equal(0, Percent());
        Draw(card);
        Assert.Equal(atFirst, Percent(), tolerance: 0.6);
        RaiseToTop(card);
        Assert.Equal(atLast, Percent(), tolerance: 0.8);
    }

    [Fact]
    public void Better_offers_take_the_place_of_cash()
    {
        using var game = OnTheRoad.Start(level: 11).Undisturbed();
        var offers = game.Get<OfferManager>();
        double CashPercent() =>
            Enumerable.Range(0, 10_000).Count(_ => offers.PickRoadsideOfferCandidate().OfferType == OfferRewardedType.Cash) / 100.0;

        var before = CashPercent();
        RaiseToTop(VipRoadsideQuest);
        Assert.Equal(0.4 * before, CashPercent(), tolerance: 1.5);
    }

    [Fact]
    public void Investors_chests_cargo_and_quests_bring_more()
    {
        using var game = OnTheRoad.Start(level: 4).Undisturbed();
        game.Get<IFeatureDataProvider>().FeatureUnlocked(FeatureType.CardUpgrade);
        var chest = game.Get<IChestCollectionProvider>().GetChest(ChestContentType.Customization, CarChest.LEGENDARY)!;
        double BoltsOf() => game.Get<ChestOpener>().GetRewards(chest, manipulated: false, out _)
            .Single(card => card.CardType == ChestCardType.Currency).amount;
        var (money, bolts) = (BroughtBy(game).Amount, BoltsOf());

        RaiseToTop(MoneyPile);
        RaiseToTop(BoltBoost);

        Assert.Equal(1.6 * money, BroughtBy(game).Amount, tolerance: 0.001 * money);
        Assert.Equal(1.4 * bolts, BoltsOf());
        Assert.Equal(1.4 * bolts, game.Get<ChestOpener>().BoltsIn(chest));

        RaiseToTop(MoreQuestRewards);
        var (gold, quest) = (GetHardCurrency(), QuestEventManager.GetCurrentQuest!()!);
        Assert.Equal(RewardType.Gold, quest.rewardType);
        QuestEventManager.UpdateProgress!(ProgressUseType.Quest, quest.progressType, quest.targetValue, true, quest.levelID);
        game.Frame();
        game.Finger.Tap("Quest");
        Assert.Equal(gold + 1.3 * quest.rewardAmount, GetHardCurrency(), precision: 6);

        gold = GetHardCurrency();
        var cargo = game.Get<RoadQuestHelper>();
        cargo.Saved.rewards.Add(new(RewardType.Gold, 10));
        RoadQuestReward.Deliver(cargo);
        game.Get<RoadQuestReward>().Claim(isX2: false);
        Assert.Equal(gold + 13, GetHardCurrency(), precision: 6);
    }

    /// <summary>Bolts come whole: a smaller effect would be lost in the small chests, which are opened most.</summary>
    [Fact]
    public void The_first_card_of_more_bolts_adds_some_to_every_chest()
    {
        using var game = OnTheRoad.Start(level: 4).Undisturbed();
        game.Get<IFeatureDataProvider>().FeatureUnlocked(FeatureType.CardUpgrade);
        var chests = game.Get<IChestCollectionProvider>();
        double[] Bolts() =>
        [
            .. new[] { CarChest.COMMON, CarChest.RARE, CarChest.EPIC, CarChest.LEGENDARY }.Select(type =>
                game.Get<ChestOpener>().GetRewards(chests.GetChest(ChestContentType.Customization, type)!, manipulated: false, out _)
                    .Single(card => card.CardType == ChestCardType.Currency).amount),
        ];
        var before = Bolts();

        Draw(BoltBoost);

        Assert.All(before.Zip(Bolts()), bolts => Assert.True(bolts.Second > bolts.First, $"{bolts.First} are {bolts.Second}"));
    }

    [Fact]
    public void Time_away_counts_longer_and_pays_more()
    {
        var game = OnTheRoad.Start(level: 6);
        double PaidFor(TimeSpan away)
        {
            game.Run(12);
            game = game.Kill(away);
            game.Run(3);
            var money = GetSoftCurrency();
            game.Finger.Tap("Claim");
            return GetSoftCurrency() - money;
        }
        var before = PaidFor(TimeSpan.FromHours(10));
        RaiseToTop(OfflineEarningTime);
        Assert.Equal(1.6 * before, PaidFor(TimeSpan.FromHours(10)), tolerance: 0.001 * before);
        RaiseToTop(OfflineEarningMultiplier);
        Assert.Equal(1.6 * 1.3 * before, PaidFor(TimeSpan.FromHours(10)), tolerance: 0.001 * before);
        game.Dispose();
    }

    static InvestorOffer BroughtBy(GameHost game)
    {
        var investors = game.Get<InvestorManager>();
        if (investors.Current is null) investors.Show(InvestorType.Cash);
        else CalcucalteInvestorOffer!();
        return investors.Current!;
    }

    static void Draw(CardUpgradeType card) => GetCardUpgrades()[card].currentProgress = 1;

    static void RaiseToTop(CardUpgradeType card)
    {
        for (var level = 1; level < TopLevel; level++) LevelUpCardUpgrade!(card);
    }
}
