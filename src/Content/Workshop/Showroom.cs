namespace Hairpin.Content;

/// <summary>All cars, one after the other. The chosen one can be driven at once, and is the one on the playground.</summary>
static class Showroom
{
    public const string Name = "Showroom";

    public static SceneObject Build()
    {
        var stand = new SceneObject("Stand") { Position = new(0, 0.05f, 0), Angles = new(0, 0, 0) };
        var turntable = new SceneObject("Turntable").Add(new Turntable());
        DVK_CarSelectionExample? choice = null;
        var driving = Yard.Panel("", ("Back to the showroom", Theme.Purple, () => choice!.DeSelectVehicle()));
        var choosing = Yard.Panel(
            "Choose a car",
            ("Previous", Theme.Blue, () => choice!.PreviousVehicle()),
            ("Drive", Theme.Yellow, () => choice!.SelectVehicle()),
            ("Next", Theme.Blue, () => choice!.NextVehicle()));
        choice = new() { spawnPosition = stand.Transform, DVKCanvas = driving, carSelectionCamera = turntable };
        turntable.Switched += isOn => choosing.Active = isOn;
        return Yard.Build(
            Name, new(160, 160),
            YardShapes.Lane(YardShapes.Oval(straight: 30, radius: 30), 10, isRound: true),
            YardShapes.Patch(default, new(9, 9), "paving"),
            stand, turntable.SceneObject, driving, choosing, new SceneObject("Choice").With(choice));
    }

    /// <summary>Swings the view round the car.</summary>
    sealed class Turntable : DVK_Core
    {
        const float DegreesASecond = 24;

        public event Action<bool>? Switched;

        protected override void Enabled() => Switched?.Invoke(true);

        protected override void Disabled() => Switched?.Invoke(false);

        protected override void Frame()
        {
            if (DVKSceneManager.ActivePlayerCamera is { } camera)
                camera.OnDrag(DegreesASecond * Time.Delta * 10 / camera.OrbitXSpeed, 0);
        }
    }

    [Stage("Showroom")]
    static async Task Choose(Stage stage)
    {
        Preferences.SetInt(DVK_CarSelectionExample.SelectionKey, 3);
        var choice = Yard.Show(stage, Build).GetInChildren<DVK_CarSelectionExample>()!;
        await stage.Step("the car of last time", 3);
        stage.Check(choice.selectedIndex == 3, "it is the one that was chosen last");

        for (int i = 0; i < 4; i++)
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

        car.DisableOverrideInputs();
        choice.DeSelectVehicle();
        await stage.Step("back on its stand", 1.5);
        stage.Check(car.speed < 1 && !car.engineRunning && car.Transform.Position.Length() < 0.5f, "it stands where it stood");
    }
}
