/*
 * Builds the markers that pools hand out, each pool named after the marker component on its
 * objects, so renaming a component renames its pool. Most kinds go through Thing, which makes the
 * common parts and passes them to a callback, because each component needs references to the very
 * parts that are shown. The race tick is put together by itself, as it has a line in place of
 * picture and tick.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>What a map of the road shows of the things on it. Each kind has a pool of its name.</summary>
static class MapMarkers
{
    [Pool(nameof(TelemetryRaceMeterIndicator), 12)]
    static SceneObject RaceTick()
    {
        var number = Label(Box.Fill.BottomPart(40), "", Theme.Tiny.Sized(30));
        var line = Shape(Box.Fill.Spot(0.5f, 0, 6, 30).Move(0, 15), new Plate(3, Color.White.WithAlpha(0.6f)));
        var group = new CanvasGroup();
        return Group("Tick", Box.Sized(130, 72), line, number)
            .With(group, new TelemetryRaceMeterIndicator { CanvasGroup = group, MeterText = number });
    }

    [Pool(nameof(TelemetryMilestone), 12)]
    static SceneObject Milestone()
    {
        // The negative inset lets the amount reach out beyond the sides of the marker, which is
        // only 100 wide.
        var amount = Label(Box.Fill.TopPart(40).Inset(-30, 0), "", Theme.Tiny.In(Theme.Green.Top));
        // The amount is given twice: to the component, which writes it, and to Thing as an extra
        // part, without which it wouldn't be among the marker's children.
        return Thing("money", (group, metres, tick) => new TelemetryMilestone
        {
            CanvasGroup = group,
            MeterText = metres,
            CheckMarkObject = tick,
            RewardText = amount,
            RewardAmountObject = amount.SceneObject,
        }, amount);
    }

    [Pool(nameof(TelemetryRoadReward), 8)]
    static SceneObject RoadReward()
    {
        // Made here and not by Thing, since the component must hold the picture itself. That is
        // why the icon passed below is null.
        var picture = Icon(Box.Fill.Middle(64, 64), "gift");
        return Thing(null, (group, metres, tick) => new TelemetryRoadReward
        {
            CanvasGroup = group,
            MeterText = metres,
            CheckMarkObject = tick,
            RewardImage = picture,
        }, picture);
    }

    [Pool(nameof(TelemetryQuest), 4)]
    static SceneObject Quest() => Thing("supplies", (group, metres, tick) => new TelemetryQuest
    {
        CanvasGroup = group,
        MeterText = metres,
        CheckMarkObject = tick,
    });

    [Pool(nameof(TelemetryFeature), 4)]
    static SceneObject Feature() => Thing("star", (group, metres, tick) => new TelemetryFeature
    {
        CanvasGroup = group,
        MeterText = metres,
        CheckMarkObject = tick,
    });

    /// <summary>A picture over its distance, with a tick for when it is done.</summary>
    static SceneObject Thing(string? icon, Func<CanvasGroup, Text, SceneObject, TelemetryMarker> marker, Piece more = default)
    {
        // The one group goes both onto the object and into the component, so what the component
        // does to it affects the whole marker.
        var group = new CanvasGroup();
        var metres = Label(Box.Fill.BottomPart(34), "", Theme.Tiny.Sized(26));
        var tick = Kit.Tick(Box.Fill.Spot(1, 0.3f, 40, 40));
        // Without an icon there is no picture, and the caller brings its own as the extra part.
        var picture = icon is null ? null : Icon(Box.Fill.Middle(64, 64), icon);
        return Group("Marker", Box.Sized(100, 124), picture, more, metres, tick).With(group, marker(group, metres, tick.SceneObject));
    }
}
