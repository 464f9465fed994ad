namespace Hairpin.Content;

/// <summary>Controls of a dashboard, and the gamepad.</summary>
static class ControlStages
{
    [Stage("Levers")]
    static async Task Levers(Stage stage)
    {
        string[] cars = ["Hopper", "Pick-up", "Van", "Coupe"];
        var left = Box.Fill.LeftPart(560).Move(100, 0);
        var choice = Kit.Dropdown(left.Strip(380, 110), cars);
        var lever = Kit.Scrollbar(Box.Fill.Strip(620, 760).RightPart(150).Move(-130, 0), handleLength: 0.22f, isVertical: true, stops: 7);
        var bar = Kit.Scrollbar(left.Strip(620, 90), handleLength: 0.3f);
        var told = Kit.Label(left.Strip(760, 90), "", Theme.Number);
        lever.ValueChanged += value => told.Value = $"Gear {value * 6:0}";
        stage.Show(
            Kit.Layer("Levers", Sorting.Screen, Kit.MenuBackground(Theme.PopupBlue), Kit.ScreenTitle("LEVERS"), choice, lever, bar, told));
        await stage.Step("choose a car", 0.7);
        await StageFinger.Tap(choice.RectTransform.CanvasPosition);
        stage.Check(choice.IsOpen, "the choices are open");
        await stage.Step("the third", 1);
        await StageFinger.Tap(cars[2]);
        stage.Check(!choice.IsOpen && choice.Label.Value == cars[2], "it is chosen");

        await stage.Step("into fourth gear, and along the bar", 0);
        var place = lever.RectTransform.CanvasRect;
        await StageFinger.Drag(place.Min + new Vector2(70, 60), place.Center + new Vector2(0, 100));
        stage.Check(told.Value == "Gear 4", $"the lever has stopped in fourth gear, not in \"{told.Value}\"");
        await StageFinger.Drag(bar.RectTransform.CanvasRect.Min + new Vector2(60, 45), bar.RectTransform.CanvasPosition);
        stage.Check(MathF.Abs(bar.Value - 0.5f) < 0.02f, "the bar stands in its middle");
    }

    /// <summary>What the gamepad says: a real one if there is any, else one that plays by itself.</summary>
    [Stage("Gamepad")]
    static async Task Pad(Stage stage)
    {
        // The window brings the real one with its first frame.
        await Wait.Frame();
        var standIn = new StandInGamepad();
        var device = Gamepad.Device;
        if (device?.IsConnected != true) Gamepad.Device = standIn;

        var sticks = Box.Fill.Strip(420, 400, width: 900);
        var (left, right) = (Stick(sticks.LeftPart(400)), Stick(sticks.RightPart(400)));
        var triggers = Box.Fill.Strip(1000, 56, width: 900);
        var brake = Kit.Bar(triggers.LeftPart(400), Theme.Red);
        var gas = Kit.Bar(triggers.RightPart(400), Theme.Green);
        var buttons = Kit.Label(Box.Fill.Strip(1130, 100, width: 960), "", Theme.Number);
        stage.Show(Kit.Layer(
            "Gamepad", Sorting.Screen, Kit.MenuBackground(Theme.PopupPurple), Kit.ScreenTitle("GAMEPAD"),
            left.Well, right.Well, brake, gas, buttons));
        buttons.SceneObject.Add(new Restyle(() =>
        {
            left.Knob.AnchoredPosition = Gamepad.LeftStick * 140;
            right.Knob.AnchoredPosition = Gamepad.RightStick * 140;
            (brake.Fill.FillAmount, gas.Fill.FillAmount) = (Gamepad.LeftTrigger, Gamepad.RightTrigger);
            buttons.Value = string.Join("  ", Enum.GetValues<GamepadButton>().Where(Gamepad.Held));
        }));

        await stage.Step("sticks and triggers", 0);
        await Tween.Value(0, 2 * MathF.Tau, 3, turn =>
        {
            standIn.LeftStick = new(MathF.Sin(turn), MathF.Cos(turn));
            standIn.RightStick = new(MathF.Cos(turn * 1.5f), 0.4f);
            (standIn.LeftTrigger, standIn.RightTrigger) = ((1 - MathF.Cos(turn)) / 2, (1 + MathF.Cos(turn)) / 2);
        }).SetEase(Ease.Linear);
        standIn.Set(GamepadButton.South, isDown: true);
        standIn.Set(GamepadButton.Up, isDown: true);
        await stage.Step("two buttons", 1);
        stage.Check(Gamepad.Device != standIn || Gamepad.Held(GamepadButton.South), "the button is held");
        standIn.Set(GamepadButton.Up, isDown: false);
        Gamepad.Device = device;

        static (SceneObject Well, RectTransform Knob) Stick(Box box)
        {
            var knob = Kit.Solid(Box.Sized(130, 130), Theme.Light, corner: 65, lip: 8).RectTransform;
            return (Kit.Well(box, knob).SceneObject, knob);
        }
    }

    /// <summary>Three lamps that draw ribbons; one jumps, and its ribbon doesn't cross the gap.</summary>
    [Stage("Trails")]
    static async Task Trails(Stage stage)
    {
        stage.Show(new SceneObject("Eye") { Position = new(0, 6, -16), Angles = new(18, 0, 0) })
            .Add(new Camera { FieldOfView = 34, Atmosphere = new Atmosphere { FogDensity = 0, Fog = new(0.05f, 0.06f, 0.12f) } });
        Color[] colors = [Theme.Red.Top, Theme.Yellow.Top, Theme.Xp.Top];
        var lamps = colors
            .Select(color => stage.Show(new("Lamp")).Add(new TrailRenderer { StartColor = color, StartWidth = 0.5f, Seconds = 1 }))
            .ToList();
        var jumps = false;
        await stage.Step("round and round", 0);
        var round = Tween.Value(0, 4 * MathF.Tau, 8, turn =>
        {
            for (var i = 0; i < lamps.Count; i++)
            {
                var (sin, cos) = MathF.SinCos(turn + i * MathF.Tau / 3);
                lamps[i].Transform.Position = new(cos * 2.2f, 1.2f * MathF.Sin(2 * turn + i) + (jumps && i == 0 ? 3 : 0), sin * 2.2f);
            }
        }).SetEase(Ease.Linear);
        await Wait.Seconds(3);
        jumps = true;
        lamps[1].IsEmitting = false;
        await stage.Step("one jumps, one stops drawing", 0);
        await round;
        List<TrailPoint> left = [];
        lamps[1].CopyTo(left);
        stage.Check(left.Count == 0, "the ribbon that is drawn no more has faded");
    }
}
