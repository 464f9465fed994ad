namespace Hairpin.Content;

/// <summary>Cameras whose pictures lie in the interface.</summary>
static class PictureStages
{
    /// <summary>Two cars in 3D on a popup, one in front of the other, over a screen with a third.</summary>
    [Stage("Figures")]
    static async Task Figures(Stage stage)
    {
        var big = Car(Box.Fill.Strip(420, 560).Inset(-40, 0), CarType.PS_009, metres: 3.4f);
        stage.Show(Kit.Layer("Screen", Sorting.Screen, Kit.MenuBackground(Theme.PopupBlue), Kit.ScreenTitle("FIGURES"), big));
        await stage.Step("a car on a screen", 2);

        var left = Car(Box.Fill.Across(0, 0.5f).Inset(-20, 0), CarType.PS_001, metres: 5);
        var right = Car(Box.Fill.Across(0.5f, 1).Inset(-20, 0), CarType.PS_004, metres: 5);
        var popup = Kit.Popup(Box.Fill.Middle(960, 640).Move(0, 180), "And two on a popup");
        popup.Room.Holding(left, right, Kit.Label(Box.Fill.BottomPart(60), "words lie over them", Theme.Number));
        var layer = stage.Show(Kit.Layer("Popup", Sorting.Popup, Kit.Dim(), popup));
        await stage.Step("over a popup", 2);

        layer.Active = false;
        stage.Check(!left.Camera.IsRunning && big.Camera.IsRunning, "a hidden figure's camera rests");
        layer.Active = true;
        await stage.Step("again", 1);
    }

    /// <summary>A picture on a car's paint: seen from each side, repeated, moved, and only on the slots that have it.</summary>
    [Stage("Wraps")]
    static async Task Wraps(Stage stage)
    {
        var visual = new CarVisual(CarType.PS_009);
        var paint = visual.Body.OverridesOf("paint");
        paint.SetColor(Material.BaseColor, Color.White);
        paint.SetTexture(Material.BaseMap, Texture.Read("icons/star.png"));
        var car = Kit.Figure(Box.Fill.Strip(500, 900), visual.Root, metres: 5, middle: new(0, 0.7f, 0), angles: new(20, -50, 0));
        stage.Show(Kit.Layer("Screen", Sorting.Screen, Kit.MenuBackground(Theme.PopupBlue), Kit.ScreenTitle("WRAPS"), car));
        await stage.Step("large", 1);

        await stage.Step("smaller and smaller, moving along", 0);
        await Tween.Value(1, 6, 3, tiling => paint.SetTiling(Material.BaseMap, new(tiling), new(tiling / 3, 0)));
        paint.Remove(Material.BaseMap);
        await stage.Step("without", 1);
    }

    /// <summary>A rear mirror: the same world, seen by a second camera on the car.</summary>
    [Stage("RearMirror")]
    static async Task RearMirror(Stage stage)
    {
        var track = TestTrack.Open(stage);
        track.View = new(-9, 4, -4);
        track.Set(CarType.PS_001, TestLane.Flat, power: 0);
        var other = stage.Show(new CarVisual(CarType.PS_009).Root);
        other.Transform.SetPose(track.Driver.Position - new Vector3(11, 0, 1), Rotation.Euler(0, 90, 0));
        var camera = new Camera { FieldOfView = 24, IsMirrored = true };
        track.Car.SceneObject.Add(new SceneObject("Mirror") { Position = new(0, 1.4f, -1.9f), Angles = new(4, 180, 0) }.With(camera));
        var glass = Kit.Group("Glass", Box.Fill.Inset(14)).With(new CameraImage { Camera = camera });
        stage.Show(Kit.Layer("Mirror", Sorting.Hud, Kit.Solid(Box.Fill.Strip(560, 190, width: 500), Theme.Navy, corner: 40, lip: 8, glass)));
        await stage.Step("a coupe stands behind", 2);
        track.Driver.Holds = true;
        await stage.Step("and falls back", 3);
        stage.Check(Camera.Current != camera && camera.IsRunning, "the mirror's camera doesn't fill the window");
        track.IsFree = true;
    }

    static CameraImage Car(Box box, CarType type, float metres)
    {
        var car = new CarVisual(type).Root;
        var figure = Kit.Figure(box, car, metres, middle: new(0, 0.65f, 0), angles: new(14, 0, 0));
        figure.SceneObject.Add(new Restyle(() => car.Transform.LocalEulerAngles = new(0, 140 + (float)Time.Now * 40, 0)));
        return figure;
    }
}
