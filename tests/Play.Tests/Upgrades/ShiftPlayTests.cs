using static Hairpin.Game.EventManager;

namespace Hairpin.Play.Tests;

public sealed class ShiftPlayTests
{
    [Fact]
    public void A_price_that_the_purse_falls_short_of_never_reads_like_the_purse()
    {
        using var game = OnTheRoad.Start(level: 2);
        var quests = game.Get<ICarUpgradeQuestHolderProvider>();
        var quest = quests.GetCurrentLevelQuests()[0];
        while (quest.Level < 3) quests.TryBuy(quest, cost: 0);
        AddSoftCurrency!(Math.Floor(quest.UpgradeCost()));
        OnPanelChanged!(PanelType.Quest);
        game.Run(0.5);
        var row = Scene.Find<QuestSection>()!;
        Assert.False(row.Button.Interactable);
        Assert.NotEqual(CurrencyFormatter.Format(GetSoftCurrency()), row.CostText.Value);
    }

    [Fact]
    public void The_third_purchase_leads_to_a_free_upgrade_that_pays_for_each_shift()
    {
        using var game = GameHost.Start(learns: true);
        OnALesson.Know(TutorialType.Welcome);
        for (var i = 0; i < 3; i++) game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].Grant();
        List<string> pressed = [];
        Assert.True(game.RunUntil(() =>
        {
            if (OnALesson.Expected is { } button)
            {
                pressed.Add(button.Name);
                game.Finger.Tap(button.Name);
                game.Frame();
            }
            return pressed.Count > 0 && !IsTutorialRunning;
        }));
        var quest = game.Get<ICarUpgradeQuestHolderProvider>().GetCurrentLevelQuests()[0];
        Assert.Equal(("QuestTab BuyShift NextMessage", true, 1), (string.Join(' ', pressed), quest.IsUnlocked, quest.Level));

        Assert.Equal(0, GetSoftCurrency());
        var (ticks, shifts) = (0.0, 0);
        game.Get<CurrencyEarnPointController>().Earned += income => ticks += income;
        ShowIncomeCurrencyGain += (_, _, _, _, _) => shifts++;
        game.Parameter<bool>("FreezeStamina").Value = true;
        game.Finger.Down();
        Assert.True(game.RunUntil(() => shifts == 1), $"gear {game.Parameter<int>("Gear").Value}, {OnTheRoad.Car.speed} km/h");
        Assert.Equal(ticks + quest.CurrentIncome(), GetSoftCurrency(), precision: 6);
        Assert.Empty(game.Log.Errors);
    }
}
