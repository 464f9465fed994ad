/*
 * Plays visits to the garage in a running game: taps and key presses go in, time is run forward,
 * and the scene, the screen state and the saved level are checked. A test starts a game on the
 * road with a chosen car, often 40 along it, then calls Enter, does something among the cars or
 * parts, and calls Leave. Looking at another car changes the current level, so many tests end by
 * checking that the car that drove in is the one that drives on. Level, EventManager, Scene and
 * OnTheRoad are static and speak for the running game, so a game has to be started before they are
 * used.
 */
namespace Hairpin.Play.Tests.Garage;

/// <summary>Visits to the garage from the road and back.</summary>
public sealed class GarageTests
{
    /// <summary>
    /// Resolved afresh on each read, so after a kill or restart it answers from the container that
    /// is current then. In the garage it follows the car on show, not the one that was driven in.
    /// </summary>
    static int Level => Container.Current.Resolve<ILevelDatabaseProvider>().GetCurrentLevelID();

    [Theory]
    [InlineData("Next"), InlineData("Previous"), InlineData("DriveOff"), InlineData("Style"), InlineData("GarageTab"), InlineData("Cars")]
    public void Quick_clicks_on_any_button_end_with_the_car_that_drove_in(string button)
    {
        // Level 3 and 40 are what AssertIsBack is given or expects at the end.
        using var game = OnTheRoad.Start(3, () => 40);
        var car = OnTheRoad.Car;
        Enter(game);
        // The reference was taken on the road, so this shows that the very same car object now
        // hangs below the garage and no copy stands in for it.
        Assert.Equal("Garage", car.SceneObject.Root.Name);
        // The Cars button is looked for from the Style view, so that view has to be opened first.
        if (button == "Cars") game.Finger.Tap("Style");

        for (var click = 0; click < 10; click++)
        {
            // A click may take its own button away, as DriveOff does once the way out has begun.
            // Such rounds only let time pass.
            if (InterfaceProbe.FindButton(button) is not null) game.Finger.Tap(button);
            // The pauses go 0, 0.05, 0.1 s and round again, so some clicks follow each other with
            // no time run between them and others fall into a change that is still under way.
            game.Run(0.05 * (click % 3));
        }
        Leave(game);
        AssertIsBack(car, 40);
    }

    [Fact]
    public void A_car_whose_card_is_clicked_twice_stays_on_show()
    {
        using var game = OnTheRoad.Start(21);
        Enter(game);
        // The place is read once, before the first tap. Both taps then land on the same spot, so a
        // row that moved under the finger after the first would put another card, or none, beneath
        // the second.
        var card = Scene.FindAll<CarTierPart>().Single(part => part.LevelID == 20).Card.RectTransform.CanvasPosition;
        game.Finger.TapOn(card, times: 2, pause: 0.3);
        Assert.Equal(20, Level);
    }

    [Theory, InlineData(3), InlineData(24)]
    public void A_kill_with_another_car_on_show_changes_nothing(int level)
    {
        using var game = OnTheRoad.Start(level, () => 40);
        Enter(game);
        game.Finger.Tap("Previous");
        game.Run(1);
        // The car on show has become the current level, for example 2 when 3 is driven. Without
        // this the check after the kill would prove nothing.
        Assert.Equal(level - 1, Level);

        // The game ends here without a Leave, so the level that comes back is the one stored while
        // another car was on show.
        using var next = game.Kill();
        Assert.Equal(level, Level);
        OnTheRoad.AssertStandsOnTheRoad(40);
        Enter(next);
        next.Finger.Tap("Previous");
        next.Run(0.5);
        Leave(next);
        // The second game looks at another car too but leaves properly before it restarts, so this
        // covers what is stored on the way out.
        using var last = next.Restart();
        Assert.Equal(level, Level);
        OnTheRoad.AssertStandsOnTheRoad(40);
    }

    /// <summary>A rescue holds the car for 0.4 s, which the garage must not take for how it stands.</summary>
    [Theory, InlineData(0), InlineData(0.06), InlineData(0.2), InlineData(0.38)]
    public void A_car_that_was_rescued_just_before_drives_on(double secondsBefore)
    {
        using var game = OnTheRoad.Start(3, () => 40);
        Enter(game);
        Leave(game);
        var car = OnTheRoad.Car;

        // The rescue begins here, and the times given, 0 to 0.38 s, all end within its 0.4 s. The
        // tap on the garage therefore comes while the car is still held.
        EventManager.RequestCarReset!();
        game.Run(secondsBefore);
        game.Finger.Tap("GarageTab");
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Garage, 5));
        game.Run(2);
        // The car has to stand within 1 of its place in the garage, so neither the rescue's hold
        // nor the road's position may win over the garage's.
        Assert.InRange(Vector3.Distance(car.Transform.Position, Scene.Find<GarageCarPoint>()!.Transform.Position), 0, 1);

        Leave(game);
        // Two more seconds on the road give a hold that was wrongly remembered time to show before
        // the place is checked.
        game.Run(2);
        AssertIsBack(car, 40);
    }

    [Fact]
    public void A_car_that_was_in_reverse_has_no_reversing_lamps_on_in_the_garage()
    {
        using var game = OnTheRoad.Start(3, () => 40);
        var lamp = OnTheRoad.Car.GetAllInChildren<DVK_Light>().First(light => light.lightType == DVK_Light.LightType.ReverseLight).LightSource;
        // The parameter is set directly, so the car needn't really be driven backwards.
        game.Parameter<bool>("IsReverse").Value = true;
        game.Run(1);
        // The lamp has to be seen burning first, or finding it dark in the garage would say
        // nothing.
        Assert.True(lamp.IsEnabled);
        Enter(game);
        game.Run(1);
        Assert.False(lamp.IsEnabled);
    }

    [Theory]
    [InlineData("back")]
    [InlineData("on")]
    public void The_keys_that_lead_back_and_on_lead_out(string key)
    {
        using var game = OnTheRoad.Start(3, () => 40);
        var car = OnTheRoad.Car;
        Enter(game);
        // Another car is on show when the key is pressed, so the key has to bring back car 3 as
        // well as open the way out.
        game.Finger.Tap("Previous");
        game.Run(1);

        Press(game, key);

        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle, 10));
        game.Run(1);
        AssertIsBack(car, 40);
    }

    [Theory]
    [InlineData("back")]
    [InlineData("on")]
    public void The_keys_answer_the_garages_welcome_and_leave_the_player_there(string key)
    {
        using var game = OnTheRoad.Start(3, () => 40);
        // Asked for while still on the road, so that the welcome with its Claim button comes up
        // after the way in.
        EventManager.CheckGarageWelcomeReward!();
        Enter(game);
        Assert.True(game.RunUntil(() => InterfaceProbe.FindButton("Claim") is not null, 5));
        game.Run(1);

        Press(game, key);

        Assert.True(game.RunUntil(() => InterfaceProbe.FindButton("Claim") is null, 5));
        // The key was used up by the welcome. Had it also reached the garage behind it, the player
        // would be on his way out.
        Assert.True(EventManager.IsGarageOpened);
    }

    /// <summary>
    /// Turns "on" into a held key and "back" into a leaving one, keeps it for 0.1 s of game time so
    /// that frames see it, then hands over the default state to let go. Any other word presses
    /// nothing.
    /// </summary>
    static void Press(GameHost game, string key)
    {
        var finger = new KeyFinger();
        finger.Follow(new(Holds: key == "on", Drags: 0, Leaves: key == "back"));
        game.Run(0.1);
        finger.Follow(default);
    }

    [Fact]
    public void The_driver_of_an_open_car_gets_out_in_the_garage()
    {
        using var game = OnTheRoad.Start(5, () => 40);
        game.Run(1);
        // Taken before the visit and kept, so the later checks ask about the same driver object,
        // whether it is active or not. Single also demands that nothing else sits below the seat.
        var driver = Assert.Single(OnTheRoad.Car.GetInChildren<OpenSeat>()!.SceneObject.Children);
        Assert.True(driver.Active);
        Enter(game);
        Assert.False(driver.Active);
        Leave(game);
        game.Run(0.1);
        Assert.True(driver.Active);
    }

    [Fact]
    public void Twenty_visits_leave_nothing_behind()
    {
        using var game = OnTheRoad.Start(3, () => 40);
        var car = OnTheRoad.Car;
        (int, int, int) afterTwo = default;
        for (var visit = 0; visit < 20; visit++)
        {
            Enter(game);
            // Three other cars are put on show in each visit, so their loading and unloading is
            // counted as well.
            for (var step = 0; step < 3; step++)
            {
                game.Finger.Tap("Next");
                game.Run(0.3);
            }
            Leave(game);
            // The second visit is the measure, not the first: what is made once and then kept is
            // in the count by then. The 18 visits after it must add nothing.
            if (visit == 1) afterTwo = Leavings();
        }
        Assert.Equal(afterTwo, Leavings());
        AssertIsBack(car, 40);

        // Counts components, hidden ones included, the references held on loaded assets, and
        // subscribers. The sum of references also catches an asset that was loaded twice but
        // released once, which a count of assets would miss.
        static (int, int, int) Leavings() => (
            Scene.FindAll<Component>(includeInactive: true).Count,
            AddressableUtils.GetLoadedAssetsForDebug().Sum(asset => asset.RefCount),
            Leftovers.Subscribers);
    }

    [Fact]
    public void A_drag_turns_the_camera_as_far_at_any_frame_rate()
    {
        float[] turns = [.. new[] { 30.0, 60, 144 }.Select(rate =>
        {
            using var game = OnTheRoad.Start(2);
            Enter(game);
            // Set only after the way in, so the way in runs alike in all three games and just the
            // drag differs in its frame rate.
            game.FrameSeconds = 1 / rate;
            game.Run(1);
            var eye = Camera.Current!.Transform;
            var before = eye.Forward;
            game.Finger.Down(300, 1300);
            // The finger goes at 600 a second whatever the frame rate: after 0.25 s it is at 300 +
            // 600 * 0.25 = 450.
            for (var moved = 0.0; moved < 0.5; moved += 1 / rate)
            {
                game.Finger.Move(300 + (float)(600 * moved), 1300);
                game.Frame();
            }
            // The loop stops short of the end by about a frame, at 30 frames a second near 580.
            // This last move gives each rate the same full 300 to turn by.
            game.Finger.Move(600, 1300);
            game.Run(0.1);
            game.Finger.Up();
            // Lets the camera come to rest, so that turning on after the finger has gone is part
            // of what is measured.
            game.Run(2);
            // Height is taken out of both directions, so only the turn around the upright axis
            // counts and not a tilt.
            return Maths.SignedAngle(before with { Y = 0 }, eye.Forward with { Y = 0 }, Vector3.UnitY);
        })];

        // The turn at 60 frames a second must be a real one, or three cameras that stood still
        // would agree too. It stays below 180 degrees, where a signed angle would jump to the
        // other side.
        Assert.InRange(MathF.Abs(turns[1]), 30, 170);
        Assert.All(turns, turn => Assert.Equal(turns[1], turn, tolerance: 3));
    }

    /// <summary>With all its parts, among them luggage, or a wing on a box. What is written over the cars ends at 1565.</summary>
    [Theory, InlineData(1), InlineData(10)]
    public void A_tall_car_stands_below_its_name(int car)
    {
        using var game = OnTheRoad.Start(car);
        var cars = game.Get<ICarModificationProvider>();
        var level = cars.GetCurrentLevelData()!;
        // Puts on the parts of each tuning step, so the car is as tall as tuning makes it.
        cars.CompleteTunings(level);
        Enter(game);
        game.Run(2);
        var highest = OnTheRoad.Car.GetAllInChildren<MeshRenderer>().MaxBy(part => part.Bounds.Max.Y)!.Bounds;
        // The middle of the highest part's upper face: its centre raised by half its height. A
        // part from 1 to 2 has its centre at 1.5 and half a height of 0.5, which gives 2.
        var top = (highest.Min + highest.Max) / 2 + Vector3.UnitY * highest.Size.Y / 2;
        // The page has to be set before the point is converted, as the limits below are meant for
        // the tall one.
        Canvas.Follow(Canvas.TallPage);
        // The upper limit keeps the car out of the writing, the lower one keeps it from standing
        // needlessly far beneath.
        Assert.InRange(Camera.Current!.WorldToCanvasPoint(top).Y, 1300, 1565);
    }

    [Fact]
    public void The_garage_answers_at_once_while_the_camera_still_looks_at_a_new_part()
    {
        using var game = OnTheRoad.Start(3, () => 40);
        EventManager.AddSoftCurrency!(1e6);
        game.Finger.Tap("TuningTab");
        game.Run(0.5);
        EventManager.CompleteTuning!();
        Assert.True(game.RunUntil(() => !EventManager.ApplyingTuning, 5));
        // The part is on but the camera hasn't returned yet. This is the moment the tap has to
        // fall into.
        Assert.False(EventManager.IsTuningCameraResetted);

        game.Finger.Tap("GarageTab");
        game.Run(0.05);
        // After only 0.05 s the way in has begun, so the tap didn't wait for the camera.
        Assert.Equal(ScreenType.Transition, EventManager.RecentMainScreen);
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Garage, 10));
        Leave(game);
        // The tuning view was cut short, and the road must still get its own camera back.
        Assert.Same(EventManager.MainGameCamera, Camera.Current);
    }

    [Fact]
    public void What_the_road_asks_before_the_door_opens_is_answered_first()
    {
        using var game = OnTheRoad.Start(3, () => 40);
        // The tap falls into a running lesson, and Settings opens before that lesson ends. A
        // second later the garage must still be shut: the early tap may not open it over another
        // screen.
        EventManager.IsTutorialRunning = true;
        game.Finger.Tap("GarageTab");
        game.Run(0.2);
        EventManager.ChangeScreen!(ScreenType.Settings);
        EventManager.IsTutorialRunning = false;
        game.Run(1);
        Assert.False(EventManager.IsGarageOpened);

        EventManager.ChangeScreen(ScreenType.Idle);
        Enter(game);
        // Inside the garage the cargo reward has no turn, so it can't come up over the cars.
        Assert.False(IdleSessionPopupOrchestrator.IsFreeFor(InterruptionTurn.CargoReward));
        Leave(game);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Once_he_drives_on_with_a_part_on_his_second_car_he_is_invited_into_the_garage(bool isAccepted)
    {
        using var game = OnTheRoad.Start(2, learns: true);
        OnALesson.KnowAllBut(TutorialType.TabDependentTuning, TutorialType.CompleteCar, TutorialType.Steer);
        EventManager.AddSoftCurrency!(1e6);
        var shop = game.Get<TuningShop>();
        Assert.True(shop.TryBuy(shop.NextStep!));
        game.Run(8);
        // Going to Settings and back makes the road screen open anew, with the part already on the
        // car.
        EventManager.ChangeScreen!(ScreenType.Settings);
        EventManager.ChangeScreen(ScreenType.Idle);
        game.Run(5);
        // While he stands still nothing is asked of him. The invitation comes only after the
        // finger has been held down for a second to drive and let go.
        Assert.Null(OnALesson.Expected);
        game.Finger.Down();
        game.Run(1);
        game.Finger.Up();
        Assert.True(game.RunUntil(() => OnALesson.Expected?.Name == "GarageTab", 20));
        if (!isAccepted)
        {
            // Declining completes the lesson as well, so he isn't invited a second time, and the
            // door stays shut.
            game.Finger.Tap("NextMessage");
            Assert.True(game.RunUntil(() => EventManager.IsTutorialCompleted(TutorialType.CompleteCar), 5));
            Assert.False(EventManager.IsGarageOpened);
        }

        // The next lesson has to wait until he is back.
        EventManager.TriggerTutorial!(TutorialType.Steer);
        // In both cases the garage can still be entered. For whoever accepted, it is this visit
        // that completes the lesson.
        Enter(game);
        Assert.True(EventManager.IsTutorialCompleted(TutorialType.CompleteCar));
        Leave(game);
        Assert.Empty(game.Log.Errors);
    }

    /// <summary>Rust is washed off: that leaves nothing to choose from.</summary>
    [Theory]
    [InlineData(CustomizationType.Decal, false, true)]
    [InlineData(CustomizationType.BodyRust, false, false)]
    [InlineData(CustomizationType.Decal, true, false)]
    public void The_garage_is_explained_once_a_part_waits_in_it_and_only_to_whoever_hasnt_found_it(CustomizationType bought, bool hasFoundIt, bool isExplained)
    {
        using var game = OnTheRoad.Start(2, learns: true);
        OnALesson.KnowAllBut(TutorialType.CompleteCar);
        EventManager.AddSoftCurrency!(1e6);
        game.Run(1);
        if (hasFoundIt)
        {
            // A visit before there is a part to choose counts as having found the garage, and no
            // explanation may follow later.
            Enter(game);
            Leave(game);
        }
        var cars = game.Get<ICarModificationProvider>();
        game.Get<TuningShop>().Grant(cars.GetSelectedCarTuningItems(cars.GetCurrentLevelData()!).TuningItemList.First(step => step.Type == bought));
        game.Run(8);
        EventManager.ChangeScreen!(ScreenType.Settings);
        EventManager.ChangeScreen(ScreenType.Idle);
        game.Finger.Down();
        game.Run(1);
        game.Finger.Up();
        game.Run(0.5);
        // Half a second after the finger is lifted it is too early in each case. The five seconds
        // that follow decide whether the garage tab is pointed out.
        Assert.Null(OnALesson.Expected);
        game.Run(5);
        Assert.Equal(isExplained ? "GarageTab" : null, OnALesson.Expected?.Name);
    }

    /// <summary>In any order: whoever buys the paint first has no wing yet.</summary>
    [Fact]
    public void Pictures_of_his_car_show_what_the_player_has_put_on_it_and_nothing_else()
    {
        using var game = GameHost.Start();
        var (cars, shop) = (game.Get<ICarModificationProvider>(), game.Get<TuningShop>());
        var level = cars.GetCurrentLevelData()!;
        var look = cars.GetCustomizationState(level);
        // The first look and size are kept for comparison, as Picture and Figure below fetch a new
        // picture on each call.
        var (found, foundSize) = (Picture(), Figure().Size);
        // A car nobody has worked on looks neglected. The value reaches 0 once the rust is off and
        // the paint is on.
        Assert.True(found.Neglect > 0);

        Buy(CustomizationType.BodyRust);
        Buy(CustomizationType.BodyPaint);
        Assert.Equal(0, Picture().Neglect);
        Assert.Contains("BodyPaint=mint", Picture().Look);
        Assert.DoesNotContain("Spoiler", Picture().Look);
        // Paint may change colours but not the outline, while the luggage further down has to make
        // the figure taller by more than 10.
        Assert.Equal(foundSize, Figure().Size);

        Buy(CustomizationType.Luggage);
        Assert.True(Figure().Size.Y > foundSize.Y + 10);

        look.Equip(look.Catalogue.GetItemsByType(CustomizationType.BodyPaint).First(paint => paint.Key == "cobalt"));
        var (red, blue) = (0, 0);
        // Each pixel takes four entries in a row. The first is added up as red and the third as
        // blue, over the whole picture.
        foreach (var pixel in Figure().Render(150, 110).Chunk(4)) (red, blue) = (red + pixel[0], blue + pixel[2]);
        // A fifth more blue than red leaves room for tyres, glass and the like, which don't take
        // the paint.
        Assert.True(blue > 1.2 * red, $"{blue} blue, {red} red");

        CarPicture Picture() => Assert.IsType<CarPicture>(cars.GetOwnSidePicture());

        PictureFigure Figure() => Picture().Dress();

        // Grants the step directly, so the test needs no money and can take the steps in an order
        // of its own.
        void Buy(CustomizationType type) => shop.Grant(cars.GetSelectedCarTuningItems(level).TuningItemList.First(step => step.Type == type));
    }

    [Fact]
    public void A_cars_card_shows_the_paint_that_was_just_chosen_on_another_tab()
    {
        using var game = OnTheRoad.Start(3);
        var cars = game.Get<ICarModificationProvider>();
        cars.CompleteTunings(cars.GetCurrentLevelData()!);
        Enter(game);
        var card = Scene.FindAll<CarTierPart>().Single(part => part.IsSelected).Card;
        game.Finger.Tap("Style");
        game.Run(0.5);
        Scene.FindAll<CustomizationPanelTabButton>().Single(tab => tab.CustomizationType == CustomizationType.BodyPaint).Button.Clicked!();
        game.Run(0.5);
        var before = card.Icon!.Sprite;
        // The lookup is built in full here and keeps the states from before the clicks. Choosing
        // the first paint changes states, but the locked one is still found under Locked.
        var paints = Scene.FindAll<CustomizationItemButton>().ToLookup(item => item.Card.State);
        paints[ControlState.Normal].First().OnButtonClick();
        // Read with no time run since the click, so the card has to follow at once although
        // another tab is open.
        var chosen = card.Icon.Sprite;
        // A locked paint can be clicked but isn't owned. The card must go on showing the paint
        // chosen before it.
        paints[ControlState.Locked].First().OnButtonClick();
        game.Finger.Tap("Cars");
        game.Run(0.5);
        Assert.NotEqual(before, chosen);
        Assert.Equal((cars.GetOwnPicture(), chosen), (card.Icon.Sprite, card.Icon.Sprite));
    }

    [Fact]
    public void Keys_choose_locked_parts_and_tabs_too_and_tell_how_they_are_to_be_had()
    {
        using var game = OnTheRoad.Start(3);
        var cars = game.Get<ICarModificationProvider>();
        var level = cars.GetCurrentLevelData()!;
        // Only the paint step is done, so its tab is open and holds locked paints, while tabs of
        // other steps are still locked.
        cars.CompleteTuning(level, cars.GetSelectedCarTuningItems(level).TuningItemList.Single(step => step.Type == CustomizationType.BodyPaint));
        Enter(game);
        game.Finger.Tap("Style");
        game.Run(0.5);
        KeyFinger finger = new() { HasRoad = false };

        Press<CustomizationItemButton>(part => part.Card.State == ControlState.Locked);
        Assert.Contains(Localization.Translate("Garage/InChests"), InterfaceProbe.Texts());
        Press<CustomizationPanelTabButton>(tab => tab.TabState == TabState.Locked);
        Assert.Contains(InterfaceProbe.Texts(), text => text.StartsWith("Opens in tuning"));

        // Moves on one arrow at a time until the chosen control lies within a T that meets the
        // condition, then presses it. The limit of 40 ends the search if the keys can't get there,
        // and the check after it reports that.
        void Press<T>(Func<T, bool> isMeant) where T : Component
        {
            bool IsThere() => finger.Chosen?.GetInParents<T>() is { } chosen && isMeant(chosen);
            for (var arrows = 0; arrows < 40 && !IsThere(); arrows++) game.Tap(finger, new(Holds: false, Drags: 1, Leaves: false));
            Assert.True(IsThere());
            game.Tap(finger, new(Holds: true, Drags: 0, Leaves: false), 0.5);
        }
    }

    /// <summary>However many there are, and wherever the row ends.</summary>
    [Fact]
    public void Each_tab_leads_on_to_the_next()
    {
        using var game = OnTheRoad.Start(21);
        Enter(game);
        game.Finger.Tap("Style");
        game.Run(0.5);
        // From left to right, so each tab is tapped when its left neighbour has just been chosen,
        // and the row has to have brought it within reach.
        var tabs = Scene.FindAll<CustomizationPanelTabButton>().OrderBy(tab => tab.RectTransform.CanvasPosition.X).ToList();
        Assert.InRange(tabs.Count, 7, 20);
        foreach (var tab in tabs)
        {
            game.Finger.Tap(tab.Button.Name);
            game.Run(0.3);
            // No tuning has been done on this car, so a chosen tab shows as locked. It can be
            // selected all the same.
            Assert.Equal(TabState.SelectedLocked, tab.TabState);
        }
    }

    [Theory, InlineData(CustomizationType.BodyPaint), InlineData(CustomizationType.Podlight)]
    public void Marks_lead_to_what_is_new_and_end_there(CustomizationType slot)
    {
        using var game = OnTheRoad.Start(3);
        var cars = game.Get<ICarModificationProvider>();
        var level = cars.GetCurrentLevelData()!;
        // The step has to be done first: it opens the tab that the mark is then set on.
        cars.CompleteTuning(level, cars.GetSelectedCarTuningItems(level).TuningItemList.Single(step => step.Type == slot));
        EventManager.NotifyTab(slot, level.LevelID, level.CarType);
        Enter(game);
        var mark = Scene.Find<GarageViews>()!.News;
        Assert.True(mark.Active);

        game.Finger.Tap("Style");
        game.Run(0.2);
        // Style opens straight on the marked tab without a tap on it, and being seen there is what
        // puts out the mark on the outside.
        Assert.Equal(slot, Assert.Single(Scene.FindAll<CustomizationPanelTabButton>(), tab => tab.TabState == TabState.Selected).CustomizationType);
        Assert.False(mark.Active);
    }

    /// <summary>It may have been won before its tab opened, or may be one of several tabs with something new.</summary>
    [Theory]
    [InlineData]
    [InlineData(CustomizationType.BodyPaint, CustomizationType.Podlight)]
    public void Style_opens_with_a_part_that_was_won(params CustomizationType[] marked)
    {
        using var game = OnTheRoad.Start(3);
        var cars = game.Get<ICarModificationProvider>();
        var level = cars.GetCurrentLevelData()!;
        var look = cars.GetCustomizationState(level);
        var won = look.Catalogue.GetItemsByType(CustomizationType.Podlight).Single(item => item.Key == "pair");
        // Won while its tab is still closed, as the tuning steps are completed only afterwards.
        // With no slots marked, this part's own notice has to lead to the tab.
        look.UnlockItem(won);
        look.SetNotification(won, true);
        cars.CompleteTunings(level);
        foreach (var slot in marked) EventManager.NotifyTab(slot, level.LevelID, level.CarType);
        Enter(game);
        game.Finger.Tap("Style");
        game.Run(0.2);
        var tab = Assert.Single(Scene.FindAll<CustomizationPanelTabButton>(), tab => tab.TabState == TabState.Selected);
        Assert.Equal(won.CustomizationType, tab.CustomizationType);
    }

    /// <summary>The garage remembers that the parts were on show.</summary>
    [Fact]
    public void On_the_way_in_only_the_tab_that_is_then_seen_loses_its_mark()
    {
        using var game = OnTheRoad.Start(3);
        var cars = game.Get<ICarModificationProvider>();
        var level = cars.GetCurrentLevelData()!;
        cars.CompleteTunings(level);
        Enter(game);
        game.Finger.Tap("Style");
        // Leaves with the parts open, so the next visit starts on them without a tap on Style.
        Leave(game);
        CustomizationType[] slots = [CustomizationType.BodyPaint, CustomizationType.Rim, CustomizationType.Podlight];
        foreach (var slot in slots) EventManager.NotifyTab(slot, level.LevelID, level.CarType);
        Enter(game);
        var tabs = Scene.FindAll<CustomizationPanelTabButton>().Where(tab => slots.Contains(tab.CustomizationType)).ToList();
        // Of the three marked tabs two keep their mark. The one that lost it must be the one
        // selected, as only that one was seen.
        Assert.Equal(slots.Length - 1, tabs.Count(tab => tab.HasNews));
        Assert.Equal(TabState.Selected, Assert.Single(tabs, tab => !tab.HasNews).TabState);
    }

    [Fact]
    public void What_was_won_for_a_closed_tab_waits_there_in_sight_and_tuning_marks_the_part_that_opens_it()
    {
        using var game = OnTheRoad.Start(3);
        var cars = game.Get<ICarModificationProvider>();
        var (level, slot) = (cars.GetCurrentLevelData()!, CustomizationType.Rim);
        var look = cars.GetCustomizationState(level);
        var won = look.GetRandomLockedItemByTier(slot, CustomizationTierType.Rare)!;
        // The rim is won although the tuning step for rims isn't done, so it can't be put on yet
        // and has to wait.
        look.UnlockItem(won);
        look.Save();
        EventManager.OnPanelChanged!(PanelType.Tuning);
        game.Run(1);
        // Only the step that would open the rims carries the prize mark in tuning.
        Assert.Equal("BuyRim", Assert.Single(Scene.FindAll<TuningSection>(), step => step.PrizeMark.Active).Button.Name);

        Enter(game);
        var tab = Scene.FindAll<CustomizationPanelTabButton>().Single(tab => tab.Prize.SceneObject.Active);
        Assert.Equal(slot, tab.CustomizationType);
        game.Finger.Tap("Style");
        tab.Button.Clicked!();
        game.Run(0.5);
        Assert.Equal("Opens in tuning: RIMS", Scene.Find<CustomizationPanelItemContent>()!.LockedLabel.Value);
        Assert.Equal(level.PictureOf(won), Assert.Single(Scene.Find<CustomizationPanelItemContent>()!.Prizes, card => card.IsRunning).Icon!.Sprite);

        // Nobody sells parts for a car that isn't driven.
        Show(game, 1);
        Assert.Equal("Only the car you drive can be tuned", Scene.Find<CustomizationPanelItemContent>()!.LockedLabel.Value);

        // What it had won is there to be put on, also if an earlier version left it behind.
        var leftBehind = game.Get<ILevelDatabaseProvider>().GetLevelDataByID(2)!;
        var old = cars.GetCustomizationState(leftBehind);
        old.UnlockItem(old.GetRandomLockedItemByTier(slot, CustomizationTierType.Rare)!);
        // Makes sure that something is waiting, or the empty list after the car is shown would
        // prove nothing.
        Assert.NotEmpty(cars.GetWaitingItems(leftBehind, slot));
        Show(game, 2);
        // Just showing the car is enough to hand over what was waiting.
        Assert.Empty(cars.GetWaitingItems(leftBehind, slot));
        Leave(game);

        // With the rims fitted the tab opens. Its prize sign goes, and the won rim stays unlocked.
        cars.CompleteTuning(level, cars.GetSelectedCarTuningItems(level).TuningItemList.Single(step => step.Type == slot));
        Enter(game);
        Assert.DoesNotContain(Scene.FindAll<CustomizationPanelTabButton>(), tab => tab.Prize.SceneObject.Active);
        Assert.True(look.IsUnlocked(won));
    }

    [Fact]
    public void Another_garage_can_be_looked_at_on_the_way()
    {
        using var game = OnTheRoad.Start(12, () => 40);
        var car = OnTheRoad.Car;
        Enter(game);
        var levels = game.Get<ILevelDatabaseProvider>();
        // Changes garages without going back to the road: the first is closed and the visit marked
        // as over, then the first car of garage 1 becomes current and its parameters are loaded,
        // and only then is the new garage opened.
        EventManager.OnGarageClosed!();
        EventManager.Place.Garage = GarageVisit.None;
        levels.SetCurrentLevelData(levels.GetGarageFirstLevelData(1), levels.GetCurrentLevelData());
        EventManager.LoadParameterAssets!();
        EventManager.Place.Garage = GarageVisit.Inside;
        EventManager.OnGarageOpenedForNewDivision!();
        game.Run(1);
        Assert.Equal(1, Level);
        // The player's own car waits, perhaps hidden, next to the one on show. After leaving only
        // his own may be left.
        Assert.Equal(2, Scene.FindAll<DVK_CarControllerV4>(includeInactive: true).Count);

        Leave(game);
        Assert.Same(car, Assert.Single(Scene.FindAll<DVK_CarControllerV4>(includeInactive: true)));
        Assert.Equal(12, Level);
        OnTheRoad.AssertStandsOnTheRoad(40);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_locked_car_can_be_unlocked_only_where_the_garage_offers_it(bool isOffered)
    {
        using var game = OnTheRoad.Start(2, () => 40);
        var (levels, cars) = (game.Get<ILevelDatabaseProvider>(), game.Get<ICarModificationProvider>());
        var own = levels.GetCurrentLevelData()!;
        cars.CompleteTunings(own);
        Enter(game);
        // Set after the way in and before the car changes, so the flag already holds when the
        // locked car comes on show.
        EventManager.GarageScreenOpenedForUnlock = isOffered;
        EventManager.ChangeCarTo!(levels.GetLevelDataByID(3)!);
        game.Run(0.5);
        Assert.Equal(isOffered, InterfaceProbe.FindButton("Unlock") is not null);
        if (isOffered) game.Finger.Tap("Unlock");

        Leave(game);
        Assert.Equal(isOffered ? 3 : 2, levels.GetReachedMaxLevelID());
        // Unlocking raises the highest level reached from 2 to 3, but he still drives on in the
        // car he came with.
        Assert.Equal(2, Level);
        OnTheRoad.AssertStandsOnTheRoad(40);
    }

    [Theory]
    [InlineData(2, 4, "Complete Hill 3 to Unlock")]
    [InlineData(2, 6, "Complete Hill 1 of Mountain 2 to Unlock")]
    [InlineData(6, 8, "Complete Hill 3 to Unlock")]
    public void A_locked_car_names_its_hill_as_the_road_does(int driven, int shown, string words)
    {
        using var game = OnTheRoad.Start(driven);
        Enter(game);
        // A car is had by completing the hill before it. Car 4 needs level 3, and car 6 needs
        // level 5, the first hill of the second mountain as each has four. The mountain is named
        // only when it isn't the one being driven.
        Show(game, shown);
        Assert.Equal(words, Scene.Find<GarageScreenController_B>()!.LockedCarInfoText.Value);
    }

    /// <summary>After the last mountain the seventh begins with the fifth car.</summary>
    [Theory]
    [InlineData(18, 18, 4, "Mountain 5", false)]
    [InlineData(18, 18, 4, "Mountain 1", true, 2)]
    [InlineData(5, 24, 6, "Mountain 7", false)]
    [InlineData(5, 24, 6, "Mountain 6", true, 24)]
    public void Every_car_that_was_driven_can_be_looked_at_and_says_where_it_has_been(
        int driven, int reached, int mountain, string title, bool hasClimbed, int? shown = null)
    {
        using var game = OnTheRoad.Start(driven);
        (game.Parameter<int>("ReachedMaxLevelID").Value, game.Parameter<int>("CurrentMountain").Value) = (reached, mountain);
        (VehicleSoundEngineType, float) Voice() =>
            (game.Parameter<VehicleSoundEngineType>("EngineType").Value, game.Parameter<float>("EnginePitch").Value);

        // CurrentMountain counts from 0, so 4 is titled Mountain 5 and 6 is Mountain 7. Other cars
        // go by their own place: 24 gives (24 - 1) / 4 = 5, so Mountain 6. Those are ticked as
        // climbed, the current mountain isn't.
        var voice = Voice();
        Enter(game);
        if (shown is { } other) Show(game, other);
        var screen = Scene.Find<GarageScreenController_B>()!;
        Assert.Equal((shown ?? driven, title, hasClimbed), (Level, screen.GarageNameText.Value, screen.HillTick.SceneObject.Active));
        Leave(game);
        // Each car on show may bring its own engine type and pitch, so both have to be the driven
        // car's again after leaving.
        Assert.Equal((driven, voice), (Level, Voice()));
    }

    /// <summary>
    /// Calls the card's click directly, so a card that is scrolled out of sight can be chosen too.
    /// The half second lets the new car arrive.
    /// </summary>
    static void Show(GameHost game, int car)
    {
        Scene.FindAll<CarTierPart>().Single(part => part.LevelID == car).Card.Clicked!();
        game.Run(0.5);
    }

    /// <summary>
    /// Needs the garage tab on screen, so the game must be on the road. Waits for the screen to
    /// change, and 0.2 s more, but not for the car and camera to settle; tests that measure those
    /// run longer.
    /// </summary>
    static void Enter(GameHost game)
    {
        game.Finger.Tap("GarageTab");
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Garage, 10));
        game.Run(0.2);
    }

    /// <summary>
    /// Lets a second pass first, so that a change under way can end. If DriveOff is gone the player
    /// is already leaving, and only the wait for the road remains.
    /// </summary>
    static void Leave(GameHost game)
    {
        game.Run(1);
        if (InterfaceProbe.FindButton("DriveOff") is not null) game.Finger.Tap("DriveOff");
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle, 10));
        game.Run(1);
    }

    /// <summary>
    /// Fits only tests that start with car 3, as that level is fixed here. Hidden cars are counted
    /// too, so one that was put away but not destroyed makes Single fail.
    /// </summary>
    static void AssertIsBack(DVK_CarControllerV4 car, float distance)
    {
        Assert.Same(car, Assert.Single(Scene.FindAll<DVK_CarControllerV4>(includeInactive: true)));
        Assert.Same(car, OnTheRoad.Car);
        Assert.Equal(3, Level);
        OnTheRoad.AssertStandsOnTheRoad(distance);
    }
}
