using Hairpin.RoughPlay;
using static Hairpin.Game.EventManager;
using static Hairpin.Game.InventoryEventManager;

namespace Hairpin.Play.Tests;

/// <summary>With everything on that multiplies: what stands on the screen is what comes and goes.</summary>
public sealed class TrueSumsTests : IDisposable
{
    const int Level = 21;

    readonly GameHost _game = OnTheRoad.Start(Level, () => 2200).Undisturbed();

    public TrueSumsTests()
    {
        foreach (var card in (CardUpgradeType[])[CardUpgradeType.OverallIncome, CardUpgradeType.MoreQuestRewards, CardUpgradeType.MoneyPile])
        {
            for (var level = 1; level < 6; level++) LevelUpCardUpgrade!(card);
        }
        AddItem!(ItemType.HatTab, HatItemType.Hat3);
        EquipItem!(ItemType.HatTab, GetAvailableInstances!(HatItemType.Hat3)[0]);
        InviteCoPilot!(GetCoPilots!()[0].ID);
        new IAPRewardMap(RewardType.X2Timer, 5).OnPurchaseComplete();
        AddSoftCurrency!(1e15);
        AddHardCurrency!(1000);
        AddUpgradeCurrency!(1000);
        _game.Run(2);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>A way ends with the button that pays, or is paid.</summary>
    [Fact]
    public void Whatever_a_tap_gives_or_takes_stood_on_the_screen()
    {
        List<string> faults = [];
        string[][] ways =
        [
            ["Stamina"], ["Power"], ["Income"], ["TuningTab", "BuyBodyRust"], ["QuestTab", "BuyShift"], ["BuyShift"], ["UpgradeTab"],
            ["CardUpgradeScreen", "GotIt", "OpenCards"], ["ClaimCards"], ["OpenCards"], ["ClaimCards"], ["Back"],
            ["Driver/Title", "Training", "Train"], ["LeaveTraining"], ["Back"],
        ];
        foreach (var way in ways) faults.AddRange(Go(way));

        foreach (var (section, good) in new[] { (ShopSectionType.Soft, "Money"), (ShopSectionType.Bolt, "UpgradeCurrency") })
        {
            ShopSection = section;
            ChangeScreen!(ScreenType.Shop);
            faults.AddRange(Go(good, "Buy"));
            faults.AddRange(Go("Back"));
        }

        foreach (var (offer, button) in new[] { (ScreenType.MoneyOfferPopup, "Take"), (ScreenType.RoadQuestCompletePopup, "Claim") })
        {
            var cargo = _game.Get<RoadQuestHelper>();
            cargo.Saved.rewards.AddRange([new(RewardType.Money, 123_456), new(RewardType.UpgradeCurrency, 10)]);
            RoadQuestReward.Deliver(cargo);
            ChangeScreen!(offer);
            faults.AddRange(Go(button));
            _game.Run(4);
        }

        var quest = QuestEventManager.GetCurrentQuest!()!;
        QuestEventManager.UpdateProgress!(ProgressUseType.Quest, quest.progressType, quest.targetValue, true, quest.levelID);
        faults.AddRange(Go("Quest"));
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void Whatever_a_clip_pays_stood_on_the_screen()
    {
        List<string> faults = [];
        Witness.WatchClips(_game, faults.Add);
        var cargo = _game.Get<RoadQuestHelper>();
        cargo.Saved.rewards.AddRange([new(RewardType.Money, 123_456), new(RewardType.Gold, 3)]);
        RoadQuestReward.Deliver(cargo);
        Preferences.SetDouble("MinutesAway", 88);
        foreach (var (open, way) in new (Action, string[])[]
        {
            (() => ShowRewardedOffer!(OfferRewardedType.Cash), ["Caller", "Watch"]),
            (() => _game.Get<InvestorManager>().Show(InvestorType.Cash), ["Caller", "Watch"]),
            (() => ChangeScreen!(ScreenType.MoneyOfferPopup), ["Watch"]),
            (() => ChangeScreen!(ScreenType.RoadQuestCompletePopup), ["ClaimX2"]),
            (() => ChangeScreen!(ScreenType.OfflineEarning), ["ClaimX2"]),
        })
        {
            Assert.True(_game.RunUntil(VelloranAPI.IsRewardedReady));
            open();
            var money = GetSoftCurrency();
            Go(way);
            Assert.True(_game.RunUntil(() => GetSoftCurrency() > money, 20), way[^1]);
            _game.Run(4);
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Upgrades make an investor's money more while he waits.</summary>
    [Fact]
    public void An_investor_says_the_same_beside_the_road_and_in_his_popup()
    {
        var investors = _game.Get<InvestorManager>();
        investors.Show(InvestorType.Cash);
        _game.Run(1);
        Go("Stamina", "Power", "Income");
        var words = investors.WordsOf(investors.Current!);
        Assert.Contains(words, Scene.FindAll<InvestorSlot>().Select(slot => slot.Words.Value));

        Go("Caller");
        Assert.Equal(words, Scene.Find<InvestorScreenController>()!.Amount.Value);
    }

    [Fact]
    public void The_road_pays_what_the_cards_say()
    {
        List<double> ticks = [], shifts = [];
        _game.Get<CurrencyEarnPointController>().Earned += ticks.Add;
        IncomeUpgradePaid += shifts.Add;
        Go("QuestTab", "BuyShift");
        var shift = Scene.Find<QuestSection>()!.EarningText.Value;
        var income = Scene.FindAll<UpgradeButton>().Find(card => card.Condition == CarUpgradeCondition_A.INCOME)!.ValueText.Value;
        OnTheRoad.ForcePower(10);
        _game.Finger.Down();
        Assert.True(_game.RunUntil(() => shifts.Count > 0));

        Assert.Equal($"$ {CurrencyFormatter.FormatGain(ticks[0])}", income);
        Assert.StartsWith($"${CurrencyFormatter.FormatGain(shifts[0])} ", shift);
    }

    List<string> Go(params string[] way)
    {
        List<string> faults = [];
        foreach (var button in way)
        {
            Assert.True(_game.RunUntil(() => InterfaceProbe.FindButton(button) is not null, 10),
                $"No \"{button}\" at {RecentMainScreen}, {RecentPopupScreen}.");
            _game.Run(1);
            faults.AddRange(Witness.Watch(() => _game.Finger.Tap(button)));
        }
        _game.Run(1);
        return faults;
    }
}
