namespace Hairpin.Game;

/// <summary>The road of a mountain: its hills in climbing order. Hill 0 is the intro.</summary>
public sealed class MountainSO(string name, IReadOnlyList<MountainSegmentSO> hills)
{
    public string Name => name;
    public IReadOnlyList<MountainSegmentSO> MountainSegments => hills;
    public ProgressMapPointsSO ProgressMapPointsData { get; init; } = new([]);
    public float TotalLength => hills.Sum(hill => hill.GetTotalLength());

    /// <summary>The hill at a distance from the mountain's foot; (-1, null, 0) beyond its ends.</summary>
    public (int Index, MountainSegmentSO? Hill, float HillStart) FindSegmentForDistance(float distance)
    {
        float start = 0;
        for (int i = 0; i < hills.Count; i++)
        {
            float end = start + hills[i].GetTotalLength();
            if (start <= distance && distance < end)
                return (i, hills[i], start);
            start = end;
        }
        return (-1, null, 0);
    }
}
