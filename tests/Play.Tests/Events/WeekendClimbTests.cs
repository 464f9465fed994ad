namespace Hairpin.Play.Tests;

public class WeekendClimbTests
{
    [Fact]
    public void Three_cars_lead_to_the_summit_and_only_home_leads_on()
    {
        using var game = OnAWeekend.Start().Undisturbed();
        var unlocked = game.Parameter<int>("carUnlockCount").Value;
        var mountain = game.Parameter<int>("CurrentMountain").Value;
        var hill = HillOnBar(game);
        game.Get<WeekendGate>().Enter();
        OnAWeekend.Settle(game, GameMode.WeekendEvent);
        game.Run(2);
        Assert.Equal(0, Scene.Find<LostChallengeWords>()!.Group.Alpha);
        var levels = game.Get<ILevelDatabaseProvider>();
        for (var car = 1; car < LevelDatabaseSO.CarsPerEvent; car++)
        {
            Assert.Equal(($"{car}", false), (HillOnBar(game), TrophyWaits(game)));
            DriveToTheEnd(game, ScreenType.CarSwitchPopup);
            game.Finger.Tap("Claim");
            Assert.True(game.RunUntil(() => levels.GetCurrentLevelID() == car + 1));
            game.Run(2);
        }
        Assert.True(TrophyWaits(game));
        DriveToTheEnd(game, ScreenType.EventPopup);
        Assert.True(OnAWeekend.Record.WeekendEventPool!.SelectedRecords[^1].IsCompleted);
        Assert.Null(InterfaceProbe.FindButton("Close"));
        game.Finger.Tap("LeaveWeekend");
        OnAWeekend.Settle(game, GameMode.Idle);

        Assert.Equal((unlocked, mountain), (game.Parameter<int>("carUnlockCount").Value, game.Parameter<int>("CurrentMountain").Value));
        Assert.Equal(hill, HillOnBar(game));
        OnTheRoad.AssertStandsOnTheRoad(300);
        Assert.False(EventManager.ForceWeekendEventPopupExitOnly);
        EventManager.ChangeScreen!(ScreenType.EventPopup);
        game.Run(1);
        Assert.False(game.Get<LoadWeekendEventButton>().Button.Interactable);
        Assert.DoesNotContain(Scene.FindAll<WeekendItem>(), item => item.Row.State == ControlState.Normal);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void Who_comes_back_to_a_hills_end_reads_the_same_hill_there_whichever_is_his_at_home()
    {
        var game = OnTheRoad.Start(level: 6, () => 3500, date: OnAWeekend.Friday).Undisturbed();
        OnAWeekend.Enter(game);
        DriveToTheEnd(game, ScreenType.CarSwitchPopup);
        var title = Scene.Find<CarSwitchPopup>()!.Title.Value;
        game = game.Kill().Undisturbed();
        Assert.Equal("2", HillOnBar(game));
        game.Get<WeekendGate>().Enter();
        OnAWeekend.Settle(game, GameMode.WeekendEvent);
        Assert.True(game.RunUntil(() => EventManager.RecentPopupScreen == ScreenType.CarSwitchPopup));
        Assert.Equal(title, Scene.Find<CarSwitchPopup>()!.Title.Value);
        game.Dispose();
    }

    static string HillOnBar(GameHost game) => game.Get<TelemetryMapUI_B>().HillText.Value;

    static bool TrophyWaits(GameHost game) => game.Get<TelemetryMapUI_B>().Trophy.SceneObject.Active;

    static void DriveToTheEnd(GameHost game, ScreenType popup)
    {
        var end = OnTheRoad.Mountain.RoadSetInfos.Last(info => info.SegmentIndex == game.Get<ILevelDatabaseProvider>().GetCurrentLevelID());
        EventManager.SetDistance!(end.CumulativeStart - 10);
        game.Run(2);

        // Behind each line, and the summit too, its open challenges are lost.
        Assert.True(Scene.Find<LostChallengeWords>()!.Group.Alpha > 0);
        game.Parameter<bool>("FreezeStamina").Value = true;
        OnTheRoad.ForcePower(20);
        OnTheRoad.DriveTo(game, popup);
    }
}
