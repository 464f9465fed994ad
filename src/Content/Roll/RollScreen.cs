/*
 * Builds the roll screen in two halves: the place on the road where the car arrives, and the
 * machine with its reels on the canvas. Build makes the place, the reveal and the camera, then
 * passes the reveal to Screen. Screen puts the reels, buttons and lesson together and hands them
 * to RollSpinButtonAction. The smaller helpers build a reel from a window, a strip and its slots;
 * the spinning and driving are left to the components that are filled here.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The roll screen: two reels over the road on which the new car drives in.</summary>
static class RollScreen
{
    /// <summary>
    /// A slot is 16 higher than a step, so neighbours on a strip overlap by that much.
    /// </summary>
    const float SlotWidth = 420, SlotHeight = 216, StepHeight = 200;

    /// <summary>Enough for some rounds of all cars, and of all lands.</summary>
    const int CarSlots = 44, LandSlots = 32;

    /// <summary>
    /// The wells, the reels and the pointers are all laid out from this box, so they stay in line
    /// when it changes.
    /// </summary>
    static readonly Box Reels = Box.Fill.Inset(36, 20).WithoutTop(48);

    [Bindings]
    static void Bind(Container container) => container.BindAll(new RollScreenDataSO
    {
        AllLands =
        [
            Land(RollScreenEnvironmentType.Forest, "forest"),
            Land(RollScreenEnvironmentType.Mud, "mud", "rain"),
            Land(RollScreenEnvironmentType.Desert, "desert"),
            Land(RollScreenEnvironmentType.Winter, "winter", "snowflake"),
            Land(RollScreenEnvironmentType.Sakura, "blossom"),
            Land(RollScreenEnvironmentType.Default, "city"),
        ],
    });

    /// <summary>
    /// IsItsMoment is a function because the roll flow starts and ends while the lesson waits.
    /// </summary>
    [Lesson]
    static TutorialDataSO SpinLesson() =>
        Lessons.Lesson(TutorialType.RollScreenSpin, ("RollScreenSpin1", TutorialActionType.HighlightWithGuide)) with
        {
            PassedByCar = 2,
            IsItsMoment = () => RollScreenCarRevealAction.IsRollFlowActive,
            Darkness = 0.25f,
            AnaYPos = -300,
            WideShift = new(-310, -210),
        };

    [Resident(Home.Road)]
    public static SceneObject Build()
    {
        var start = new SceneObject("Start");
        // Inactive at first; the reveal gets it as hillCompleteRevealObject.
        var ring = new SceneObject("Ring") { Active = false, Scale = new(1.7f), Children = { RoadProps.Show("halo") } };
        var stop = new SceneObject("Stop") { Children = { ring } };
        var view = View("View", eye: new(-3.9f, 2.5f, -5.6f), target: new(0.25f, 2, 0));

        // At the foot the road is steeper, and the car would hang lower in the picture.
        var firstView = View("First view", eye: new(-3.9f, 2.4f, -5.6f), target: new(0.25f, 1.85f, 0));
        // The reveal and the camera must share this one place, or the car and the view would go by
        // different points.
        var place = new RollPlace { StartPoint = start.Transform, EndPoint = stop.Transform };
        // The leaving sound and the voice are functions, as they depend on which car has been
        // drawn.
        var reveal = new RollScreenCarRevealAction
        {
            Place = place,
            hillCompleteRevealObject = ring,
            engineStartClip = AudioClip.Named("car/engine_start"),
            engineExitClip = type => AudioClip.Named($"car/leave_{VehicleEngineSound.PackOf(type)}"),
            VoiceOf = CarSounds.VoiceOf,
        };
        var camera = new RollScreenCameraController
        {
            Place = place, entryTarget = view.Transform, entryTargetFirstCar = firstView.Transform, wideShift = new(-0.42f, 0.3f),
        };
        // The start, the stop and both views are children of the place, so moving it moves them
        // together. The screen stays outside it.
        return new("Roll")
        {
            Components = { reveal, camera },
            Children = { new SceneObject("Place") { Components = { place }, Children = { start, stop, view, firstView } }, Screen(reveal) },
        };
    }

    /// <summary>
    /// Without a reveal the screen can still be built, with no road behind it: the null is passed
    /// on as CarRevealAction.
    /// </summary>
    public static SceneObject Screen(RollScreenCarRevealAction? reveal)
    {
        var cars = CarReel();
        var lands = LandReel();
        // Listed from back to front: the wells lie behind the reels, and the pointers over both.
        var housing = Solid(
            Theme.Page.Strip(112, 900),
            Theme.PopupPurple,
            Theme.PopupCorner,
            lip: 16,
            Shape(Reels.Column(0, 2, 12), new WellShape(40)),
            Shape(Reels.Column(1, 2, 12), new WellShape(40)),
            cars,
            lands,
            Group("Pointers", Reels.Inset(-14, 0), Pointer(0, 0), Pointer(1, 180)));
        // Two bulbs for each height, one at either edge. The wider gap from 0.38 to 0.68 leaves
        // room around the pointers.
        foreach (var down in (float[])[0.16f, 0.27f, 0.38f, 0.68f, 0.79f, 0.9f])
            housing.Face.Holding(Bulb(0, 19, down), Bulb(1, -19, down));
        var title = ScreenTitle("", y: 40, Theme.Blue);
        // The machine lets touches through, so during a roll they land on the cover behind it.
        var machine = Group("Machine", Theme.BesideTheScene, housing, title).Add(new CanvasGroup { BlocksRaycasts = false });

        // The skip button ends at 1560 + 88 = 1648, which leaves 42 above the spin button at 1690.
        var spin = Button(Box.Fill.Strip(1690, 184, width: 680), "Roll/Spin", Theme.Yellow, "retry").In(ControlState.Claimable);
        var skip = QuietButton(Box.Fill.Strip(1560, 88, width: 300), "Roll/Skip");
        // A child of the spin button, so it moves with it. The lesson gets the same object to
        // highlight.
        var hand = Lessons.Pointer();
        spin.SceneObject.Holding(hand);
        var lesson = new RollScreenSpinTutorial
        {
            TutorialType = TutorialType.RollScreenSpin,
            TargetButton = spin,
            HighlightTarget = spin.SceneObject,
            HighlightObject = hand,
        };
        // While the reels turn, a finger beside them doesn't reach the road.
        var cover = new Image { Alpha = 0 };
        // The image is invisible but can still catch touches, and Restyle switches that with the
        // roll flow. It comes first in the layer, behind the buttons, so they can still be
        // pressed.
        var noRoad = Group("No road", Box.Fill).With(cover, new Restyle(() => cover.RaycastTarget = RollScreenCarRevealAction.IsRollFlowActive));
        return Layer("Roll screen", Sorting.Screen, noRoad, machine, AtBottomBesideTheScene(spin, skip)).With(lesson, new RollSpinButtonAction
        {
            Machine = machine,
            Title = title.Title,
            SpinButton = spin,
            SkipButton = skip,
            SpinTutorial = lesson,
            CarScreen = cars,
            TypeScreen = lands,
            CarRevealAction = reveal,
        });
    }

    /// <summary>
    /// The name of the enum value is part of the term, such as "Roll/Forest", so renaming a value
    /// also changes the key of its text.
    /// </summary>
    static EnvironmentEntry Land(RollScreenEnvironmentType type, string look, string? weather = null) =>
        new(type, Sprite.Named("lands/" + look), "Roll/" + type, weather is null ? null : Sprite.Named(weather));

    /// <summary>
    /// A land's own weather wins at any hour: Mud keeps its rain. Otherwise a Lateness below 1
    /// gives the sun, and 1 or more the sunset.
    /// </summary>
    static Sprite DaySkyOver(EnvironmentEntry land) => land.Weather ?? Sprite.Named(EventManager.Lateness < 1 ? "sun" : "sunset");

    /// <summary>
    /// Looks along target minus eye, for the first view (4.15, -0.5, 5.6). Both points are in the
    /// parent's space, so the local rotation is the one to set.
    /// </summary>
    static SceneObject View(string name, Vector3 eye, Vector3 target)
    {
        var view = new SceneObject(name) { Position = eye };
        view.Transform.LocalRotation = Rotation.Look(target - eye);
        return view;
    }

    /// <summary>
    /// Slots without a name, so they have no sun or moon either.
    /// </summary>
    static CarSpecCarScreen CarReel()
    {
        var (reel, strip, slots) = Reel(0, CarSlots, () => Slot(Car(Box.Fill.Inset(20, 14)), name: null));
        return reel.SceneObject.Add(new CarSpecCarScreen
        {
            CanvasGroup = reel,
            TypeGroupRect = strip,
            Slots = slots,
            StepHeight = StepHeight,
            MainColor = Shade(0),
            NearColor = Shade(0.45f),
            FarColor = Shade(0.7f),
        });
    }

    /// <summary>
    /// The label makes these slots named ones, which gives them a sun and a moon.
    /// </summary>
    static CarSpecTypeScreen LandReel()
    {
        var (reel, strip, slots) = Reel(1, LandSlots, () => Slot(
            Icon(Box.Fill.Inset(5), "lands/forest"),
            Label(Box.Fill.BottomPart(76).Inset(16, 0), "", Theme.Button).InCapitals()));
        return reel.SceneObject.Add(new CarSpecTypeScreen
        {
            DaySky = DaySkyOver,
            CanvasGroup = reel,
            TypeGroupRect = strip,
            Slots = slots,
            StepHeight = StepHeight,
            MainColor = Shade(0),
            NearColor = Shade(0.45f),
            FarColor = Shade(0.7f),
        });
    }

    /// <summary>
    /// At 0 the ink leaves a slot clear; 0.7 is the darkest used, and also what a slot starts with.
    /// </summary>
    static Color Shade(float alpha) => Theme.Ink.WithAlpha(alpha);

    /// <summary>A strip behind its window. The first slot lies at the strip's upper end, the third from below in the window's middle.</summary>
    static (CanvasGroup Reel, RectTransform Strip, List<CarSpecStateTypeObject> Slots) Reel(
        int column, int count, Func<CarSpecStateTypeObject> slot)
    {
        // Made into a list at once, so that the slots on the strip are the same objects as those
        // returned. A lazy sequence would build new ones each time it is read.
        List<CarSpecStateTypeObject> slots = [.. Enumerable.Range(0, count).Select(_ => slot())];
        // As long as its slots in both directions, since what leaves the window is not drawn.
        var strip = Group("Strip", Box.Fill.Inset(0, -StepHeight * count));
        foreach (var (index, each) in slots.Index())
        {
            // Y counts upward. With 44 slots, index 0 lies at 200 * 41 = 8200, index 41 at 0 in
            // the window's middle, and index 43 at -400, which leaves two slots below the middle.
            each.RectTransform.AnchoredPosition = new(0, StepHeight * (count - 1 - index - 2));
            strip.Holding(each);
        }
        var window = Group("Window", Box.Fill.Inset(Theme.Edge), strip).With(new Mask());
        var frame = Shape(Box.Fill.Middle(SlotWidth, SlotHeight), new GlowShape(32));
        // The reel starts invisible. Its group goes to the screen component, which has to raise
        // the alpha.
        var reel = Group("Reel", Reels.Column(column, 2, 12), frame, window).Add(new CanvasGroup { Alpha = 0 });
        return (reel, strip.RectTransform, slots);
    }

    /// <summary>
    /// A null name also leaves out the sun and moon, so the component must accept null for these
    /// three.
    /// </summary>
    static CarSpecStateTypeObject Slot(Image picture, Text? name)
    {
        var card = Shape(Box.Fill, new Plate(32, new(Color.White, Color.Hex(0xBFE2FF)), Theme.Edge));
        var mystery = Shape(Box.Fill.Inset(Theme.Edge), new Plate(26, Theme.Blue.Face), Icon(Box.Fill.Inset(16), "question"));
        var shade = Shape(Box.Fill, new Plate(32, Color.White)).Tinted(Shade(0.7f));
        var sun = name is null ? null : Icon(Box.Fill.Spot(1, 0, 116, 116).Move(-62, 56), "sun");
        var moon = name is null ? null : Icon(Box.Fill.Spot(1, 0, 116, 116).Move(-62, 56), "moon");
        // From back to front: the mystery plate hides the picture and the name, and the shade
        // darkens whatever shows below it.
        var slot = Group("Slot", Box.Fill.Middle(SlotWidth, SlotHeight), card, picture, name, sun, moon, mystery, shade);
        // The icons' final height of -56 is the 56 by which they are moved down above, with the
        // sign turned because anchored positions count upward. Change the two together.
        return slot.Add(new CarSpecStateTypeObject
        {
            Picture = picture,
            Mystery = mystery.SceneObject,
            Shade = shade,
            environmentNameText = name,
            sunIcon = sun,
            moonIcon = moon,
            iconStartPosY = -100,
            iconFinishPosY = -56,
        });
    }

    /// <summary>
    /// Changes the given image and returns it, so that it can be used inside an expression.
    /// </summary>
    static Image Tinted(this Image image, Color color)
    {
        image.Color = color;
        return image;
    }

    static Image Pointer(float across, float degrees) => Icon(Box.Fill.Spot(across, 0.5f, 96, 96), "play").Turned(degrees);

    /// <summary>
    /// The shift is towards the inside: 19 from the left edge, -19 from the right.
    /// </summary>
    static Image Bulb(float across, float right, float down) =>
        Shape(Box.Fill.Spot(across, down, 24, 24).Move(right, 0), new Plate(Theme.Round, Theme.Own.Face, 3));
}
