namespace Hairpin.Game;

/// <summary>The three slots of the popup on a summit.</summary>
public sealed record MountainCompleteRewards(List<Reward> rewards);

/// <summary>What the summit of each mountain pays.</summary>
public sealed class MountainCompleteRewardsSO : IExcelDataSO
{
    List<MountainCompleteRewards> _mountains = [];

    public string SheetName => "MountainCompleteRewards";

    public void LoadFromRawData(CrestwayData rawData) =>
        _mountains = [.. rawData.MountainCompleteRewards.Select(row => new MountainCompleteRewards(row.ToBaseRewards()))];

    /// <summary>The count of climbed mountains goes on after the last one; those all get the last row.</summary>
    public MountainCompleteRewards GetMountainCompleteRewards(int mountainIndex) =>
        _mountains[Math.Clamp(mountainIndex, 0, _mountains.Count - 1)];
}
