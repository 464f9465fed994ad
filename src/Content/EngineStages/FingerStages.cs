namespace Hairpin.Content;

/// <summary>What the finger can do beyond a tap, and what moves by itself.</summary>
static class FingerStages
{
    const int Bars = 60;

    /// <summary>A wheel that is dragged round, one that tweens turn, and the noise that lets things wander.</summary>
    [Stage("Drags")]
    static async Task Drags(Stage stage)
    {
        var wheels = Box.Fill.Strip(420, 460, width: 960);
        var dial = Kit.Icon(wheels.Column(0, 2, 40), "steering").SceneObject.Add(new DraggedDial());
        var spinner = Kit.Icon(wheels.Column(1, 2, 40), "tyres");
        var wave = Kit.Group("Wave", Box.Fill.Inset(24));
        for (var i = 0; i < Bars; i++)
        {
            var x = i * 0.13f;
            var bar = Kit.Shape(Box.Fill.Column(i, Bars, 4).BottomPart(0), new Plate(4, Theme.Yellow.Face, 0));
            bar.RectTransform.PivotAt(0.5f, 0);
            wave.Holding(bar.SceneObject.With(
                new Restyle(() => bar.RectTransform.SizeDelta = new(-4, 380 * Maths.PerlinNoise(x + (float)Time.Now, 0.5f)))));
        }
        var board = Kit.Solid(Box.Fill.Strip(1080, 460, width: 960), Theme.Hollow, corner: 40, lip: 10, wave);
        stage.Show(
            Kit.Layer(
                "Drags", Sorting.Screen, Kit.MenuBackground(Theme.PopupBlue), Kit.ScreenTitle("DRAG THE WHEEL"), dial, spinner, board));

        var middle = dial.RectTransform.CanvasPosition;
        await stage.Step("a quarter turn to the right", 0);
        await StageFinger.Drag(middle + new Vector2(0, 180), middle + new Vector2(130, 130), middle + new Vector2(180, 0));
        stage.Check(MathF.Abs(dial.Degrees - 90) < 5, $"the wheel has turned by 90 degrees, not {dial.Degrees:0}");

        await stage.Step("two and a half turns, then the short way back", 0);
        await spinner.Transform.TweenTurn(new(0, 0, -900), seconds: 3);
        await spinner.Transform.TweenLocalRotation(Quaternion.Identity, seconds: 1);
    }

    /// <summary>Turns with the finger round its middle.</summary>
    sealed class DraggedDial : Component, IDragHandler
    {
        /// <summary>To the right.</summary>
        public float Degrees { get; private set; }

        public void OnBeginDrag(PointerEvent finger) { }

        public void OnDrag(PointerEvent finger)
        {
            Degrees += Maths.DeltaAngle(AngleTo(finger.Position), AngleTo(finger.Position - finger.Delta));
            Transform.LocalEulerAngles = new(0, 0, -Degrees);
        }

        public void OnEndDrag(PointerEvent finger) { }

        float AngleTo(Vector2 point)
        {
            var way = point - this.RectTransform.CanvasPosition;
            return MathF.Atan2(way.Y, way.X) * Maths.Rad2Deg;
        }
    }
}
