using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The screens of a race: the drive, its pause, and how it ended.</summary>
static class RaceScreens
{
    [Bindings]
    static void Bind(Container container)
    {
        container.Bind(new DueRace());
        container.BindAll<UnpaidWin>();
        container.Bind(new RaceResult());
        container.Bind(new RacePause());
    }

    [Screen(ScreenType.RaceScreen)]
    static SceneObject Drive()
    {
        var corner = Theme.TopBar.TopRight(104, 112).OnWide(Box.Fill.Inset(Theme.Margin, 30).TopRight(104, 112));
        var pause = IconButton(corner, "pause", Theme.Purple).Named(nameof(ScreenType.RaceSettingsScreen));
        pause.LeadsBack = true;
        pause.SceneObject.Add(new ScreenOpener { TargetScreen = ScreenType.RaceSettingsScreen });
        var modes = Theme.Page.Strip(1540, 124).RightPart(272);
        var (drive, reverse) = IdleScreen.DriveModes(modes.Column(0, 2, 16), modes.Column(1, 2, 16));
        var hint = Paragraph(Box.Fill.Strip(1774, 104, width: 940), "Race/Hint", Theme.Small.Sized(38));
        var gauges = AcrossBottom(Group(
            "Gauges",
            Theme.Folded,
            Gauges.Speed(Box.Fill.Strip(1544, 120).LeftPart(380).Move(24, 0)),
            drive,
            reverse,
            Gauges.Stamina(Theme.Page.Strip(1694, 66).WithoutLeft(44)),
            hint));
        var upper = AcrossTop(
            Docks.NewsOfRace(LetGoWords.Build()), ExplainedMap(Theme.TopBar.TopPart(250).WithoutRight(120)), pause, WayBack(corner.Move(0, 128)));

        var drivesAllWheels = Container.Current.Resolve<GenericParameter<bool>>("IsAWD");
        var (race, result) = (Container.Current.Resolve<DueRace>(), Container.Current.Resolve<RaceResult>());
        var hasDriven = false;
        var changes = new Restyle(() =>
        {
            // The first races come before the lesson.
            reverse.SceneObject.Active = EventManager.IsTutorialCompleted(TutorialType.Reverse);
            pause.SceneObject.Active = result.Winner is null;
            hasDriven = EventManager.RaceLaunch && (hasDriven || Pointer.IsDown);
            hint.IsEnabled = result.Winner is null && (!hasDriven || WallWatch.CallsForPower);
            var words = !WallWatch.CallsForPower ? "Race/Hint"
                : race.AsksForMorePower ? "Race/TooWeak"
                : drivesAllWheels.Value ? "Race/RestAdvice"
                : "Tutorial/FourWheels1";
            if (hint.Term != words) hint.Term = words;
        });
        return Layer("Race", Sorting.Hud, upper, CountdownView.Build(), gauges)
            .With(new UIScreen(), new RaceScreenController(), changes);
    }

    /// <summary>The map, which the first race lifts up and frames.</summary>
    static SceneObject ExplainedMap(Box box)
    {
        // Wide as the map is, a ring that swelled from its edge would leave the window. This one comes from beneath.
        var swelling = Shape(Box.Fill.Inset(24, 0), new GlowShape(26));
        var frame = Group("Frame", Box.Fill, Shape(Box.Fill, new GlowShape(26)), swelling)
            .Add(new CanvasGroup { BlocksRaycasts = false }).Hidden();
        var map = Group("Explained", box, frame, RaceMap.Build(Box.Fill));
        return map.With(
            new RaceInsideInfoTutorial { TutorialType = TutorialType.RaceInsideInfo, HighlightTarget = map },
            new RaceInsideTutorialVisualHandler { HighlightCanvasGroup = frame, AnimationTarget = swelling.Transform });
    }

    /// <summary>Whoever thinks better of it can turn round while the start is counted down, and where his car is too weak.</summary>
    static SceneObject WayBack(Box box)
    {
        var exit = IconButton(Box.Fill, "back", Theme.Blue).Named("ExitRace");
        exit.SceneObject.Add(new ExitRaceButton());
        return Group("WayBack", box, exit).With(new Restyle(() => exit.SceneObject.Active = !EventManager.RaceLaunch || WallWatch.CallsForPower));
    }

    [Screen(ScreenType.RaceSettingsScreen, IsPopup = true)]
    static SceneObject Pause()
    {
        static Box Line(int index) => Box.Fill.WithoutTop(20).WithoutBottom(20).Line(index, 4, 26);

        var popup = Popup(Box.Fill.Middle(900, 960), "Race/Paused");
        var goOn = Button(Line(0), "Race/Continue", Theme.Yellow, "play").LeadingBothWays();
        var sound = Button(Line(1), "", Theme.Blue, "sound").Named("Sound");
        var retry = Button(Line(2), "Race/Restart", Theme.Blue, "retry");
        var exit = Button(Line(3), "Race/Leave", Theme.Red, "back");
        popup.Room.Holding(goOn, sound, retry, exit);
        popup.Close.Hidden();
        return Screen("RaceSettings", Sorting.Popup, popup).With(new ScreenOpenSound(SoundType.PopupOpen), new RaceSettingsScreenController
        {
            ExitButton = exit,
            RetryButton = retry,
            SoundButton = sound,
            SoundButtonText = sound.Label,
            CloseButton = goOn,
            BackgroundCloseButton = popup.Outside,
        });
    }

    [Screen(ScreenType.RaceFailScreen)]
    static SceneObject Lost()
    {
        var popup = Popup(960, 1156, "", Theme.PopupRed).TitledIn(Theme.Grey);
        var (compare, own, rival) = Compare(Box.Fill.TopPart(520), "Race/YourCar", "Race/Needed");
        var (back, again) = popup.Answers("Race/Upgrade", "Race/TryAgain", "up2");
        var (againFirst, backLast) = popup.Answers("Race/TryAgain", "Race/Upgrade");
        (back.LeadsBack, again.LeadsBack, againFirst.LeadsBack, backLast.LeadsBack) = (true, false, false, true);
        popup.Close.Hidden();
        popup.Room.Holding(compare, Advice(Box.Fill.Strip(552, 130), back));
        var animator = new ScreenAnimator { Items = [new(popup.Panel.RectTransform, SlideDirection.FromTop)], PlayOnEnable = false };
        return Screen(
            new RaceFailScreen
            {
                TryAgainButton = again,
                BackButton = back,
                TryAgainFirst = againFirst,
                BackLast = backLast,
                RaceFunnelIdTitle = popup.Title,
                FunnelRatingLabel = rival.Label,
                PlayerRatingLabel = own.Label,
                ScreenAnimator = animator,
                TooWeakColor = Theme.Red.Top,
                StrongEnoughColor = Theme.Green.Top,
            },
            "RaceFail",
            Sorting.Popup,
            popup).With(animator, new RaceCarPictures { Own = own.Car, Rival = rival.Car });
    }

    /// <summary>How a car gets better, 130 high.</summary>
    public static Image Advice(Box box, Button upgrade)
    {
        var words = Paragraph(Box.Fill.WithoutLeft(146).WithoutRight(44).Inset(0, 10), "Race/Advice", Theme.Price.Sized(38), Align.Left);
        words.SceneObject.Add(new RaceAdvice { Text = words, Upgrade = upgrade });
        return Shape(box, new WellShape(40), Icon(Box.Fill.Spot(0, 0.5f, 120, 120).Move(74, 0), "power"), words);
    }
}
