using static Hairpin.Game.StaticAttributeType;

namespace Hairpin.Game;

/// <summary>How perks are named, written and pictured.</summary>
public sealed class StaticAttributesDisplayTextContainer : IExcelDataSO
{
    readonly Dictionary<StaticAttributeType, string> _texts = [];

    public static StaticAttributesDisplayTextContainer Instance => Container.Current.Resolve<StaticAttributesDisplayTextContainer>();

    public string SheetName => "StaticAttributesDisplayTextData";

    public required IReadOnlyDictionary<StaticAttributeType, StaticAttributeValueDisplayFormat> Formats { get; init; }
    public required IReadOnlyDictionary<StaticAttributeType, Sprite> Sprites { get; init; }

    public void LoadFromRawData(CrestwayData rawData)
    {
        _texts.Clear();
        foreach (var row in rawData.StaticAttributesDisplayTextData) _texts.TryAdd(row.AttributeType, row.DisplayText);
    }

    /// <summary>The name of a perk that has no term in the game's texts.</summary>
    public string GetDisplayText(StaticAttributeType attributeType)
    {
        if (_texts.TryGetValue(attributeType, out var text)) return text;
        InventoryLogger.LogError($"No display text found for StaticAttributeType: {attributeType}");
        return "";
    }

    public StaticAttributeValueDisplayFormat GetDisplayFormat(StaticAttributeType attributeType) => Formats.GetValueOrDefault(attributeType);

    public Sprite? GetSprite(StaticAttributeType attributeType)
    {
        if (Sprites.TryGetValue(attributeType, out var sprite)) return sprite;
        InventoryLogger.LogError($"No sprite found for StaticAttributeType: {attributeType}");
        return null;
    }

    /// <summary>What statistics call a perk.</summary>
    public string GetStaticAttributeDisplayForEvent(StaticAttributeType attributeType) => attributeType switch
    {
        AccelerationBoost => "Acceleration Boost",
        TopSpeedBoost => "Top Speed Boost",
        InstantStamina => "Instant Stamina",
        StaticAttributeType.FreezeStamina => "Freeze Stamina",
        DriveIncome => "Drive Income",
        BulkGold => "Bulk Gold",
        InstantGrip => "Instant Grip",
        StaminaReload => "Stamina Reload",
        AwdBlockerDecrease => "4wd Blocker Decrease",
        PowerBoost => "Power Boost",
        IncomeInterval => "Income Interval",
        TopSpeedIncrease => "",
        _ => throw new ArgumentOutOfRangeException(nameof(attributeType), attributeType, null),
    };
}
