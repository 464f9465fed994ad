using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The way up the hill: its number, the own car, rewards on the road, and the next car under its cover.</summary>
static class HillBar
{
    static readonly Plate WaitingStone = new(Theme.Round, new(Color.Hex(0x7A70BE), Color.Hex(0x564C98)), Theme.Edge);
    static readonly Plate TakenStone = new(Theme.Round, Theme.Yellow.Face, Theme.Edge);

    /// <summary>Its box is 138 high.</summary>
    public static SceneObject Build(Box box)
    {
        // The road comes out from behind the hill's sign, far enough for the car to stand clear of it at the start.
        const float lead = 100;
        var line = Box.Fill.WithoutLeft(84).WithoutRight(120);

        // On a wide page the window ends just above the car, and some are tall.
        var track = line.Strip(52, 42).OnWide(line.Strip(65, 42));
        var way = track.Inset(7, 0).WithoutLeft(lead);
        var bar = Bar(track, Theme.Green);
        bar.Fill.Lead = lead;
        var marks = Group("Marks", way);
        var car = Car(Box.Fill.TopPart(84), FirstCarSide);
        var percent = Label(Box.Fill.BottomPart(44).Inset(-20, 0), "", Theme.Small.Sized(36));
        var pointer = Group("Pointer", Box.Fill.Spot(0, 0, 112, 164).Move(0, 10), car, percent).RectTransform;
        pointer.SceneObject.Add(new Restyle(() => pointer.AnchorMin = pointer.AnchorMax = new(MathF.Min(bar.Fill.FillAmount, 0.88f), 1)));

        var (sign, number) = HillSign(Box.Fill.LeftPart(122).WithoutTop(12));
        var (window, next, trophy) = NextCarWindow(Box.Fill.RightPart(152).WithoutTop(12));
        return Group("HillBar", box, bar, marks, sign, window, Group("Way", way, pointer)).With(new TelemetryMapUI_B
        {
            FillImage = bar.Fill,
            HillText = number,
            HillPercentText = percent,
            OwnCar = car,
            NextCar = next,
            Trophy = trophy,
            Marks = marks,
            TelemetryRoadRewardPrefab = () => RoadReward(bar.Fill),
            TelemetryFeaturePrefab = () => Feature(bar.Fill),
        });
    }

    /// <summary>It is the way to the map.</summary>
    static (SceneObject Sign, Text Number) HillSign(Box box)
    {
        var number = Label(Box.Fill.WithoutTop(34), "1", Theme.Title.Sized(60));
        var hill = Label(Box.Fill.TopPart(44).Inset(4, 0).Move(0, 5), "Generic/Hill", Theme.Tiny).InCapitals();
        var sign = PlainButton(box, nameof(ScreenType.ProgressMap), Theme.Red, number, hill);
        var map = Icon(Box.Fill.Spot(1, 1, 62, 62).Move(-12, -24), "map");
        return (sign.SceneObject.Holding(map).With(new ProgressMapButton()), number);
    }

    /// <summary>It leads to the map as well, which tells how far that car is.</summary>
    static (SceneObject Window, Image Car, Image Trophy) NextCarWindow(Box box)
    {
        var car = Icon(Box.Fill.Inset(2).WithoutTop(16), "cars/covered_side");
        car.SceneObject.Holding(Label(Box.Fill.Spot(0.5f, 0, 60, 60).Move(0, -5), "?", Theme.Button));
        var trophy = Icon(Box.Fill.Inset(2), "trophy").Hidden();
        var glass = Shape(Box.Fill.Inset(9), new Plate(28, new(Color.Hex(0xF2FBFF), Color.Hex(0x9FD8FF))), car, trophy);
        var window = Solid(box, Theme.Blue, corner: 42, lip: 10, glass).SceneObject;
        return (window.With(new QVButton(), new ProgressMapButton()), car, trophy);
    }

    static TelemetryRoadReward_B RoadReward(Image progress)
    {
        var (stone, icon) = Stone(progress);
        return stone.SceneObject.Add(new TelemetryRoadReward_B { RewardImage = icon });
    }

    static TelemetryFeature_B Feature(Image progress)
    {
        var (stone, icon) = Stone(progress);
        var name = Paragraph(Box.Fill.Inset(-62, 0).Strip(56, 64), "", Theme.Tiny.Sized(25)).InCapitals();
        var feature = new TelemetryFeature_B { FeatureImage = icon, FeatureNameText = name };

        // It makes room for the percentage that comes along below the bar.
        return stone.SceneObject.Holding(name).With(new Restyle(() => name.IsEnabled = feature.Share - progress.FillAmount > 0.15f)).Add(feature);
    }

    /// <summary>The mark of something on the way. It turns into a tick once the bar has passed it.</summary>
    static (Image Stone, Image Icon) Stone(Image progress)
    {
        var icon = Icon(Box.Fill.Inset(-3).Move(0, -2), "gift");
        var tick = Icon(Box.Fill.Inset(7), "tick");
        var stone = Shape(Box.Sized(58, 58), WaitingStone, icon, tick).Named("Mark");
        stone.SceneObject.Add(new Restyle(() =>
        {
            var isTaken = progress.FillAmount >= stone.Get<TelemetryMark_B>()!.Share;
            stone.Sprite = isTaken ? TakenStone : WaitingStone;
            tick.IsEnabled = isTaken;
            icon.IsEnabled = !isTaken;
        }));
        return (stone, icon);
    }
}
