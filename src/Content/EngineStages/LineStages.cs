namespace Hairpin.Content;

/// <summary>What is drawn anew in every frame without baking pixels: lines, and labels that turn in the world.</summary>
static class LineStages
{
    [Stage("Lines")]
    static async Task Lines(Stage stage)
    {
        const int samples = 240;
        var plot = new Polyline { Width = 7, Color = Theme.Yellow.Top };
        var route = new Polyline { Width = 14, Color = Theme.Xp.Top, IsSmooth = true };
        Vector2[] bends = [new(-410, -170), new(-250, 100), new(-80, -140), new(70, 190), new(230, 150), new(410, -170)];
        route.Points.AddRange(bends);
        var page = Kit.Layer(
            "Lines", Sorting.Screen, Kit.MenuBackground(Theme.PopupBlue), Kit.ScreenTitle("LINES"), Board(340, plot), Board(920, route));
        page.Add(new SceneObject("Recorder")).Add(new Restyle(() =>
        {
            float Place(int sample) => 860f * sample / (samples - 1) - 430;
            if (plot.Points.Count == samples) plot.Points.RemoveAt(0);
            for (var i = 0; i < plot.Points.Count; i++) plot.Points[i] = plot.Points[i] with { X = Place(i) };
            plot.Points.Add(new(Place(plot.Points.Count), 440 * Maths.PerlinNoise((float)Time.Now * 2.5f, 0) - 220));
        }));
        stage.Show(page);
        await stage.Step("a plot that grows, a curve through six points", 4);

        await stage.Step("the route turns, and its mask cuts it", 0);
        await route.Transform.TweenTurn(new(0, 0, 360), seconds: 4);
        await route.TweenColor(Theme.Red.Top, 0.5f);

        static Solid Board(float y, Polyline line)
        {
            var room = Kit.Group("Room", Box.Fill.Inset(24)).With(new Mask());
            return Kit.Solid(Box.Fill.Strip(y, 520, width: 960), Theme.Hollow, corner: 40, lip: 10, room.Holding(Kit.Group("Line", Box.Fill).With(line)));
        }
    }

    /// <summary>Two labels over a car: one always faces the camera, one stands upright and only turns towards it.</summary>
    [Stage("Labels")]
    static async Task Labels(Stage stage)
    {
        var pivot = stage.Show(new("Pivot"));
        var eye = pivot.Add(new SceneObject("Eye") { Position = new(0, 0.8f, -22) });
        eye.Add(new Camera { FieldOfView = 28, Atmosphere = new Atmosphere { FogDensity = 0 } });
        stage.Show(new CarVisual(CarType.PS_004).Root);
        stage.Show(Label(1.2f, "FACES YOU", facesCamera: true));
        var upright = stage.Show(Label(2.1f, "STANDS UPRIGHT", facesCamera: false));
        upright.Add(new Restyle(() => upright.Transform.LocalEulerAngles = new(0, eye.Transform.EulerAngles.Y + 180, 0)));
        await stage.Step("from the side", 1);

        await stage.Step("round the car and up", 0);
        await Tween.Value(0, 1, 4, share => pivot.Transform.LocalEulerAngles = new(60 * share, 200 * share, 0));
        await stage.Step("from above", 1);

        static SceneObject Label(float y, string words, bool facesCamera) => new SceneObject(words)
        {
            Position = new(0, 1.6f + y, 0),
            Components = { new Canvas { MetresPerUnit = 0.007f, FacesCamera = facesCamera } },
            Children =
            {
                Kit.Solid(Box.Fill.Middle(440, 90), Theme.Purple, 30, 8, Kit.Label(Box.Fill.Inset(16, 8), words, Theme.Number)).SceneObject,
            },
        };
    }
}
