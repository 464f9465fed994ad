namespace Hairpin.Game;

/// <summary>The challenge as the sheets have it. What is handed out are copies: the player's progress is written on those.</summary>
public interface ISevenDayChallengeDatabaseProvider
{
    /// <summary>By the points that they need.</summary>
    SerializedDictionary<int, PinPointConfig> GetPinPoints();

    SerializedDictionary<int, DayConfig> GetDays();

    /// <summary>The points of the full bar.</summary>
    int GetMaxXp();
}

/// <inheritdoc cref="ISevenDayChallengeDatabaseProvider"/>
public sealed class SevenDayChallengeDatabaseSO : ISevenDayChallengeDatabaseProvider, IExcelDataSO
{
    readonly SerializedDictionary<int, PinPointConfig> _pinPoints = [];
    SerializedDictionary<int, DayConfig> _days = [];
    SerializedDictionary<int, DayConfig> _daysA = [];
    int _maxXp;

    [Inject] RoadQuestAb _roadQuests = null!;

    public string SheetName => "SevenDayChallengeDatabase";

    /// <summary>A game without cargo has other quests, if the sheet has any.</summary>
    SerializedDictionary<int, DayConfig> Days => _roadQuests.IsA && _daysA.Count > 0 ? _daysA : _days;

    public void LoadFromRawData(CrestwayData rawData)
    {
        if (rawData.SevenDayQuestData.Count == 0 || rawData.SevenDayPinPointData.Count == 0) return;

        _pinPoints.Clear();
        foreach (var row in rawData.SevenDayPinPointData)
            _pinPoints.TryAdd(row.PinPointPercent, new(row.PinPointID, [
                .. from reward in row.ToRewards()
                   where reward.rewardType != RewardType.None
                   select new RewardConfig(reward.rewardType, reward.rewardAmountBase)]));
        _days = Grouped(rawData.SevenDayQuestData);
        _daysA = Grouped(rawData.SevenDayQuestData_A);
        _maxXp = rawData.SevenDayQuestData.Sum(row => row.XpAmount);
    }

    public SerializedDictionary<int, PinPointConfig> GetPinPoints() => new(_pinPoints.ToDictionary(pin => pin.Key, pin => pin.Value with { }));

    public SerializedDictionary<int, DayConfig> GetDays() =>
        new(Days.ToDictionary(day => day.Key, day => new DayConfig([.. day.Value.quests.Select(quest => quest with { })])));

    public int GetMaxXp() => _maxXp;

    static SerializedDictionary<int, DayConfig> Grouped(IEnumerable<SevenDayQuestExcelData> rows) => new(rows.GroupBy(row => row.DayID).ToDictionary(
        day => day.Key,
        day => new DayConfig([.. day.Select(row => new QuestConfig(
            row.QuestID, row.DayID, row.ProgressType, row.TargetValue, new(row.RewardType, row.RewardAmount), row.XpAmount))])));
}

/// <summary>The pictures of what the challenge counts.</summary>
public interface ISevenDayChallengeMappingProvider
{
    Sprite? GetQuestIcon(ProgressType progressType);
}

/// <inheritdoc cref="ISevenDayChallengeMappingProvider"/>
public sealed class SevenDayChallengeMappingSO(UISpriteMappingSO sprites) : ISevenDayChallengeMappingProvider
{
    public Sprite? GetQuestIcon(ProgressType progressType) => sprites.GetChallengeIconSprite(progressType);
}
