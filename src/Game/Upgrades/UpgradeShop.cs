/*
 * Holds one StatUpgrade per stat, each tied to its own level parameter, and passes global events
 * on to them as publishing, buying or maximizing. Created builds the list, so indexing the shop
 * before that throws.
 */
using static Hairpin.Game.CarUpgradeCondition_A;

namespace Hairpin.Game;

/// <summary>Stamina, power and income of the current car, kept in step with its saved values and the key-tuning variant.</summary>
public sealed class UpgradeShop : Component
{
    [Inject("StaminaUpgradeLevel")] GenericParameter<int> _stamina = null!;
    [Inject("PowerUpgradeLevel")] GenericParameter<int> _power = null!;
    [Inject("IncomeUpgradeLevel")] GenericParameter<int> _income = null!;
    [Inject] TuningShop _parts = null!;
    [Inject("ParameterAssetsLoaded")] GenericParameter<bool> _loaded = null!;

    public IReadOnlyList<StatUpgrade> All { get; private set; } = [];

    /// <summary>
    /// Uses the enum value as list index, which holds only while the values run from 0 without
    /// gaps.
    /// </summary>
    public StatUpgrade this[CarUpgradeCondition_A stat] => All[(int)stat];

    /// <summary>The part that gives power for less money than its next level does. None where the level is the better buy.</summary>
    public TuningItem? FindPartForPower() => _parts.FindCheaper(POWER, this[POWER].ComputePriceOfGain());

    protected override void Created()
    {
        EventManager.UnlimitedUpgradeA = true;
        All = [.. Enum.GetValues<CarUpgradeCondition_A>().Select(stat => new StatUpgrade(stat, GetUpgradeLevelParameter(stat)))];
        // The upgrades are made with new, so the container has to fill in their dependencies
        // separately.
        foreach (var upgrade in All) Container.Current.Inject(upgrade);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref KeyTuningState.OnActiveStateChanged, Publish);
        wires.On(ref EventManager.MaxAllStatUpgrades, MaxAll);
        wires.On(ref EventManager.InitializeTestMode, Publish);
        wires.On(ref _loaded.OnValueUpdated, Publish);
        wires.On(ref EventManager.ApplyTestUpgrade, ApplyTestUpgrade);
    }

    /// <summary>
    /// Any stat other than STAMINA and POWER falls to income, so a new one would share its level
    /// unless given an arm.
    /// </summary>
    GenericParameter<int> GetUpgradeLevelParameter(CarUpgradeCondition_A stat) => stat switch
    {
        STAMINA => _stamina,
        POWER => _power,
        _ => _income,
    };

    void Publish()
    {
        foreach (var upgrade in All) upgrade.Publish();
    }

    void ApplyTestUpgrade(TestUpgradeTypes type)
    {
        // The distance from Stamina is the index: two places after it gives All[2], and a value
        // outside the list gives null and is ignored.
        if (All.ElementAtOrDefault(type - TestUpgradeTypes.Stamina) is not { } upgrade) return;
        if (upgrade.IsMaximized) Log.Error($"Max Level Reached {type}");
        else upgrade.TryBuy();
    }

    void MaxAll()
    {
        foreach (var upgrade in All) upgrade.MaxThisUpgrade();
    }
}
