/*
 * Answers questions about a perk type from separate tables: texts come from sheet rows through
 * LoadFromRawData, while formats and sprites are given at construction. UIUtils asks for a text
 * here only after the translation has found no term. Gaps are treated differently: a missing text
 * or sprite is logged, a missing format silently takes the default, and an unknown type in the
 * names for statistics throws.
 */
using static Hairpin.Game.StaticAttributeType;

namespace Hairpin.Game;

/// <summary>The name of a perk that has no term in the game's texts.</summary>
public sealed record StaticAttributeDisplay(StaticAttributeType AttributeType, string DisplayText);

/// <summary>How the number of a perk is written.</summary>
public readonly record struct StaticAttributeDisplayFormatMapping(StaticAttributeType AttributeType, StaticAttributeValueDisplayFormat DisplayFormat);

/// <summary>How perks are named, written and pictured.</summary>
public sealed class StaticAttributesDisplayTextContainer : IExcelDataSO
{
    /// <summary>
    /// Empty until the sheet is loaded; before that, GetDisplayText logs an error for whatever it
    /// is asked.
    /// </summary>
    IReadOnlyList<StaticAttributeDisplay> _staticAttributeDisplays = [];

    public static StaticAttributesDisplayTextContainer Instance => Container.Current.Resolve<StaticAttributesDisplayTextContainer>();

    public string SheetName => "StaticAttributesDisplayTextData";

    /// <summary>Where they differ from a plus and a percentage.</summary>
    public required StaticAttributeDisplayFormatMapping[] Formats { get; init; }

    public required IReadOnlyDictionary<StaticAttributeType, Sprite> Sprites { get; init; }

    /// <summary>
    /// Replaces the whole list, so a second load keeps no row of the first.
    /// </summary>
    public void LoadFromRawData(CrestwayData rawData) => _staticAttributeDisplays =
        [.. rawData.StaticAttributesDisplayTextData.Select(row => new StaticAttributeDisplay(row.AttributeType, row.DisplayText))];

    public string GetDisplayText(StaticAttributeType attributeType)
    {
        // The first matching row wins if the sheet lists a perk twice.
        if (_staticAttributeDisplays.FirstOrDefault(display => display.AttributeType == attributeType) is { } found) return found.DisplayText;
        InventoryLogger.LogError($"No display text found for StaticAttributeType: {attributeType}");
        return "";
    }

    /// <summary>
    /// Without a match, Array.Find returns a default struct, whose format is the enum's first
    /// member, PlusPercent. Putting another member first would change how each unlisted perk is
    /// written.
    /// </summary>
    public StaticAttributeValueDisplayFormat GetDisplayFormat(StaticAttributeType attributeType) =>
        Array.Find(Formats, mapping => mapping.AttributeType == attributeType).DisplayFormat;

    public Sprite? GetSprite(StaticAttributeType attributeType)
    {
        // Callers have to cope with null, which stands for a perk without a picture.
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
