namespace Hairpin.Game;

/// <summary>How that which a group of quests opens is shown.</summary>
public interface IQuestVisualMappingProvider
{
    Sprite? GetRewardIcon(QuestGroupRewardType rewardType);
    Color GetRewardBG(QuestGroupRewardType rewardType);

    /// <summary>The term of its name.</summary>
    string? GetRewardHeader(QuestGroupRewardType rewardType);

    /// <summary>The term that leads the player there.</summary>
    string? GetRewardDefinitions(QuestGroupRewardType rewardType);
    string? GetRewardTier(QuestGroupRewardType rewardType);
    Color GetRewardTierColor(QuestGroupRewardType rewardType);

    /// <summary>A colour by its name; black for an unknown one.</summary>
    Color GetColor(string colorName);
}

/// <inheritdoc cref="IQuestVisualMappingProvider"/>
public sealed class QuestVisualMappingSO : IQuestVisualMappingProvider
{
    public required IReadOnlyDictionary<QuestGroupRewardType, QuestGroupLook> Looks { get; init; }
    public required IReadOnlyDictionary<string, Color> colorMapping { get; init; }

    public Sprite? GetRewardIcon(QuestGroupRewardType rewardType) => Looks.GetValueOrDefault(rewardType)?.Icon;
    public Color GetRewardBG(QuestGroupRewardType rewardType) => Looks.GetValueOrDefault(rewardType)?.Color ?? Color.White;
    public string? GetRewardHeader(QuestGroupRewardType rewardType) => Looks.GetValueOrDefault(rewardType)?.Header;
    public string? GetRewardDefinitions(QuestGroupRewardType rewardType) => Looks.GetValueOrDefault(rewardType)?.Definition;
    public string? GetRewardTier(QuestGroupRewardType rewardType) => Looks.GetValueOrDefault(rewardType)?.Tier;
    public Color GetRewardTierColor(QuestGroupRewardType rewardType) => Looks.GetValueOrDefault(rewardType)?.TierColor ?? Color.White;

    public Color GetColor(string colorName)
    {
        if (colorMapping.TryGetValue(colorName, out var color)) return color;
        Log.Error($"No Color found for ColorName: {colorName}");
        return Color.Black;
    }
}

/// <param name="Header">The term of its name.</param>
/// <param name="Definition">The term that leads the player there.</param>
/// <param name="Tier">The letter on its badge; null if it has none.</param>
public sealed record QuestGroupLook(
    Sprite Icon, Color Color, string Header, string? Definition = null, string? Tier = null, Color? TierColor = null);
