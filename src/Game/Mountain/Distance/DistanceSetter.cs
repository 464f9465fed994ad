/*
 * Moves the car to a requested distance in one guarded, asynchronous run. The request freezes the
 * car's body, writes the clamped distance to the active slot and the cargo helper, and raises the
 * events for a new road only if none stands around that place. After a short wait the car is
 * dropped above the road, and after a second wait physics takes over again. One flag keeps runs
 * from overlapping.
 */
namespace Hairpin.Game;

/// <summary>Answers <see cref="EventManager.SetDistance"/>: drops the car at a distance, and lays the road there if none stands yet.</summary>
public sealed class DistanceSetter : Component
{
    public const float DropHeight = 3;

    const float SecondsForTheRoad = 0.1f;
    const float SecondsInTheAir = 0.3f;

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject] RoadQuestHelper _cargo = null!;

    bool _isPlacing;

    public required MountainManager MountainManager { get; init; }

    static Rigidbody? CarBody => DVK_GameInputProvider.CurrentCarController is { } car && car.Lives() ? car.Rigid : null;

    /// <summary>A request that comes while the car is being placed is dropped.</summary>
    public void SetDistance(float distance)
    {
        // NaN must be stopped here, since comparisons with it are false and clamping to a range
        // can't be relied on.
        if (float.IsNaN(distance)) Log.Warning("[DistanceSetter] The requested distance is no number; the car stays where it is.");
        else if (!_isPlacing) SetDistanceAsync(distance).Forget();
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.SetDistance, SetDistance);

    protected override void Enabled() => _cargo.CurrentMaxDistance = _hillDistance.Max.Value;

    async Task SetDistanceAsync(float distance)
    {
        Log.Info("Switching Distance");
        // Set before the first await, so a second request in the same frame already finds it.
        _isPlacing = true;
        EventManager.MountainSwitchActive = true;
        var body = CarBody;
        try
        {
            body?.IsKinematic = true;
            GoTo(Maths.Clamp(distance, 0, MountainManager.GetTotalTrackLength()));
            await Wait.Seconds(SecondsForTheRoad, Lifetime);
            // Reads the parameter again, because the events raised in GoTo may have changed it,
            // and the body may be gone after the wait.
            if (body.Lives()) Place(body, _hillDistance.Current.Value);
            await Wait.Seconds(SecondsInTheAir, Lifetime);
        }
        finally
        {
            // Runs after a failure too, so the car isn't left frozen nor the flags set.
            if (body.Lives()) body.IsKinematic = false;
            _isPlacing = false;
            EventManager.MountainSwitchEnded?.Invoke();
            EventManager.MountainSwitchActive = false;
            EventManager.ProgressTelemetryUpdate?.Invoke();
        }
    }

    void GoTo(float distance)
    {
        // The maximum follows even backwards: from 900 to 200 it becomes 200.
        _hillDistance.Max.Value = distance;
        _hillDistance.Current.Value = distance;
        _cargo.CurrentMaxDistance = distance;
        SaveSystem.SaveCommonParameterAssets();
        if (MountainManager.StandsAround(distance)) return;
        EventManager.CreateNewMountain?.Invoke();
        EventManager.LoadParameterAssets?.Invoke();
    }

    void Place(Rigidbody body, float x)
    {
        if ((MountainManager.GetSplineForDistance(x) ?? NearestLane(x)) is not { } lane) return;

        var road = new RoadPoint(lane, lane.ParameterAtX(x));
        // Without a width controller both stay 0 and the car lands on the spline; with -2 and 4 it
        // lands 1 beside it.
        float minZ = 0, maxZ = 0;
        lane.Get<RoadWidthController>()?.GetInterpolatedWidthAtDistance(road.DistanceOnSpline, out minZ, out maxZ);
        body.Teleport(road.Position + new Vector3(0, DropHeight, (minZ + maxZ) / 2), Rotation.Euler(0, 90, 0));
    }

    /// <summary>Where a piece failed to spawn there is a hole; the nearest road will do.</summary>
    Spline? NearestLane(float x) => MountainManager.SpawnedRoadSets
        .Select(spawned => spawned.RoadSetComponent.PrimarySpline)
        .MinBy(lane => MathF.Abs(lane.PositionAt(lane.ParameterAtX(x)).X - x));
}
