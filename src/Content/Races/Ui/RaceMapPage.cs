namespace Hairpin.Content;

/// <summary>The console's rows on a race's screens: straight to its end, and what its map makes of it.</summary>
static class RaceMapPage
{
    [DevPage("Races")]
    static IEnumerable<DevRow> Screens()
    {
        if (!EventManager.RaceModeLoaded || Scene.Find<TelemetryMapUI>() is not { } map) yield break;
        yield return new("End of this race", null, Ending("win", ScreenType.RaceWinScreen), Ending("lose", ScreenType.RaceFailScreen));
        yield return new("Metres driven", () => $"{map.GetRaceRelativeDistance():0}",
            new DevAction("draw the map anew", map.RefreshMapDisplayFromCachedPayload));
        yield return new("The map scrolls from", () =>
            $"{map.GetRaceCenterScrollDistanceThreshold():0} m, {(map.CanCenterPlayerOnRaceMap() ? "and does" : "not yet")}");
        yield return new("The finish on the map", () => map.TryGetFinishLineScreenX(out var x, out _)
            ? $"at {x:0}, {(map.IsFinishLineVisibleOnMap(x) ? "in sight" : "still to come")}, in the end at {map.GetVisualFinishEdgeAnchorX():0}"
            : "unknown");

        static DevAction Ending(string name, ScreenType screen) => new(name, () => EventManager.ChangeScreen?.Invoke(screen));
    }
}
