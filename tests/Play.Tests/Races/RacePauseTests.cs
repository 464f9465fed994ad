namespace Hairpin.Play.Tests;

public class RacePauseTests
{
    [Fact]
    public void A_pause_holds_both_cars_and_lets_them_go_on_as_they_were()
    {
        using var game = OnARace.Start();
        OnARace.EnterAndLaunch(game);
        game.Finger.Down();
        game.Run(3);
        var (own, rival) = (OnTheRoad.Car.Rigid.Velocity, OnARace.Rival.Rigid.Velocity);
        EventManager.ChangeScreen!(ScreenType.RaceSettingsScreen);
        var places = (OnTheRoad.CarPosition, OnARace.Rival.Rigid.Position);
        game.Run(5);
        Assert.Equal(places, (OnTheRoad.CarPosition, OnARace.Rival.Rigid.Position));

        EventManager.ChangeScreen!(ScreenType.RaceScreen);
        Assert.Equal((own, rival), (OnTheRoad.Car.Rigid.Velocity, OnARace.Rival.Rigid.Velocity));
        game.Run(2);
        Assert.True(OnTheRoad.CarPosition.X > places.CarPosition.X + 3);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Whoever_leaves_a_race_from_its_pause_drives_where_he_arrives(bool triesAgain)
    {
        using var game = OnARace.Start();
        OnARace.EnterAndLaunch(game);
        EventManager.ChangeScreen!(ScreenType.RaceSettingsScreen);
        game.Run(1);
        var menu = Scene.Find<RaceSettingsScreenController>()!;
        (triesAgain ? menu.RetryButton : menu.ExitButton).Clicked!();
        Assert.True(game.RunUntil(() => !EventManager.GameStarted, 10));
        Assert.True(game.RunUntil(() => EventManager.GameStarted && EventManager.RaceLaunch == triesAgain, 20));
        game.Run(2);
        Assert.Equal(triesAgain, EventManager.RaceModeLoaded);
        OnTheRoad.AssertDrives(game);
    }

    /// <summary>Another window, the taskbar, a lost network: whatever the player looks at, his rival doesn't drive on meanwhile.</summary>
    [Theory, InlineData("focus"), InlineData("minimised"), InlineData("offline")]
    public void A_race_waits_for_a_player_who_cannot_see_it(string reason)
    {
        using var game = OnARace.Start();
        game.Get<SDKConfiguration>().GeneralService = "http://service.invalid";
        VelloranMono.Instance.IsNetworkAvailable = () => true;
        OnARace.EnterAndLaunch(game);
        game.Finger.Down();
        game.Run(3);
        game.Finger.Up();

        Look(away: true);
        game.Run(5);
        var places = (OnTheRoad.CarPosition, OnARace.Rival.Rigid.Position);
        var stamina = game.Parameter<float>("StaminaValue").Value;
        game.Run(60);
        Assert.Equal(places, (OnTheRoad.CarPosition, OnARace.Rival.Rigid.Position));
        Assert.Equal(stamina, game.Parameter<float>("StaminaValue").Value);

        // The pause that he asks for himself stays one when he comes back.
        if (reason != "offline") EventManager.ChangeScreen!(ScreenType.RaceSettingsScreen);
        Look(away: false);
        game.Run(5);
        if (reason != "offline")
        {
            Assert.Equal(places, (OnTheRoad.CarPosition, OnARace.Rival.Rigid.Position));
            EventManager.HidePopupScreen!(ScreenType.RaceSettingsScreen);
        }
        game.Finger.Down();
        game.Run(3);
        Assert.True(OnTheRoad.CarPosition.X > places.CarPosition.X + 3);
        Assert.True(OnARace.Rival.Rigid.Position.X > places.Position.X + 3);
        Assert.Empty(game.Log.Errors);

        void Look(bool away)
        {
            if (reason == "offline") VelloranMono.Instance.IsNetworkAvailable = () => !away;
            else if (reason == "minimised") Application.IsPaused = away;
            else Application.HasFocus = !away;
        }
    }

    [Fact]
    public void A_pause_holds_the_countdown()
    {
        using var game = OnARace.Start();
        OnARace.Enter(game);
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.RaceScreen));
        game.Run(2);
        EventManager.ChangeScreen!(ScreenType.RaceSettingsScreen);
        game.Run(10);
        Assert.False(EventManager.RaceLaunch);

        EventManager.ChangeScreen!(ScreenType.RaceScreen);
        Assert.False(OnTheRoad.Car.canControl);
        Assert.True(game.RunUntil(() => EventManager.RaceLaunch, limitSeconds: 3));
        Assert.True(OnTheRoad.Car.canControl);
    }

    [Fact]
    public void Nobody_drives_on_once_the_race_is_decided()
    {
        using var game = OnARace.Start();
        OnARace.EnterAndLaunch(game);
        game.Finger.Down();
        game.Run(1);
        RaceTelemetryDistance.FinishLine!.OnVehicleTriggerEnter(OnARace.Rival.GetInChildren<Collider>()!);
        game.Run(0.2);
        Assert.Null(InterfaceProbe.FindButton(nameof(ScreenType.RaceSettingsScreen)));

        // It was tapped just before.
        EventManager.ChangeScreen!(ScreenType.RaceSettingsScreen);
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.RaceFailScreen));
        var place = OnTheRoad.CarPosition;
        game.Run(3);
        Assert.Equal(place, OnTheRoad.CarPosition);
        Assert.Equal([ScreenType.RaceFailScreen], Scene.Find<ScreenLoader>()!.ActiveScreens);
    }
}
