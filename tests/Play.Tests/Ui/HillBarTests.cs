namespace Hairpin.Play.Tests;

public sealed class HillBarTests : IDisposable
{
    GameHost _game = GameHost.Start();

    TelemetryMapUI_B HillBar => _game.Get<TelemetryMapUI_B>();

    public void Dispose()
    {
        using var game = _game;
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void A_screen_made_for_a_race_has_no_hill_bar()
    {
        Assert.Single(InterfaceProbe.Visible<TelemetryMapUI_B>());
        EventManager.CleanLoadedScreens!();
        EventManager.Place.Road = Road.Race;
        EventManager.ChangeScreen!(ScreenType.Idle);

        Assert.Single(InterfaceProbe.Visible<SpeedIndicator>());
        Assert.Empty(InterfaceProbe.Visible<TelemetryMapUI_B>());
    }

    [Fact]
    public void The_percentage_follows_the_language()
    {
        Localization.SetLanguage("tr");
        var turkish = HillBar.HillPercentText.Value;
        Localization.SetLanguage("en");

        Assert.Equal(("%0", "0%"), (turkish, HillBar.HillPercentText.Value));
    }

    [Fact]
    public void The_hill_bar_starts_anew_with_every_hill_and_with_the_next_mountain()
    {
        _game.Parameter<bool>("FreezeStamina").Value = true;
        foreach (var next in (string[])["2", "3", "4", "1"])
        {
            var oldCar = HillBar.OwnCar.Sprite;
            var promised = EventManager.MountainManager!.FollowingLevel!.CarType;
            EventManager.CompleteCurrentHill!();
            _game.Run(3);
            _game.Finger.Down();
            Assert.True(_game.RunUntil(() => InputBlock.IsHeld));
            Assert.Equal("100%", HillBar.HillPercentText.Value);
            Assert.True(_game.RunUntil(() => EventManager.RecentPopupScreen != ScreenType.None));
            _game.Finger.Up();
            Assert.Equal("100%", HillBar.HillPercentText.Value);

            (next == "1" ? EventManager.OnMountainSwitchNeeded : EventManager.OnCarSwitchNeeded)!();
            _game.Run(1);
            if (next == "1") _game = _game.Kill();

            Assert.Equal((next, promised), (HillBar.HillText.Value, Assert.IsType<CarPicture>(HillBar.OwnCar.Sprite).Car));
            Assert.InRange(HillBar.FillImage.FillAmount, 0, 0.02f);
            Assert.NotEqual(oldCar, HillBar.OwnCar.Sprite);
            Assert.NotEmpty(HillBar.Marks.Children);
        }
    }

    /// <summary>After the last mountain the road goes on with the second.</summary>
    [Fact]
    public void Whichever_car_waits_at_the_end_the_bar_keeps_its_secret()
    {
        HashSet<Sprite?> pictures = [HillBar.NextCar.Sprite];
        foreach (var level in (int[])[3, 4, 24])
        {
            _game.Dispose();
            _game = OnTheRoad.Start(level);
            Assert.True(HillBar.NextCar.SceneObject.Active && !HillBar.Trophy.SceneObject.Active);
            pictures.Add(HillBar.NextCar.Sprite);
        }
        Assert.Single(pictures);
    }

    /// <summary>On the first of these hills a feature opens between two pick-ups.</summary>
    [Theory, InlineData(7), InlineData(9)]
    public void No_mark_on_a_full_hill_bar_covers_the_one_before(int level)
    {
        _game.Dispose();
        _game = OnTheRoad.Start(level, () => OnTheRoad.Mountain.MountainSO!.StartOf(OnTheRoad.Climbed.HillOf(level)) + 60);
        var places = HillBar.Marks.Children.Select(mark => mark.RectTransform.AnchorMin.X).Order().ToList();

        Assert.InRange(places.Count, 8, 12);
        Assert.DoesNotContain(places.Zip(places.Skip(1)), pair => pair.Second - pair.First < 0.05f);
    }

    [Fact]
    public void The_car_on_the_hill_bar_changes_with_each_step_of_tuning()
    {
        var (shop, cars) = (_game.Get<TuningShop>(), _game.Get<ICarModificationProvider>());
        EventManager.AddSoftCurrency!(1e9);
        HashSet<Sprite?> seen = [HillBar.OwnCar.Sprite];
        while (shop.NextStep is { } step)
        {
            Assert.True(shop.TryBuy(step));
            _game.Run(4);
            Assert.True(seen.Add(HillBar.OwnCar.Sprite), $"{step.Type} isn't seen");
            Assert.Equal(cars.GetOwnSidePicture(), HillBar.OwnCar.Sprite);
        }

        Assert.Empty(InterfaceProbe.Faults());
    }
}
