/*
 * Shows the cars one at a time on a stand, lets the player turn the view and drive the chosen one,
 * and checks this in a stage. The buttons call the selection component, and a drag over the window
 * goes to the turntable on the yard's camera. Whether the turntable is enabled tells the view if a
 * car is still being chosen, and so what is on the screen. A second stage tries another orbiting
 * camera, which shares nothing with the first.
 */
namespace Hairpin.Content;

/// <summary>All cars, one after the other. The chosen one can be driven at once, and is the one on the playground.</summary>
static class Showroom
{
    public const string Name = "Showroom";

    public static SceneObject Build()
    {
        var stand = new SceneObject("Stand") { Position = new(0, 0.05f, 0) };
        var middle = new SceneObject("Middle") { Position = new(0, 0.8f, 0) };
        var turntable = new DVK_CameraCarSelection { target = middle.Transform, distance = 9, xSpeed = 60, yMinLimit = 8 };
        // Declared before it is made, because the two need each other: the buttons call the
        // choice, and the choice takes the driving panel. The lambdas read the variable only when
        // clicked, and by then it is set.
        DVK_CarSelectionExample? choice = null;
        var driving = Yard.Panel("", ("Back to the showroom", Theme.Purple, () => choice!.DeSelectVehicle()));
        var choosing = Yard.Panel(
            "Drag to look round it",
            ("Previous", Theme.Blue, () => choice!.PreviousVehicle()),
            ("Drive", Theme.Yellow, () => choice!.SelectVehicle()),
            ("Next", Theme.Blue, () => choice!.NextVehicle()));
        choice = new() { spawnPosition = stand.Transform, DVKCanvas = driving };
        // Lies one step below the panels, so that the area, which fills the window, does not take
        // the taps meant for the buttons.
        var area = Kit.Layer("Drag", Sorting.Screen - 1, Kit.Group("Area", Box.Fill).With(new DragArea { Turntable = turntable }));
        var name = Kit.Label(Box.Fill.Strip(1530, 100, width: 960), "", Theme.Title);
        choosing.Holding(Kit.AtBottom(name));
        var yard = Yard.Build(
            Name, new(160, 160),
            YardShapes.Lane(YardShapes.Oval(straight: 30, radius: 30), 10, isRound: true),
            YardShapes.Patch(default, new(9, 9), "paving"),
            stand, middle, area, driving, choosing, new SceneObject("Choice").With(choice));
        // The view sits on the camera's object and not on the things it hides, so its Frame goes
        // on running while they are inactive and can bring them back.
        yard.GetInChildren<DVK_Camera>(includeInactive: true)!.SceneObject
            .With(turntable, new ChoosersView { Choice = choice, Turntable = turntable, Name = name, Shown = [choosing, area] })
            .Transform.EulerAngles = new(14, 30, 0);
        return yard;
    }

    /// <summary>What is there only while a car is being chosen. Then the finger turns the car; later it drives.</summary>
    sealed class ChoosersView : Component
    {
        public required DVK_CarSelectionExample Choice { get; init; }
        public required DVK_CameraCarSelection Turntable { get; init; }
        public required new Text Name { get; init; }
        public required SceneObject[] Shown { get; init; }

        protected override void Frame()
        {
            // The selected index counts in the order of CarModel.Types, so the selection must
            // offer the cars in that same order.
            Name.Value = CarModel.Types[Choice.selectedIndex].Name;
            foreach (var thing in Shown) thing.Active = Turntable.IsEnabled;
        }
    }

    /// <summary>The whole window turns the car.</summary>
    sealed class DragArea : Component, IDragHandler
    {
        public required DVK_CameraCarSelection Turntable { get; init; }

        /// <summary>
        /// The interface asks for the beginning and the end of a drag as well, but the turntable
        /// needs only the movement between them.
        /// </summary>
        public void OnBeginDrag(PointerEvent finger) { }

        public void OnDrag(PointerEvent finger) => Turntable.OnDrag(finger);

        public void OnEndDrag(PointerEvent finger) { }
    }

    [Stage("Showroom")]
    static async Task Choose(Stage stage)
    {
        // Must be stored before the yard is shown, because the selection takes its first car from
        // it.
        Preferences.SetInt(DVK_CarSelectionExample.SelectionKey, 3);
        var choice = Yard.Show(stage, Build).GetInChildren<DVK_CarSelectionExample>()!;
        await stage.Step("the car of last time", 3);
        stage.Check(choice.selectedIndex == 3, "it is the one that was chosen last");

        // Four steps back from 3 go through 2, 1 and 0 and then round to the last car, so the loop
        // also tests the wrap.
        for (var i = 0; i < 4; i++)
        {
            choice.PreviousVehicle();
            await stage.Step($"before it, {choice.Selected.Name}", 1.5);
        }
        stage.Check(choice.selectedIndex == CarModel.Types.Count - 1, "before the first comes the last");
        choice.NextVehicle();
        stage.Check(choice.selectedIndex == 0, "after the last comes the first");
        choice.SelectVehicle();
        await stage.Step("chosen", 1);
        var car = DVK_SceneManager.Instance.ActivePlayerVehicle!;
        stage.Check(car == choice.Selected && car.canControl && car.engineRunning, "it is ready to drive");
        var pedals = new DVK_Inputs { throttleInput = 1 };
        car.OverrideInputs(pedals);
        await stage.Step("off it goes", 3);
        stage.Check(car.speed > 20, "it drives");

        // The pedals were held down by the override, so it is lifted before the car goes back; the
        // checks below want it standing with its engine off.
        car.DisableOverrideInputs();
        choice.DeSelectVehicle();
        await stage.Step("back on its stand", 1.5);
        stage.Check(car.speed < 1 && !car.engineRunning && car.Transform.Position.Length() < 0.5f, "it stands where it stood");
    }

    /// <summary>The other way to look at a car: it follows the finger softly, however slowly time goes.</summary>
    [Stage("Orbit")]
    static async Task Orbit(Stage stage)
    {
        var orbit = new DVK_ShowroomCamera { distance = 10 };
        var yard = Yard.Show(stage, () => Yard.Build(
            "Orbit", new(120, 120),
            YardShapes.Patch(default, new(9, 9), "paving"),
            YardCar.Build(CarType.PS_007),
            new SceneObject("Orbit").With(orbit, new Camera { FarClip = 400, Priority = 1 })));
        // Set only now because the car is made inside the yard, after the camera object that
        // follows it.
        orbit.target = yard.GetInChildren<DVK_CarControllerV4>()!.Transform;
        stage.Show(Kit.Layer("Drag", Sorting.Screen, Kit.Group("Area", Box.Fill).With(new DVK_UI_ShowroomCameraDrag())));
        await stage.Step("it turns by itself", 2);
        var before = orbit.orbitX;
        stage.Check(before > 5, "it has turned");

        // At a twentieth of the speed the camera hardly turns by itself, so the 50 degrees asked
        // for below must come from the finger.
        Time.Scale = 0.05f;
        await StageFinger.Drag(new(300, 900), new(800, 900));
        await stage.Step("and by the finger, while time nearly stands still", 0);
        stage.Check(orbit.orbitX > before + 50, "the drag counts");
        // The scale holds for the whole game and not just for this yard, so it has to be put back.
        Time.Scale = 1;
    }
}
