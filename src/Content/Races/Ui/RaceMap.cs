using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The map of a race: the road from the side with both cars, and above it the race's number and how much of it is done.</summary>
static class RaceMap
{
    /// <summary>Holds a whole mountain: a mask drops what seems to lie wholly beside it.</summary>
    static readonly Box Everywhere = Box.Sized(100_000, 100_000);

    /// <summary>Its box is 250 high. Mirrored, the road runs to the left.</summary>
    public static SceneObject Build(Box box, bool isMirrored = false)
    {
        var road = Group("Road", Everywhere).Add(new Polyline { Width = 11, Color = Color.Hex(0xF6E2BC), IsSmooth = true });
        var layer = Group("Layer", Everywhere).Add(new Polyline { Width = 5, Color = Color.White.WithAlpha(0.12f), IsSmooth = true });
        var ground = Group("Ground", Everywhere).Add(new Ground { Road = road });
        var (markers, markerRoom) = (Group("Markers", Everywhere), Group("Marker room", Box.Fill.Inset(50, 0)));
        var content = Group("Content", Everywhere, ground, layer, road);
        var (own, rival) = (CarIcon(-130, 24), CarIcon(0, 0));
        rival.RectTransform.PivotAt(0.5f, 0.6f);        // his roof is below the road: so both are seen while they are side by side
        var finish = Icon(Box.Fill.Middle(92, 92), "flag_end").RectTransform;
        finish.PivotAt(0.3f, 0);

        var number = HeadText("Number", Theme.Number);
        var percent = HeadText("Percent", Theme.Number.In(Theme.Yellow.Top));
        var distance = HeadText("Distance", Theme.Number);
        var head = Group("Head", Box.Fill.Inset(26, 8).TopPart(56), number, percent, distance).With(new HorizontalLayout { Spacing = 22 });
        var sky = Group("Sky", Box.Fill).Add(new Ground.Sky());
        var window = Group("Window", Box.Fill.Inset(Theme.Edge), sky, content, finish, rival, markerRoom, markers, own).With(new Mask());
        return Shape(box, new WellShape(26), window, head).SceneObject.With(
            new RaceLevelCountText { RaceText = number },
            new TelemetryMapDistanceLabel { DistanceText = distance },
            new RaceCarPictures { Own = own, Rival = rival, FromTheSide = true },
            new TelemetryMapUI
            {
                SplineRenderer = road,
                SplineRenderer2 = layer,
                Content = content.RectTransform,
                RewardContainer = markers.RectTransform,
                MaskRect = window.RectTransform,
                MarkerRoom = markerRoom.RectTransform,
                CarIcon = own.RectTransform,
                OpponentIcon = rival.RectTransform,
                FinishLineIcon = finish,
                RaceProgressPercentText = percent,
                PixelsPerMeter = new(3.4f, 1.8f),      // flat enough for the finish to come into sight below the upper edge
                IsMirrored = isMirrored,
                RaceMeterIndicatorIntervalMeters = 100,
                RaceMeterIndicatorYOffset = -42,
            });
    }

    /// <summary>A car that stands on its place.</summary>
    static Image CarIcon(float across, float down)
    {
        var car = Car(Box.Fill.Middle(116, 90).Move(across, down - 45), FirstCarSide);
        car.RectTransform.PivotAt(0.5f, 0);
        return car;
    }

    static Text HeadText(string name, TextStyle style)
    {
        var text = Label(Box.Fill.LeftPart(0), "", style, Align.Left).Named(name);
        text.SceneObject.Add(new TextFitter { Text = text, Padding = 6 });
        return text;
    }
}
