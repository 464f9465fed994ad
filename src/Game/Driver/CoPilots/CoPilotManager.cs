namespace Hairpin.Game;

/// <summary>
/// Makes up the five who could come along, as strong as what the player wears allows, and remembers who was invited. They stay the same
/// until <see cref="CoPilotTimerManager"/> asks for others.
/// </summary>
public sealed class CoPilotManager : Component
{
    const string SaveKey = "CoPilotData", TriggerCountKey = "param_CopilotTriggerCount";
    const int LeastPower = 10, HighestLevel = 9;
    const float MostExperience = 100;

    static readonly string[] Names = ["Alex", "Jordan", "Taylor", "Morgan", "Casey"];

    [Inject] CoPilotSettings _settings = null!;
    [Inject] InventoryData _inventoryData = null!;

    List<CoPilotData> _coPilots = [];

    /// <summary>How often somebody was invited.</summary>
    public static int CopilotTriggerCount
    {
        get => Preferences.GetInt(TriggerCountKey);
        private set => Preferences.SetInt(TriggerCountKey, value);
    }

    /// <summary>Any of the things that are worn on a tab.</summary>
    public static Enum GetRandomBaseItemType(ItemType tab)
    {
        var kinds = Enum.GetValues(ItemKinds.On(tab));
        return (Enum)kinds.GetValue(Chance.Range(0, kinds.Length))!;
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.GetCoPilots, GetCoPilots);
        wires.On(ref InventoryEventManager.InviteCoPilot, InviteCoPilot);
        wires.On(ref InventoryEventManager.GetCoPilotEquipedItemsStaticAttributes, GetStaticAttributes);
        wires.On(ref InventoryEventManager.GetCoPilotEquipedItemsDynamicAttribute, GetDynamicAttribute);
        wires.On(ref InventoryEventManager.GetInvitedCoPilot, GetInvitedCoPilot);
        wires.On(ref InventoryEventManager.LoadCoPilots, LoadCoPilots);
        wires.On(ref InventoryEventManager.RefreshCoPilots, RefreshCoPilots);
        wires.On(ref InventoryEventManager.GetInvitedCoPilotEquipedItemsStaticAttributes, GetInvitedStaticAttributes);
        wires.On(ref InventoryEventManager.GetInvitedCoPilotEquipedItemsDynamicAttribute, GetInvitedDynamicAttribute);
    }

    List<CoPilotData> GetCoPilots() => _coPilots;

    CoPilotData? GetInvitedCoPilot() => _coPilots.FindLast(coPilot => coPilot.IsInvited);

    List<StaticAttribute> GetInvitedStaticAttributes() => GetStaticAttributes(GetInvitedCoPilot());

    float GetInvitedDynamicAttribute() => GetDynamicAttribute(GetInvitedCoPilot());

    static List<StaticAttribute> GetStaticAttributes(CoPilotData? coPilot) =>
        [.. ItemsOf(coPilot).SelectMany(item => item.Definition.StaticAttributes)];

    static float GetDynamicAttribute(CoPilotData? coPilot) =>
        ItemsOf(coPilot).Sum(item => ItemTierUtils.GetDynamicAttributeValue(item.Instance, item.Definition));

    static IEnumerable<(BaseInventoryInstanceItem Instance, BaseInventoryItem Definition)> ItemsOf(CoPilotData? coPilot) =>
        from item in coPilot?.Items ?? []
        where item is not null
        let definition = InventoryEventManager.GetBaseItem?.Invoke(item)
        where definition is not null
        select (item, definition);

    void LoadCoPilots()
    {
        _coPilots = InventorySaveSystem.LoadList<CoPilotData>(SaveKey);
        _coPilots.RemoveAll(coPilot => !Names.Contains(coPilot.Name));
        if (_coPilots.Count == 0) RefreshCoPilots();
    }

    void RefreshCoPilots()
    {
        InventoryLogger.Log($"Refreshing CoPilots");

        // Each name comes once: its animal is how the player tells them apart.
        _coPilots = [.. Names.OrderBy(_ => Chance.Range(0, int.MaxValue)).Select(Generate).OfType<CoPilotData>()];
        InventorySaveSystem.Save(SaveKey, _coPilots);
    }

    void InviteCoPilot(string id)
    {
        foreach (var coPilot in _coPilots.Where(coPilot => coPilot.ID == id)) coPilot.IsInvited = true;
        CopilotTriggerCount++;
        InventorySaveSystem.Save(SaveKey, _coPilots);
        SoundManager.PlaySound(SoundType.Success);
        InventoryEventManager.OnCoPilotInvited?.Invoke();
        InventoryEventManager.OnAttributesUpdated?.Invoke();
    }

    // Making them up.

    CoPilotData? Generate(string name)
    {
        if (_settings.GetRandomMultiplier() is not { } strength)
        {
            InventoryLogger.LogError($"Failed to retrieve a random multiplier for CoPilot.");
            return null;
        }
        var coPilot = new CoPilotData { Name = name, Items = GenerateItems(strength.Multiplier) };
        InventoryLogger.Log($"Generated CoPilot {name} with Multiplier {strength.Multiplier} Item Count {coPilot.Items.Count}");
        return coPilot;
    }

    /// <summary>Spends the player's power, times the strength, on tiers, the dearest first, and deals them out to the open tabs.</summary>
    List<BaseInventoryInstanceItem?> GenerateItems(float strength)
    {
        var power = Math.Max(LeastPower, InventoryEventManager.GetPlayersEquipedItemsPower?.Invoke() ?? 0);
        var left = (int)MathF.Round(power * strength);
        InventoryLogger.Log($"Generating items for target value: {left} using multiplier: {strength}");
        List<ItemTierType> picked = [];
        foreach (var tier in _settings.TierValues.OrderByDescending(tier => tier.TierValue))
        {
            for (; left >= tier.TierValue; left -= tier.TierValue) picked.Add(tier.TierType);
        }
        if (left > 0) InventoryLogger.LogWarning($"Target value not fully utilized. Remaining value: {left}");
        var shuffled = new Queue<ItemTierType>(picked.OrderBy(_ => Chance.Range(0, int.MaxValue)));
        return [.. Enum.GetValues<ItemType>().Select(tab => ItemFor(tab, shuffled))];
    }

    /// <summary>Whoever gets no tier any more wears something common.</summary>
    BaseInventoryInstanceItem? ItemFor(ItemType tab, Queue<ItemTierType> tiers)
    {
        if (InventoryEventManager.IsTabUnlocked?.Invoke(tab) == false) return null;
        return CreateItem(tab, tiers.TryDequeue(out var tier) ? tier : ItemTierType.COMMON);
    }

    BaseInventoryInstanceItem? CreateItem(ItemType tab, ItemTierType tier)
    {
        if (_inventoryData.Find(tab) is not { TabItems.Count: > 0 } data)
        {
            InventoryLogger.LogError($"No base items found for {tab}");
            return null;
        }
        List<Enum> candidates = [.. data.TabItems.Where(item => item.Value.Tier == tier).Select(item => item.Key)];
        if (candidates.Count == 0)
        {
            InventoryLogger.LogError($"No matching items found for {tab} with TierType {tier}");
            candidates = [.. data.TabItems.Keys];
        }
        var item = data.NewItem(Guid.NewGuid().ToString(), candidates[Chance.Range(0, candidates.Count)], isBlueprint: false, notify: false);
        item.Upgrade(Chance.Range(0, HighestLevel), Chance.Range(0, MostExperience), isMaximized: false);
        return item;
    }
}
