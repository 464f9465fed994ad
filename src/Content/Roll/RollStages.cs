/*
 * Plays one whole roll on an opened mountain, and shows two related panels that need no road. Roll
 * first sets the progress, then opens the mountain, the camera and the screen, and presses the
 * button twice: once for the car, once for its land. It follows the roll by the term of the title
 * rather than by fixed times. Panels builds its own canvas and drives its components directly.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The roll screen over an empty road.</summary>
static class RollStages
{
    [Stage("Roll")]
    static async Task Roll(Stage stage)
    {
        // The progress is set before the mountain and the screen open, so that they find it when
        // they start.
        stage.Set("CurrentLevelID", 15);
        stage.Set("ReachedMaxLevelID", 15);
        stage.Set("CurrentMountain", 3);
        // Marks the spin lesson as done before the screen is built, so that it doesn't cover the
        // pictures. Nobody may be listening yet, hence the "?.".
        EventManager.CompleteSpesificTutorial?.Invoke(TutorialType.RollScreenSpin);
        await MountainStages.Open(stage);
        var eye = stage.Show(new SceneObject("Eye") { Position = new(-14, 6, -12) });
        // Set before the roll screen is built, so that its components find a main camera.
        EventManager.MainGameCamera = eye.Add(new Camera());
        var screen = stage.Show(RollScreen.Build());
        // The action holds the title that it changes during the roll, and the waits below read
        // their progress from it.
        var title = screen.GetInChildren<RollSpinButtonAction>()!.Title;

        var data = stage.Get<RollScreenDataSO>();
        // The "!" needs a listener, so this has to come after the screen is shown.
        EventManager.RollScreenCameraFocusRequested!(data.NextLevel!.CarType, data.NextLevel.RollScreenEnvironmentType);
        await stage.Step("the reel of cars", 2);
        await stage.ReadInEveryLanguage(0.1);
        // The first press draws the car. The second, below, is made only after the title asks
        // where to go, and draws the land.
        Spin();
        await Wait.Until(() => title.Term == "Roll/WhereTo", limitSeconds: 12);
        await stage.Step("the car has come, and the land is open", 1);
        await stage.ReadInEveryLanguage(0.1);
        Spin();
        await Wait.Until(() => title.Term == "Roll/OffWeGo", limitSeconds: 12);
        await stage.Step("its land is drawn", 0.5);
        stage.Check(EventManager.IsRollScreenNight == data.NextLevel!.RollScreenIsNight, "the sky is that of the next car");
        // Wait.Until tells whether the condition came true in time, so a roll that doesn't end
        // fails the check.
        stage.Check(await Wait.Until(() => !RollScreenCameraController.IsAway, limitSeconds: 12), "the car drives away, and the roll is over");
    }

    /// <summary>The panels of the same family that no screen shows: a project's number, and a car that is revealed in one step.</summary>
    [Stage("RollPanels")]
    static async Task Panels(Stage stage)
    {
        var number = Label(Box.Fill.Strip(340, 120, width: 900), "", Theme.Title);
        var caption = Group("Project", Box.Fill, number).Add(new CanvasGroup());
        // The id counts from 0 and the caption from 1, with three digits: 11 becomes "PROJECT
        // 012", as checked below.
        var project = caption.SceneObject.Add(new CarSpecProjectScreen { CanvasGroup = caption, Caption = number, projectId = 11 });

        var type = Label(Box.Fill.Strip(575, 90, width: 900), "", Theme.Number);
        var car = Car(Box.Fill.Strip(690, 420, width: 700));
        var hidden = Group("Hidden", Box.Fill, Icon(Box.Fill.Strip(750, 300, width: 300), "question")).Add(new CanvasGroup());
        // Starts invisible in front of the question mark; Reveal has to swap the two.
        var shown = Group("Shown", Box.Fill, car).Add(new CanvasGroup { Alpha = 0 });
        var button = Button(Box.Fill.Strip(1500, 184, width: 680), "", Theme.Yellow);
        var whole = Group("Loop", Box.Fill, type).Add(new CanvasGroup());
        var loop = new CarSpecLoopScreen
        {
            CanvasGroup = whole,
            TypeText = type,
            CarImage = car,
            SpinText = button.Label,
            hideCanvasGroups = [hidden],
            activateCanvasGroups = [shown],
        };
        whole.SceneObject.Add(loop);
        var back = Group("Back", Box.Fill).Add(new Backdrop { Tint = Theme.PopupBlue.Bottom });
        stage.Show(Layer("Panels", Sorting.Screen, back, caption, hidden, shown, whole, button));
        loop.Initialize("ROADSTER", Sprite.Named(FirstCar));
        await stage.Step("a project without its caption");
        CarSpecUIController.ActivateCanvas(caption);
        await stage.Step("the caption");
        stage.Check(number.Value == "PROJECT 012", "the projects are numbered");

        var isRevealed = false;
        // Subscribed before the click, so that the end of the reveal can't be missed.
        loop.OnRollComplete += () => isRevealed = true;
        button.Clicked += loop.Reveal;
        // Calls the handlers directly, without a touch. The line above makes sure that there is
        // one.
        button.Clicked!();
        await stage.Step("the car is revealed", 2.5);
        // The exact 1 and 0 ask for fades that have finished within the 2.5 seconds, not ones that
        // are nearly there.
        stage.Check(isRevealed && shown.Alpha == 1 && hidden.Alpha == 0, "the car has taken the place of what hid it");
        CarSpecUIController.DeactivateCanvas(caption);
    }

    /// <summary>
    /// Looks the action up again at each call, so the screen must be in the scene. It runs the
    /// button's handlers directly, without a touch.
    /// </summary>
    static void Spin() => Scene.Find<RollSpinButtonAction>()!.SpinButton.Clicked!();
}
