using System.Globalization;
using System.Text;
using static Hairpin.Game.StaticAttributeValueDisplayFormat;

namespace Hairpin.Game;

/// <summary>What the tier and the perks of a driver's item are worth, and how that is written.</summary>
public static class ItemTierUtils
{
    const float KilometresPerMile = 1.609344f;

    public static Color GetColorForTier(ItemTierType tier) => ItemTierColorContainer.Instance.GetColorForTier(tier);

    public static TierVisualData GetBGSprites(ItemTierType tier) => ItemTierColorContainer.Instance.GetBGSprites(tier);

    /// <summary>The percentage that an item adds to all profit.</summary>
    public static float GetDynamicAttributeValue(BaseInventoryInstanceItem instanceItem, BaseInventoryItem baseItem) =>
        ItemTierDynamicAttributeContainer.Instance.GetDynamicAttributeForTier(instanceItem, baseItem);

    /// <summary>The same for one on its first level.</summary>
    public static float GetBaseDynamicAttributeValue(ItemTierType tier) => ItemTierDynamicAttributeContainer.Instance.GetBaseValueForTier(tier);

    public static float GetSpeedBoost(bool isMph, BaseInventoryItem baseItem) => GetSpeedBoost(isMph, baseItem.Tier);

    /// <summary>What an equipped item adds to the car's speed limit.</summary>
    public static float GetSpeedBoost(bool isMph, ItemTierType tier) => (isMph ? 1 / KilometresPerMile : 1) * tier switch
    {
        ItemTierType.COMMON => 1,
        ItemTierType.RARE => 2,
        ItemTierType.EPIC => 3,
        ItemTierType.LEGEND => 4.5f,
        ItemTierType.MYTHIC => 6,
        _ => throw new ArgumentOutOfRangeException(nameof(tier)),
    };

    /// <summary>A line for each kind of perk, with the sum of its percentages. The top speed isn't among them.</summary>
    public static string GetAttributesText(IEnumerable<StaticAttribute> staticAttributes)
    {
        var text = new StringBuilder();
        foreach (var perks in staticAttributes.GroupBy(perk => perk.Type).Where(perks => perks.Key != StaticAttributeType.TopSpeedIncrease))
        {
            text.Append(Describe(perks.Key, perks.Sum(perk => perk.Percentage))).Append('\n');
        }
        return text.ToString();
    }

    /// <summary>What always works says by how much; the percentage of any other perk is the chance that it fires.</summary>
    static string Describe(StaticAttributeType perk, float percentage)
    {
        var name = UIUtils.GetStaticAttributeDisplayText(perk);
        if (!IsPassiveStaticAttributeType(perk)) return Localization.Format("Driver/Chance", Localization.Percent(percentage, "0.##"), name);

        if (perk == StaticAttributeType.StaminaReload) percentage *= LevelSettingsProvider.RestSavedByFullPerk;
        return ItemTexts.Effect(FormatStaticAttributeValue(percentage, StaticAttributesDisplayTextContainer.Instance.GetDisplayFormat(perk)), name);
    }

    static string FormatStaticAttributeValue(float value, StaticAttributeValueDisplayFormat displayFormat)
    {
        const string Format = "0.##";
        var size = Math.Abs(value);
        return displayFormat switch
        {
            Plus => "+" + size.ToString(Format, CultureInfo.CurrentCulture),
            Minus => "-" + size.ToString(Format, CultureInfo.CurrentCulture),
            MinusPercent => "-" + Localization.Percent(size, Format),
            _ => "+" + Localization.Percent(size, Format),
        };
    }

    public static int GetTierValue(ItemTierType tierType, IReadOnlyList<ItemTierValues> tierValues) =>
        tierValues.FirstOrDefault(value => value.TierType == tierType)?.TierValue ?? 0;

    public static StaticAttributeTriggerCondition GetStaticAttributeTriggerCondition(StaticAttributeType staticAttributeType) =>
        StaticAttributeTriggerConditions.Instance.GetCondition(staticAttributeType);

    public static bool IsPassiveStaticAttributeType(StaticAttributeType staticAttributeType) =>
        GetStaticAttributeTriggerCondition(staticAttributeType) == StaticAttributeTriggerCondition.Passive;
}
