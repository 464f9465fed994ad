using static Hairpin.Content.Kit;
using static Hairpin.Content.Lessons;
using static Hairpin.Game.TutorialActionType;

namespace Hairpin.Content;

/// <summary>
/// The first words, and then steering, four-wheel drive and reversing. Each of these has a wall of the first mountain on which the car
/// stalls until the player does what is taught.
/// </summary>
static class DrivingLessons
{
    /// <summary>Which of the first mountain's walls, in driving order.</summary>
    const int SteeringWall = 2, FourWheelDriveWall = 3, ReversingWall = 10;

    /// <summary>In metres: a lesson begins so long before its wall.</summary>
    const float RunUp = 5;

    /// <summary>Where the lessons begin, in metres from the foot of the first mountain.</summary>
    public static IEnumerable<float> Places(IEnumerable<HillRoadSet> road)
    {
        var (start, wall) = (0f, 0);
        foreach (var row in road.Where(row => row.Mountain == 1))
        {
            if (row.Role == RoadRole.Wall && ++wall is SteeringWall or FourWheelDriveWall or ReversingWall) yield return start - RunUp;
            start += RoadSheetCheck.PieceOf(row).Length;
        }
    }

    /// <summary>The press that it asks for already drives the car, and the new car isn't darkened.</summary>
    [Lesson]
    static TutorialDataSO Welcome() =>
        Lesson(TutorialType.Welcome, ("Welcome1", None)) with { PassedByCar = 2, Darkness = 0.35f };

    /// <summary>On the first wall that an ordinary car climbs slowly.</summary>
    [Lesson]
    static TutorialDataSO Steering() => Lesson(TutorialType.Steer, ("Steer1", HighlightWithGuide)) with { StopsTheCar = true, PassedByCar = 2 };

    [Lesson]
    static TutorialDataSO FourWheelDrive() =>
        Lesson(TutorialType.AWD, ("FourWheels1", HighlightWithGuide), ("FourWheels2", HighlightWithGuide)) with { StopsTheCar = true, PassedByCar = 2 };

    [Lesson]
    static TutorialDataSO Reversing() => Lesson(TutorialType.Reverse, ("Reverse1", HighlightWithGuide)) with { StopsTheCar = true, PassedByCar = 5 };

    [Lesson]
    static TutorialDataSO ForwardsAgain() => Lesson(TutorialType.ReverseFinish, ("Reverse2", HighlightWithGuide)) with { StopsTheCar = true, PassedByCar = 5 };

    public static void Teach(KitButton wheelDrive, KitButton reverse)
    {
        wheelDrive.TaughtBy(new AWDTutorial { TutorialType = TutorialType.AWD, HideOnWait = true, Interval = Wall(lesson: 1) });
        reverse.TaughtBy(new ReverseTutorial { TutorialType = TutorialType.Reverse, HideOnWait = true, Interval = Wall(lesson: 2) });
        reverse.TaughtBy(new ReverseFinishTutorial { TutorialType = TutorialType.ReverseFinish });
    }

    /// <summary>What the lessons need over the road: the hand that shows a gesture, and a touch anywhere in place of a button.</summary>
    public static SceneObject OverTheRoad()
    {
        var hand = Icon(Box.Fill.Middle(230, 230), "hand").Turned(24);
        var gesture = new CanvasGroup { Alpha = 0, BlocksRaycasts = false };
        var start = new CanvasGroup { BlocksRaycasts = false };
        var press = Hand(780, 780, 230);

        // While keys choose a button, their own hand is enough.
        var rest = new Restyle(() => press.Alpha = EventSystem.Chosen is null ? 1 : 0);
        return Group(
            "Lessons",
            Theme.OverTheRoad,
            Group("TapToStart", Box.Fill, press)
                .With(start, rest, new TapToStartPanel { Group = start }, new WelcomeTutorial { TutorialType = TutorialType.Welcome }),
            Group("Gesture", Box.Fill.Middle(0, 0).Move(60, 40), hand)
                .With(gesture, new IdleScreenTutorialHand { Group = gesture, Hand = hand.RectTransform }),
            TouchAnywhere(new AWDTutorial { TutorialType = TutorialType.AWD, ButtonID = 1 }),
            TouchAnywhere(new SteerTutorial { TutorialType = TutorialType.Steer, Interval = Wall(lesson: 0) }));
    }

    static SceneObject TouchAnywhere(BaseTutorial lesson)
    {
        var screen = Group("TouchAnywhere", Box.Fill).Add(new Button()).Hidden();

        // It answers the press, not the release: players who touch the road mostly hold it.
        screen.PointerDown += () => screen.Clicked?.Invoke();
        (lesson.TargetButton, lesson.HighlightTarget) = (screen, screen.SceneObject);
        return Group($"{lesson.TutorialType}", Box.Fill, screen).With(lesson);
    }

    /// <summary>
    /// A car without any power left stalls at the foot of a wall. One that comes fast would still climb half of it, so it is stopped there, too:
    /// nobody believes that the road is too steep while he climbs it.
    /// </summary>
    static ForcedPowerIntervalSO Wall(int lesson)
    {
        var start = Places(GameSheets.Data.HillRoadSets).ElementAt(lesson);
        return new()
        {
            PreTriggerDistance = start,
            MiddleTriggerDistance = start + 10,
            TriggerDistance = start + 20,
            MiddleTriggerInterval = new(-10, -10),
        };
    }
}
