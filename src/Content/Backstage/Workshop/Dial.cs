using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>A round instrument.</summary>
sealed record Dial(Image Face, Transform Needle, Text Reading)
{
    const float Rim = 178;

    /// <summary>The upper half of one. Its needle goes a degree for each km/h, or for 50 turns a minute.</summary>
    public static Dial Build(Box box, string unit, int step)
    {
        var middle = Group("Middle", Box.Fill.BottomPart(100).Middle(0, 0));
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos((180 - i * 20) * Maths.Deg2Rad);
            middle.Holding(Label(Box.Fill.Middle(80, 48).Move(cos * Rim, -sin * Rim), $"{i * step}", Theme.Tiny.Sized(24)));
        }
        var needle = Group("Needle", Box.Fill, Shape(Box.Fill.Middle(140, 10).Move(-70, 0), new Plate(5, Theme.Red.Top)));
        middle.Holding(needle);
        var label = Label(Box.Fill.BottomPart(92).Inset(120, 0), "", Theme.Number.Sized(36));
        var face = Shape(box, new Plate(Theme.CardCorner, Theme.Dark.Face, Theme.Edge), Label(Box.Fill.Down(0.3f, 0.45f), unit, Theme.Tiny), middle, label);
        return new(face, needle.Transform, label);
    }

    /// <summary>One without figures, whose needle goes three quarters round from the lower left.</summary>
    public static Dial BuildSmall(Box box, string name)
    {
        var needle = Group("Needle", Box.Fill, Shape(Box.Fill.Middle(54, 8).Move(-27, 0), new Plate(4, Theme.Red.Top)));
        var turned = Group("Middle", Box.Fill.Middle(0, 0).Move(0, -12), needle);
        turned.Transform.LocalEulerAngles = new(0, 0, 45);
        var label = Label(Box.Fill.BottomPart(44), name, Theme.Tiny.Sized(24));
        return new(Shape(box, new Plate(Theme.CardCorner, Theme.Dark.Face, Theme.Edge), turned, label), needle.Transform, label);
    }
}
