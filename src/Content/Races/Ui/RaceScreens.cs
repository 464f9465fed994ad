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
        container.Bind(new RacePause());
    }

    [Screen(ScreenType.RaceScreen)]
    static SceneObject Drive()
    {
        var pause = IconButton(new(944, 30, 104, 112), "pause", Theme.Purple).Named(nameof(ScreenType.RaceSettingsScreen));
        pause.SceneObject.Add(new ScreenOpener { TargetScreen = ScreenType.RaceSettingsScreen });
        var (drive, reverse) = IdleScreen.DriveModes(new(776, 1540, 128, 124), new(920, 1540, 128, 124));
        var gauges = AtBottom(
            Gauges.Speed(new(24, 1544, 380, 120)),
            drive,
            reverse,
            Gauges.Stamina(new(76, 1694, 972, 66)),
            Label(new(90, 1790, 900, 70), "Race/Hint", Theme.Small.Sized(38)));
        var upper = AtTop(ExplainedMap(new(32, 30, 896, 250)), pause, WayBack(new(944, 158, 104, 112)));

        // The first races come before the lesson.
        var taught = new Restyle(() => reverse.SceneObject.Active = EventManager.IsTutorialCompleted(TutorialType.Reverse));
        return Layer("Race", Sorting.Hud, upper, CountdownView.Build(), gauges)
            .With(new UIScreen(), new RaceScreenController(), taught);
    }

    /// <summary>The map, which the first race lifts up and frames.</summary>
    static SceneObject ExplainedMap(Box box)
    {
        var frame = Group("Frame", Box.Fill, Shape(Box.Fill, new GlowShape(26))).Add(new CanvasGroup { BlocksRaycasts = false }).Hidden();
        var map = Group("Explained", box, frame, RaceMap.Build(Box.Fill));
        return map.With(
            new RaceInsideInfoTutorial { TutorialType = TutorialType.RaceInsideInfo, HighlightTarget = map },
            new RaceInsideTutorialVisualHandler { HighlightCanvasGroup = frame, AnimationTarget = frame.Transform });
    }

    /// <summary>Whoever thinks better of it can still turn round while the start is counted down.</summary>
    static SceneObject WayBack(Box box)
    {
        var exit = IconButton(Box.Fill, "back", Theme.Blue).Named("ExitRace");
        exit.SceneObject.Add(new ExitRaceButton());
        return Group("WayBack", box, exit).With(new Restyle(() => exit.SceneObject.Active = !EventManager.RaceLaunch));
    }

    [Screen(ScreenType.RaceSettingsScreen, IsPopup = true)]
    static SceneObject Pause()
    {
        static Box Line(int index) => Box.Fill.WithoutTop(20).WithoutBottom(20).Line(index, 4, 26);

        var popup = Popup(new(90, 480, 900, 960), "Race/Paused");
        var goOn = Button(Line(0), "Race/Continue", Theme.Yellow, "play");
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
            BackgroundCloseButton = popup.Outside(),
        });
    }

    [Screen(ScreenType.RaceFailScreen)]
    static SceneObject Lost()
    {
        var popup = Popup(new(60, 420, 960, 1130), "", Theme.PopupRed).TitledIn(Theme.Grey);
        var (compare, own, rival) = Compare(Box.Fill.TopPart(520), "Race/YourCar", "Race/Needed");
        var (back, again) = popup.Answers("Race/Upgrade", "Race/TryAgain", "up2");
        var advice = Advice(Box.Fill.Strip(552, 130));
        popup.Close.Hidden();
        popup.Room.Holding(compare, advice);
        var animator = new ScreenAnimator { Items = [new(popup.Panel.RectTransform, SlideDirection.FromTop)], PlayOnEnable = false };
        return Screen(
            new RaceFailScreen
            {
                TryAgainButton = again,
                BackButton = back,
                RaceFunnelIdTitle = popup.Title,
                FunnelRatingLabel = rival.Label,
                PlayerRatingLabel = own.Label,
                AdviceText = advice.GetInChildren<Text>()!,
                ScreenAnimator = animator,
                TooWeakColor = Theme.Red.Top,
                StrongEnoughColor = Theme.Green.Top,
            },
            "RaceFail",
            Sorting.Popup,
            popup).With(animator, new RaceCarPictures { Own = own.Car, Rival = rival.Car });
    }

    /// <summary>How a car gets better, 130 high.</summary>
    public static Image Advice(Box box)
    {
        var words = Paragraph(Box.Fill.WithoutLeft(146).WithoutRight(24), "Race/Advice", Theme.Price.Sized(38), Align.Left);
        return Shape(box, new WellShape(40), Icon(Box.Fill.Spot(0, 0.5f, 120, 120).Move(74, 0), "power"), words);
    }
}
