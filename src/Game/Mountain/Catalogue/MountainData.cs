namespace Hairpin.Game;

/// <summary>An entry of the catalogue: a mountain's road and its difficulty, hill by hill in the same order.</summary>
public sealed record MountainData(MountainSO mountainSO, MountainDataSO mountainDataSO)
{
    /// <summary>The weekend event that the mountain serves; None elsewhere.</summary>
    public EventTypes weekendEventRegion { get; init; }

    /// <summary>The kind of race that the road is made for; None elsewhere.</summary>
    public RaceMode raceModeVariant { get; init; }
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
