namespace Hairpin.Game;

/// <summary>Chooses, once, how the way is shown: by the hill's bar, or in a race by a map of the road.</summary>
public sealed class TelemetryAbController : Component
{
    public required SceneObject TelemetryProgress { get; init; }

    /// <summary>The map, on a screen that has one.</summary>
    public SceneObject? TelemetryDefault { get; init; }

    /// <summary>It makes room for the map by moving to <see cref="BottomY"/>.</summary>
    public RectTransform? QuestlineRect { get; init; }

    public float BottomY { get; init; }

    protected override void Created()
    {
        var isRace = EventManager.RaceModeLoaded;
        TelemetryProgress.Active = !isRace;
        TelemetryDefault?.Active = isRace;
        if (isRace) QuestlineRect?.AnchoredPosition = QuestlineRect.AnchoredPosition with { Y = BottomY };
    }
}
