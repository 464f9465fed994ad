namespace Hairpin.Game;

/// <summary>The groups of quests, as the sheet has them. What is handed out are copies: the player's progress is written on those.</summary>
public interface IQuestDatabaseProvider
{
    /// <summary>The quests of a group that the sheet has.</summary>
    List<QuestData> GetQuestDatas(int groupId);

    /// <summary>The group of a quest; -1 for an unknown one.</summary>
    int GetGroupId(int questId);

    /// <summary>The groups that are played, in their order.</summary>
    SerializedDictionary<int, List<QuestData>> GetQuestGroups();

    /// <summary>What finishing a group opens.</summary>
    QuestGroupRewardType GetQuestGroupRewardType(int groupId);

    /// <summary>Whether the player is still led to what a group has opened.</summary>
    bool GroupHasGoState(QuestGroupRewardType rewardType);

    /// <summary>Whether a group is shown in that car.</summary>
    bool IsGroupAndCarConnected(int groupId, int carID);

    /// <summary>The car that a group is made for; -1 if it has none.</summary>
    int GetCarIdByGroupId(int groupId);
    List<int> GetCarsGroupsByCarId(int carId);
}

/// <inheritdoc cref="IQuestDatabaseProvider"/>
public sealed class QuestDatabaseSO : IQuestDatabaseProvider, IExcelDataSO
{
    const char NextColor = '<', BackToBlack = '>';

    readonly SerializedDictionary<int, List<QuestData>> _questGroups = [];

    public string SheetName => "QuestDatabase";

    public required QuestVisualMappingSO questVisualMapping { get; init; }
    public required IReadOnlyList<int> activeQuestGroups { get; init; }
    public IReadOnlyDictionary<int, QuestGroupRewardType> groupRewards { get; init; } = new Dictionary<int, QuestGroupRewardType>();
    public IReadOnlyDictionary<QuestGroupRewardType, bool> groupGoStates { get; init; } = new Dictionary<QuestGroupRewardType, bool>();

    /// <summary>The cars of each group, its main car first.</summary>
    public required IReadOnlyDictionary<int, IReadOnlyList<int>> groupCarConnections { get; init; }

    public void LoadFromRawData(CrestwayData rawData)
    {
        _questGroups.Clear();
        foreach (var row in rawData.QuestExcelData)
        {
            GetColorizedHeader(row.Header, row.ColorValue);
            if (!_questGroups.TryGetValue(row.GroupID, out var group)) _questGroups[row.GroupID] = group = [];
            group.Add(new()
            {
                questID = row.QuestID,
                levelID = row.LevelID,
                progressType = row.ProgressType,
                targetValue = row.TargetValue,
                rewardType = row.RewardType,
                rewardAmount = row.RewardAmount,
                rewardAmountKeyTuningB = row.RewardAmount_KeyTuningB,
            });
        }
    }

    public List<QuestData> GetQuestDatas(int groupId) => [.. _questGroups[groupId].Select(Copy)];

    public int GetGroupId(int questId)
    {
        foreach (var (id, quests) in _questGroups)
        {
            if (quests.Exists(quest => quest.questID == questId)) return id;
        }
        return -1;
    }

    public SerializedDictionary<int, List<QuestData>> GetQuestGroups() =>
        new(activeQuestGroups.Where(_questGroups.ContainsKey).ToDictionary(id => id, GetQuestDatas));

    public QuestGroupRewardType GetQuestGroupRewardType(int groupId) => groupRewards.GetValueOrDefault(groupId);

    public bool GroupHasGoState(QuestGroupRewardType rewardType) => groupGoStates.GetValueOrDefault(rewardType);

    public bool IsGroupAndCarConnected(int groupId, int carID) => groupCarConnections.GetValueOrDefault(groupId)?.Contains(carID) == true;

    public int GetCarIdByGroupId(int groupId) => groupCarConnections.GetValueOrDefault(groupId) is [var main, ..] ? main : -1;

    public List<int> GetCarsGroupsByCarId(int carId) => [.. groupCarConnections.Keys.Where(group => IsGroupAndCarConnected(group, carId))];

    static QuestData Copy(QuestData row) => new()
    {
        questID = row.questID,
        levelID = row.levelID,
        progressType = row.progressType,
        targetValue = row.targetValue,
        rewardType = row.rewardType,
        rewardAmount = ResolveRewardAmount(row),
    };

    static double ResolveRewardAmount(QuestData row) =>
        KeyTuningState.ActiveVariant == KeyTuningVariant.B && row.rewardAmountKeyTuningB > 0
            ? row.rewardAmountKeyTuningB
            : row.rewardAmount;

    /// <summary>A designer's note on a quest, in which each '&lt;' takes the next of the row's colours. Faults are logged.</summary>
    internal string GetColorizedHeader(string header, string colorString)
    {
        var colors = colorString.Length == 0 ? [] : colorString.Split(',', StringSplitOptions.TrimEntries);
        var used = 0;
        var text = string.Concat(header.Select(letter => letter switch
        {
            BackToBlack => Markup("Black"),
            NextColor when used < colors.Length => Markup(colors[used++]),
            NextColor => "",
            _ => letter.ToString(),
        }));
        if (colors.Length > 0 && used != colors.Length)
            Log.Warning("The number of '<' placeholders does not match the number of provided colors.");
        return text;
    }

    string Markup(string color)
    {
        var (r, g, b, a) = questVisualMapping.GetColor(color);
        return $"<color=#{(byte)(r * 255):X2}{(byte)(g * 255):X2}{(byte)(b * 255):X2}{(byte)(a * 255):X2}>";
    }
}
