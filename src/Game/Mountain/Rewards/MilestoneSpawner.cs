namespace Hairpin.Game;

/// <summary>A milestone that stands, and its distance from the foot of the mountain.</summary>
public readonly record struct MilestoneData(float Distance, Milestone Milestone);

/// <summary>
/// Puts up the milestones of each road piece that is streamed in, takes them down with it, and knows which one comes next.
/// </summary>
public sealed class MilestoneSpawner : Component
{
    readonly List<MilestoneData> _milestones = [];

    public required Template MilestoneTemplate { get; init; }

    /// <summary>Stands in for the usual one during the American weekend event.</summary>
    public Template? MilestoneAmericanTemplate { get; init; }

    /// <summary>From the middle of the road: ahead, up, and to the right.</summary>
    public Vector3 Offset { get; init; } = new(0, 0.8f, -4.5f);

    /// <summary>Those that stand, nearest to the foot of the mountain first.</summary>
    public IReadOnlyList<Milestone> Milestones => _milestones.ConvertAll(standing => standing.Milestone);

    /// <summary>Places the hill's milestones that fall on one piece. All distances count from the foot of the mountain.</summary>
    public void SpawnMilestonesInRange(
        Spline spline, HeightDifficultySO? heightDifficulty, float startDist, float endDist, float segmentCumulativeStart)
    {
        foreach (var (mark, income) in heightDifficulty?.milestoneIncomes ?? [])
        {
            var distance = segmentCumulativeStart + mark;
            if (startDist <= distance && distance < endDist) SpawnSingleMilestone(spline, distance, income);
        }
        _milestones.Sort((a, b) => a.Distance.CompareTo(b.Distance));
    }

    /// <summary>Places all milestones of a hill for which a single spline has room.</summary>
    public void SpawnMilestone(Spline spline, HeightDifficultySO heightDifficulty)
    {
        var start = spline.PositionAt(0).X;
        SpawnMilestonesInRange(spline, heightDifficulty, start, spline.PositionAt(1).X, start);
    }

    public void DespawnMilestonesInRange(float startDist, float endDist)
    {
        foreach (var (distance, milestone) in _milestones)
        {
            if (startDist <= distance && distance < endDist) milestone.SceneObject.Destroy();
        }
        _milestones.RemoveAll(standing => !standing.Milestone.Lives());
    }

    public void ClearAllMilestones() => DespawnMilestonesInRange(float.MinValue, float.MaxValue);

    /// <summary>The nearest milestone that hasn't paid, once the distance has reached it.</summary>
    public Milestone? CheckMilestone(float currentDistance)
    {
        foreach (var (distance, milestone) in _milestones)
        {
            if (!milestone.IsClaimed) return currentDistance >= distance ? milestone : null;
        }
        return null;
    }

    Template TemplateForNow =>
        EventManager.WeekendEventAmericaLoaded && MilestoneAmericanTemplate is { } american ? american : MilestoneTemplate;

    /// <summary>By world x, which is what pays: on a slope the same length along the spline ends metres earlier.</summary>
    void SpawnSingleMilestone(Spline spline, float distance, double income)
    {
        var parameter = spline.ParameterAtX(distance);
        var forward = spline.TangentAt(parameter);
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, forward));
        var position = spline.PositionAt(parameter) + forward * Offset.X + Vector3.UnitY * Offset.Y + right * Offset.Z;

        var milestone = TemplateForNow.Instantiate(position, Quaternion.Identity, SceneObject).Require<Milestone>();
        milestone.SetRoundedDistance(distance);
        milestone.SetIncome(income);
        _milestones.Add(new(distance, milestone));
    }
}
