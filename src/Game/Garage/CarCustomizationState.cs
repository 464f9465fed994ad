namespace Hairpin.Game;

/// <summary>One item in a saved list.</summary>
[SavedRecord]
public sealed record SerializableCustomizationItem(int ID, string CustomizationType);

/// <summary>What the car of one level owns, wears and is trying on. Two levels that share a body have one each.</summary>
public sealed class CarCustomizationState(CarCustomizationSO catalogue, CarVariantType variant, string saveKey)
{
    readonly HashSet<CustomizationItemBase> _unlocked = [];
    readonly HashSet<CustomizationItemBase> _new = [];
    readonly Dictionary<CustomizationType, CustomizationItemBase> _equipped = [];
    readonly Dictionary<CustomizationType, CustomizationItemBase> _previewed = [];

    /// <summary>What was saved under each key and doesn't fit this body. Another order of cars may bring back the body that it fits.</summary>
    readonly Dictionary<string, List<SerializableCustomizationItem>> _unfitting = [];

    public CarCustomizationSO Catalogue => catalogue;

    string EquippedKey => saveKey + "_CustomizationEquipped";
    string UnlockedKey => saveKey + "_CustomizationUnlocked";
    string NotificationKey => saveKey + "_CustomizationNotification";

    public bool IsDefaultItem(CustomizationItemBase item) => GetDefaultItem(item.CustomizationType) == item;
    public bool IsUnlocked(CustomizationItemBase item) => item.IsNothing || _unlocked.Contains(item) || IsDefaultItem(item);
    public bool IsPreviewed(CustomizationItemBase item) => GetPreviewItem(item.CustomizationType) == item;

    /// <summary>The car's own, even while something else is tried on in its place.</summary>
    public bool IsEquipped(CustomizationItemBase item) => GetWornItem(item.CustomizationType) == item;

    /// <summary>The car got it, and nobody has looked at it yet.</summary>
    public bool NotificationEnabled(CustomizationItemBase item) => _new.Contains(item);

    /// <summary>Whether anything has been put into a slot since the car came.</summary>
    public bool HasEquipped(CustomizationType type) => _equipped.ContainsKey(type);

    public CustomizationItemBase? GetDefaultItem(CustomizationType type) => catalogue.GetCustomization(type)?.GetDefaultItem(variant);

    /// <summary>What is being tried on in a slot, if anything is.</summary>
    public CustomizationItemBase? GetPreviewItem(CustomizationType type) => _previewed.GetValueOrDefault(type);

    /// <summary>The car's own item in a slot: the one equipped, else the one it came with.</summary>
    public CustomizationItemBase? GetWornItem(CustomizationType type) => _equipped.GetValueOrDefault(type) ?? GetDefaultItem(type);

    /// <summary>What the car shows in a slot: the item being tried on, else the one equipped, else the one it came with.</summary>
    public CustomizationItemBase? GetEquippedItem(CustomizationType type) => GetPreviewItem(type) ?? GetWornItem(type);

    public IEnumerable<CustomizationItemBase> GetAllEquippedItems() =>
        catalogue.Customizations.Select(slot => GetEquippedItem(slot.CustomizationType)!);

    public List<CustomizationItemBase> GetUnlockedItemsByType(CustomizationType type) =>
        [.. catalogue.GetItemsByType(type).Where(IsUnlocked)];

    /// <summary>What a chest may still bring of a slot and a tier.</summary>
    public List<CustomizationItemBase> GetLockedItemsByTier(CustomizationType type, CustomizationTierType tier) =>
        [.. (catalogue.GetCustomization(type)?.GetItemsByTier(tier, variant) ?? []).Where(item => !IsUnlocked(item))];

    /// <summary>Draws one of a slot's items of a tier that the car doesn't own yet; none if it has them all.</summary>
    public CustomizationItemBase? GetRandomLockedItemByTier(CustomizationType type, CustomizationTierType tier) =>
        GetLockedItemsByTier(type, tier) is { Count: > 0 } choice ? choice.GetRandom() : null;

    /// <summary>What the car owns in a slot beyond what it came with and what washing has uncovered, the best first.</summary>
    public List<CustomizationItemBase> GetWonItems(CustomizationType type) =>
    [
        .. _unlocked.Where(item => item.CustomizationType == type && !IsDefaultItem(item) && !IsJustClean(item))
            .OrderByDescending(item => item.CustomizationTierType).ThenBy(item => item.ID),
    ];

    bool IsJustClean(CustomizationItemBase item) =>
        item.ID == CustomizationBaseSO.Clean && catalogue.GetCustomization(item.CustomizationType)!.ShowsNeglect;

    public void UnlockItem(CustomizationItemBase item) => _unlocked.Add(item);
    public void UnlockItems(IEnumerable<CustomizationItemBase> items) => _unlocked.UnionWith(items);

    public void UnlockItem(CustomizationType type, int id)
    {
        if (catalogue.GetItem(type, id) is { } item) UnlockItem(item);
        else Log.Warning($"Item with ID {id} not found for customization type {type}");
    }

    /// <summary>Puts an item into its slot, in place of whatever was there.</summary>
    public void Equip(CustomizationItemBase item)
    {
        _previewed.Remove(item.CustomizationType);
        _equipped[item.CustomizationType] = item;
    }

    public void Preview(CustomizationItemBase item) => _previewed[item.CustomizationType] = item;

    /// <summary>Ends all previews, and tells whether there were any.</summary>
    public bool ResetPreviewStatuses()
    {
        var hadAny = _previewed.Count > 0;
        _previewed.Clear();
        return hadAny;
    }

    public void SetNotification(CustomizationItemBase item, bool status)
    {
        if (status && item.CustomizationTierType != CustomizationTierType.None) _new.Add(item);
        else _new.Remove(item);
    }

    public void Save()
    {
        Write(EquippedKey, _equipped.Values);
        Write(UnlockedKey, _unlocked);
        Write(NotificationKey, _new);
    }

    public void Load()
    {
        _unlocked.Clear();
        _new.Clear();
        _equipped.Clear();
        _previewed.Clear();
        _unlocked.UnionWith(Read(UnlockedKey));
        foreach (var item in Read(EquippedKey)) _equipped.TryAdd(item.CustomizationType, item);
        foreach (var item in Read(NotificationKey)) SetNotification(item, true);
    }

    /// <summary>Removes the car's lists from the saved game.</summary>
    public void Delete()
    {
        SaveSystem.Delete(EquippedKey);
        SaveSystem.Delete(UnlockedKey);
        SaveSystem.Delete(NotificationKey);
    }

    void Write(string key, IEnumerable<CustomizationItemBase> items)
    {
        var records = items.Select(item => new SerializableCustomizationItem(item.ID, item.CustomizationType.ToString()));
        SaveSystem.Save(key, records.Concat(_unfitting.GetValueOrDefault(key) ?? []).ToList());
    }

    List<CustomizationItemBase> Read(string key)
    {
        var records = SaveSystem.LoadList<SerializableCustomizationItem>(key).ToLookup(record => ItemOf(record) is not null);
        _unfitting[key] = [.. records[false]];
        return [.. records[true].Select(record => ItemOf(record)!)];
    }

    CustomizationItemBase? ItemOf(SerializableCustomizationItem record) =>
        Enum.TryParse(record.CustomizationType, out CustomizationType type) ? catalogue.GetItem(type, record.ID) : null;
}
