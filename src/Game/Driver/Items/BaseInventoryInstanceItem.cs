namespace Hairpin.Game;

/// <summary>Something that the driver owns. Its class says to which tab it belongs, also in the saved game.</summary>
[SavedRecord]
public abstract class BaseInventoryInstanceItem(
    string uniqueID, int level, Enum baseItemType, bool isBlueprint, float currentExp, bool isMaximized, bool notify)
{
    /// <summary>Two items with one id are one item.</summary>
    public string UniqueID { get; } = uniqueID;

    public int Level { get; private set; } = level;

    /// <summary>Its kind, by which its definition is found.</summary>
    public Enum BaseItemType { get; } = baseItemType;

    /// <summary>It has yet to be forged.</summary>
    public bool IsBlueprint { get; private set; } = isBlueprint;

    /// <summary>All experience since its first level.</summary>
    public float CurrentExp { get; private set; } = currentExp;

    public bool IsMaximized { get; private set; } = isMaximized;

    /// <summary>The player hasn't looked at it yet.</summary>
    public bool Notify { get; private set; } = notify;

    public void Upgrade(int levelToAdd, float currentXP, bool isMaximized)
    {
        IsMaximized = isMaximized;
        Level += levelToAdd;
        CurrentExp += currentXP;
    }

    /// <summary>The forge has made it. What the blueprint had learnt gives way to <paramref name="startXP"/>.</summary>
    public void ConvertToNormalItem(float startXP)
    {
        IsBlueprint = false;
        CurrentExp = startXP;
    }

    public void UpdatePropertiesFrom(BaseInventoryInstanceItem source) =>
        (Level, CurrentExp, IsBlueprint) = (source.Level, source.CurrentExp, source.IsBlueprint);

    public void DisableNotification() => Notify = false;
}

[SavedRecord]
public sealed class Tab1InventoryInstanceItem(
    string uniqueID, int level, HatItemType baseItemType, bool isBlueprint = false, float currentExp = 0, bool isMaximized = false, bool notify = false)
    : BaseInventoryInstanceItem(uniqueID, level, baseItemType, isBlueprint, currentExp, isMaximized, notify);

[SavedRecord]
public sealed class Tab2InventoryInstanceItem(
    string uniqueID, int level, OutfitItemType baseItemType, bool isBlueprint = false, float currentExp = 0, bool isMaximized = false, bool notify = false)
    : BaseInventoryInstanceItem(uniqueID, level, baseItemType, isBlueprint, currentExp, isMaximized, notify);

[SavedRecord]
public sealed class Tab3InventoryInstanceItem(
    string uniqueID, int level, AccessoriesItemType baseItemType, bool isBlueprint = false, float currentExp = 0, bool isMaximized = false, bool notify = false)
    : BaseInventoryInstanceItem(uniqueID, level, baseItemType, isBlueprint, currentExp, isMaximized, notify);

[SavedRecord]
public sealed class Tab4InventoryInstanceItem(
    string uniqueID, int level, GlovesItemType baseItemType, bool isBlueprint = false, float currentExp = 0, bool isMaximized = false, bool notify = false)
    : BaseInventoryInstanceItem(uniqueID, level, baseItemType, isBlueprint, currentExp, isMaximized, notify);

[SavedRecord]
public sealed class Tab5InventoryInstanceItem(
    string uniqueID, int level, ShoesItemType baseItemType, bool isBlueprint = false, float currentExp = 0, bool isMaximized = false, bool notify = false)
    : BaseInventoryInstanceItem(uniqueID, level, baseItemType, isBlueprint, currentExp, isMaximized, notify);

[SavedRecord]
public sealed class Tab6InventoryInstanceItem(
    string uniqueID, int level, CharmsItemType baseItemType, bool isBlueprint = false, float currentExp = 0, bool isMaximized = false, bool notify = false)
    : BaseInventoryInstanceItem(uniqueID, level, baseItemType, isBlueprint, currentExp, isMaximized, notify);

/// <summary>What is worn on a tab, in the saved game.</summary>
[SavedRecord]
public sealed record EquippedItemData(ItemType TabType, string UniqueID);
