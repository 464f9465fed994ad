namespace Hairpin.Play.Tests;

public sealed class TuningAreaTests
{
    [Theory, InlineData("QuestTab", PanelType.Quest), InlineData("TuningTab", PanelType.Upgrade)]
    public void Beside_the_formula_car_only_tuning_stays_shut(string tab, PanelType open)
    {
        using var game = OnTheRoad.Start(level: 2);
        game.Finger.Tap("TuningTab");
        Assert.Equal(PanelType.Tuning, EventManager.CurrentPanelType);
        game.Get<OfferEffects>().Extend(OfferRewardedType.F1, 30);
        Assert.True(game.RunUntil(() => EventManager.FormulaActive, 1));
        game.Finger.Tap(tab);
        Assert.Equal(open, EventManager.CurrentPanelType);
    }

    [Theory, InlineData("QuestTab", PanelType.Quest), InlineData("TuningTab", PanelType.Tuning)]
    public void The_key_that_leads_back_closes_a_panel_before_it_opens_the_settings(string tab, PanelType open)
    {
        using var game = OnTheRoad.Start(level: 2).Undisturbed();
        game.Finger.Tap(tab);
        game.Run(1);
        Assert.Equal(open, EventManager.CurrentPanelType);
        foreach (var popup in new[] { ScreenType.None, ScreenType.Settings })
        {
            new KeyFinger().Follow(new(Holds: false, Drags: 0, Leaves: true));
            game.Run(1);
            Assert.Equal((PanelType.Upgrade, popup), (EventManager.CurrentPanelType, EventManager.RecentPopupScreen));
        }
    }

    [Fact]
    public void The_way_to_a_new_car_leads_into_the_garage_but_not_for_the_formula_car()
    {
        using var game = GameHost.Start();
        game.Get<SceneMap>()[SceneType.Garage] = () => [new SceneObject("Garage") { Position = new(0, 0, 500) }];
        var area = game.Get<TuningButtonArea_B>();
        Assert.False(area.UnlockNextCarButton.IsRunning || area.UnlockNextGarageButton.IsRunning);
        var opened = 0;
        EventManager.OnGarageOpened += () => opened++;

        EventManager.FormulaActive = true;
        area.UnlockNextCarButton.Clicked!();
        game.Run(2);
        Assert.Equal((0, false), (opened, EventManager.IsGarageOpened));

        EventManager.FormulaActive = false;
        area.UnlockNextCarButton.Clicked!();
        area.UnlockNextCarButton.Clicked!();
        game.Run(4);
        Assert.Equal((1, true, true), (opened, EventManager.IsGarageOpened, EventManager.GarageScreenOpenedForUnlock));
        Assert.Equal("Garage", Scene.Active.Roots[0].Name);
        Assert.True(game.Get<GameLoopSettingsSO>().GarageOpenedBefore);
    }

    [Fact]
    public void A_drag_that_leaves_the_list_of_parts_neither_closes_it_nor_drives()
    {
        using var game = OnTheRoad.Start(3, () => 40);
        game.Finger.Tap("TuningTab");
        game.Run(1);
        var part = Scene.FindAll<TuningSection>()
            .Select(each => each.RectTransform.CanvasPosition).First(place => place.X > 200 && place.X < Canvas.Size.X - 180);
        game.Finger.Down(part.X, part.Y);
        game.Frame();
        game.Finger.Move(part.X - 100, part.Y);
        game.Frame();
        game.Finger.Move(500, 1000);
        game.Run(0.5);
        game.Finger.Up();
        game.Run(0.5);
        Assert.Equal(PanelType.Tuning, EventManager.CurrentPanelType);
        Assert.Equal(40, OnTheRoad.CarPosition.X, 0.5f);
    }
}
