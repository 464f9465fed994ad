namespace Hairpin.Game;

/// <summary>Finds the piece of road that an object, a transform or a spline belongs to.</summary>
public static class RoadSetContext
{
    public static bool UseRaceRoadSet => EventManager.RaceModeLoaded;

    public static IRoadSet? GetFromInstance(SceneObject? instance) =>
        (UseRaceRoadSet ? instance?.GetInChildren<RaceRoadSet>(includeInactive: true) : null)
        ?? instance?.GetInChildren<IRoadSet>(includeInactive: true);

    public static IRoadSet? GetFromTransform(Transform? transform) =>
        transform is null ? null : GetFromInstance(transform.SceneObject) ?? GetFromTransform(transform.Parent);

    public static IRoadSet? GetFromSpline(Spline? spline) => GetFromTransform(spline?.Transform);

    public static float GetLength(IRoadSet? roadSet) => roadSet?.Length ?? 0;

    public static bool IsSplineOnRoadSet(Spline? spline, IRoadSet? roadSet) =>
        spline is not null && (spline == roadSet?.PrimarySpline || spline == roadSet?.OpponentSpline);

    public static Vector3 GetPointInRoadRootSpace(Transform point) =>
        point.SceneObject.Root.Transform.InverseTransformPoint(point.Position);

    public static RoadWidthController? GetWidthControllerForSpline(IRoadSet? roadSet, Spline? spline) =>
        roadSet is RaceRoadSet race && spline == race.OpponentSpline ? race.OpponentWidthController : roadSet?.WidthController;
}
