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

    /// <summary>The lesson goes on from there to the upgrades, and one of them lies under his finger.</summary>
    [Fact]
    public void Who_goes_on_tapping_where_the_free_shift_was_buys_nothing_else()
    {
        using var game = GameHost.Start(learns: true);
        OnALesson.Know(TutorialType.Welcome);
        for (var i = 0; i < 3; i++) game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].Grant();
        game.PressWhenTaught("QuestTab");
        Assert.True(game.RunUntil(() => OnALesson.Expected?.Name == "BuyShift"));
        game.Frame();
        var place = InterfaceProbe.RequireButton("BuyShift");
        AddSoftCurrency!(1e4);
        for (var tap = 0; tap < 10 && !IsTutorialCompleted!(TutorialType.FirstUpgrade); tap++)
        {
            game.Finger.Tap(place.X, place.Y);
            game.Run(0.9);
        }
        Assert.True(IsTutorialCompleted!(TutorialType.FirstUpgrade));
        Assert.Equal(1e4, GetSoftCurrency());
        Assert.Equal(1, game.Get<ICarUpgradeQuestHolderProvider>().GetCurrentLevelQuests()[0].Level);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Who_drives_on_beside_the_open_shifts_sees_his_stamina(bool isWide)
    {
        using var game = OnTheRoad.Start(level: 2);
        Canvas.Follow(isWide ? Canvas.WidePage : Canvas.TallPage);
        game.Run(0.5);
        OnPanelChanged!(PanelType.Quest);
        game.Finger.Down();
        game.Run(1);

        var bar = game.Get<StaminaIndicator>();
        Assert.Equal(1, bar.GetInParents<CanvasGroup>()!.Alpha);
        var row = Scene.Find<QuestSection>()!.GetInParents<Mask>()!.RectTransform.CanvasRect;
        var closer = InterfaceProbe.Visible<Button>().Single(button => button.Name == "CloseShifts").RectTransform.CanvasRect;
        Assert.All([row, closer], part => Assert.False(part.Overlaps(bar.RectTransform.CanvasRect)));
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
