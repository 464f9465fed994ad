namespace Hairpin.Game;

/// <summary>An entry of the catalogue: a mountain's road and its difficulty, hill by hill in the same order.</summary>
public sealed record MountainData(MountainSO mountainSO, MountainDataSO mountainDataSO)
{
    /// <summary>The weekend event that the mountain serves; None elsewhere.</summary>
    public EventTypes weekendEventRegion { get; init; }
}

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

/// <summary>The difficulty of each hill of a mountain, and its twin for variant B of key tuning, which pays other milestones.</summary>
public sealed record MountainDataSO(HeightDifficultySO[] heightDifficultySOs, HeightDifficultySO[] heightDifficultySOs_B)
{
    public HeightDifficultySO? GetHeightDifficulty(int index)
    {
        var hills = GameSettingsSO.IsKeyTuningB() && heightDifficultySOs_B.Length > 0 ? heightDifficultySOs_B : heightDifficultySOs;
        return index >= 0 && index < hills.Length ? hills[index] : null;
    }
}
