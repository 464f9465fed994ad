using System.Text;

namespace Hairpin.Game;

/// <summary>What a track of the vault raises.</summary>
public enum VaultType
{
    None, OfflineEarningProfit, OfflineEarningTime, InvestorMoneyIncrease, InvestorGoldOfferPercentage, AdBoostMultiplier, AdBoostTime,
    StartCash, ReceiveKey, GearShiftSpeed, FuelReloadTime, StaminaCoolTime,
}

/// <summary>One level of a track. Its effect is a factor, or an amount.</summary>
public sealed record Vault(int Level, double Cost, float Value, double DoubleValue);

/// <summary>A track, and how far the player is.</summary>
public sealed class VaultSettings
{
    /// <summary>From level 1 on.</summary>
    public List<Vault> Vaults { get; } = [];

    public int CurrentLevel { get; set; } = 1;
    public bool IsUnlocked { get; set; }
    public string Header { get; set; } = "";
    public string Description { get; set; } = "";
    public string UpgradeInfo { get; set; } = "";

    public bool IsMaximized => CurrentLevel == Vaults.Count;

    internal Vault? Current => IsUnlocked ? Vaults.ElementAtOrDefault(CurrentLevel - 1) : null;
}

/// <summary>A track in the saved game.</summary>
[SavedRecord]
public sealed record SerializableVaultData(int CurrentLevel, bool IsUnlocked);

/// <summary>The vault: tracks that are unlocked one after another and stay for good. Nothing in play unlocks one.</summary>
public interface IVaultData
{
    List<VaultType> UnlockOrder { get; set; }
    IReadOnlyDictionary<VaultType, VaultSettings> GetVaults();
    void SaveData();
    void LoadData();

    /// <summary>-1 if there is no price.</summary>
    double GetNextUnlockCost();

    /// <summary>It takes no price, and saves nothing.</summary>
    void UnlockNextVault();

    bool IsNextVaultUnlockable();

    /// <summary>Of the order's beginning: one that is unlocked after a locked one doesn't count.</summary>
    int GetUnlockedVaultCount();

    float GetVaultValue(VaultType type);
    double GetVaultValueDouble(VaultType type);

    /// <summary>A track has gone up.</summary>
    bool IsAnyVaultDone();

    bool IsVaultUnlocked(VaultType type);
    VaultType GetVaultType(VaultSettings settings);
    Sprite? GetVaultIcon(VaultType type);

    /// <summary>-1 if there is no price.</summary>
    double GetUnlockCost(VaultType type);

    VaultType GetFirstVaultType();
}

/// <inheritdoc cref="IVaultData"/>
public sealed class VaultDataHolderSO : IVaultData, IExcelDataSO
{
    const string SaveKey = "_Vault";

    readonly OrderedDictionary<VaultType, VaultSettings> _vaults = [];

    public string SheetName => "VaultData";
    public List<VaultType> UnlockOrder { get; set; } = [];
    public List<double> UnlockCosts { get; init; } = [];
    public IReadOnlyDictionary<VaultType, Sprite> VaultIcons { get; init; } = new Dictionary<VaultType, Sprite>();

    VaultSettings? Next => _vaults.GetValueOrDefault(UnlockOrder.ElementAtOrDefault(GetUnlockedVaultCount()));

    public IReadOnlyDictionary<VaultType, VaultSettings> GetVaults() => _vaults;

    public void SaveData() => SaveSystem.Save(
        SaveKey,
        _vaults.ToDictionary(track => track.Key, track => new SerializableVaultData(track.Value.CurrentLevel, track.Value.IsUnlocked)));

    public void LoadData()
    {
        var saved = SaveSystem.Load<Dictionary<VaultType, SerializableVaultData>>(SaveKey) ?? [];
        foreach (var (type, track) in _vaults)
        {
            var state = saved.GetValueOrDefault(type) ?? new(1, false);
            (track.CurrentLevel, track.IsUnlocked) = (Math.Clamp(state.CurrentLevel, 1, Math.Max(1, track.Vaults.Count)), state.IsUnlocked);
        }
    }

    public double GetNextUnlockCost() => CostAt(GetUnlockedVaultCount());

    public void UnlockNextVault() => Next?.IsUnlocked = true;

    public bool IsNextVaultUnlockable() => Next is not null;

    public int GetUnlockedVaultCount() => UnlockOrder.TakeWhile(IsVaultUnlocked).Count();

    public float GetVaultValue(VaultType type) => _vaults.GetValueOrDefault(type)?.Current?.Value ?? 1;

    public double GetVaultValueDouble(VaultType type) => _vaults.GetValueOrDefault(type)?.Current?.DoubleValue ?? 0;

    public bool IsAnyVaultDone() => _vaults.Values.Any(track => track.CurrentLevel > 1);

    public bool IsVaultUnlocked(VaultType type) => _vaults.GetValueOrDefault(type) is { IsUnlocked: true };

    public VaultType GetVaultType(VaultSettings settings) => _vaults.FirstOrDefault(track => track.Value == settings).Key;

    public Sprite? GetVaultIcon(VaultType type) => VaultIcons.GetValueOrDefault(type);

    public double GetUnlockCost(VaultType type) => CostAt(UnlockOrder.IndexOf(type));

    public VaultType GetFirstVaultType() => UnlockOrder.FirstOrDefault();

    /// <summary>A level whose effect is a factor. One without an effect is left out.</summary>
    public void AddVaultEntry(VaultType type, int level, double cost, float value)
    {
        if (value > 0) TrackOf(type).Vaults.Add(new(level, cost, value, 0));
    }

    /// <summary>A level whose effect is an amount. One without an effect is left out.</summary>
    public void AddDoubleVaultEntry(VaultType type, int level, double cost, double value)
    {
        if (value > 0) TrackOf(type).Vaults.Add(new(level, cost, 0, value));
    }

    /// <summary>In the description, words between &lt; and &gt; are darker than the rest.</summary>
    public void SetValues(VaultType type, string header, string description, string upgradeInfo)
    {
        var track = TrackOf(type);
        (track.Header, track.UpgradeInfo) = (header, upgradeInfo);
        var text = new StringBuilder();
        foreach (var character in description)
        {
            if (character == '<') text.Append("<color=#353535>");
            else if (character == '>') text.Append("<color=#969696>");
            else text.Append(character);
        }
        track.Description = text.ToString();
    }

    double CostAt(int index) => index >= 0 && index < UnlockCosts.Count ? UnlockCosts[index] : -1;

    VaultSettings TrackOf(VaultType type)
    {
        if (!_vaults.TryGetValue(type, out var track)) _vaults[type] = track = new();
        return track;
    }
}
