namespace Hairpin.Game;

/// <summary>The three slots of the popup at a hill's end.</summary>
public sealed record HillCompleteRewards(List<Reward> rewards);

/// <summary>What the end of a hill pays, by the hill's number within its mountain.</summary>
public sealed class HillCompleteRewardsSO : IExcelDataSO
{
    List<HillCompleteRewards> _hills = [];

    public string SheetName => "HillCompleteRewards";

    public void LoadFromRawData(CrestwayData rawData) =>
        _hills = [.. rawData.HillCompleteRewards.Select(row => new HillCompleteRewards(row.ToRewards()))];

    /// <summary>An index outside the table gets the nearest row.</summary>
    public HillCompleteRewards GetHillCompleteReward(int hillIndex) => _hills[Math.Clamp(hillIndex, 0, _hills.Count - 1)];
}
