namespace Hairpin.Game;

/// <summary>
/// One of the three things that money buys for the current car: its level, the price of the next, and the purchase with all that it
/// earns. An <see cref="UpgradeButton"/> only shows it.
/// </summary>
public sealed class StatUpgrade(CarUpgradeCondition_A condition, GenericParameter<int> level)
{
    const int LevelsPerClipOffer = 5;
    const int DeveloperLevel = 35;

    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject] ILevelSettingsProvider _stats = null!;
    [Inject] ILevelUpgradeSettingsProvider _upgradeSettings = null!;
    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject] IFunnelEconomyContext _economy = null!;
    [Inject] ILevelMoneySettingsProvider _money = null!;
    [Inject("threeButtonUpgradeName")] GenericParameter<string> _trackedName = null!;
    [Inject("threeButtonUpgradeNewLevel")] GenericParameter<int> _trackedLevel = null!;

    IReadOnlyList<UpgradeRewardSettings>? _milestoneRewards;

    /// <summary>A level was gained and everything is paid and saved: time for the show.</summary>
    public Action<UpgradeRewards>? Upgraded;

    public CarUpgradeCondition_A Condition => condition;
    public int Level => level.Value;

    /// <summary>So many levels make a milestone.</summary>
    public int MilestoneStep => Row.RequiredUpgradeForWrench;

    /// <summary>Levels go on for ever, milestones don't.</summary>
    public bool HasMilestonesLeft => Level < Row.MaxUpgradeAmount;

    public bool IsMaximized => Level >= Row.VariantMaxUpgradeAmount;

    public bool CanBuy => !IsMaximized && _economy.SoftCurrency >= ComputeUpgradeCost();

    /// <summary>The step onto every fifth level can be had for a clip by a player who can't pay for it.</summary>
    public bool IsOfferedForClip => (Level + 1) % LevelsPerClipOffer == 0 && !IsMaximized && !CanBuy;

    /// <summary>The kind of cargo penalty that falls on this stat.</summary>
    public RoadQuestTradeoffType Tradeoff => condition switch
    {
        CarUpgradeCondition_A.STAMINA => RoadQuestTradeoffType.Stamina,
        CarUpgradeCondition_A.POWER => RoadQuestTradeoffType.Power,
        _ => RoadQuestTradeoffType.Income,
    };

    /// <summary>This stat's cycle in key-tuning variant B; null in the other variants.</summary>
    public UpgradeCycle? Cycle => KeyTuningState.ActiveVariant == KeyTuningVariant.B
        ? new(_gameSettings.GetCycleMaxLevel(), _gameSettings.GetMaxKeysPerButtonB())
        : null;

    LevelUpgradeData Row => _upgradeSettings.GetLevelUpgradeSettings(_levels.GetRealLevelID())
        ?? throw new ReadableException($"The sheet LevelUpgradeData has no row for level {_levels.GetRealLevelID()}. Add one.");

    /// <summary>What the next level costs.</summary>
    public double ComputeUpgradeCost()
    {
        var (baseCost, multiplier) = _stats.GetCurrencyValues(condition);
        var price = baseCost * Math.Pow(multiplier, Level - 1);
        return double.IsFinite(price) ? price : double.MaxValue;
    }

    /// <summary>The same for each level that the next one counts for; infinite if there is none.</summary>
    public double ComputePriceOfGain()
    {
        var isMilestone = (Level + 1) % LevelSettingsProvider.LevelsPerMilestone == 0;
        return IsMaximized ? double.PositiveInfinity : ComputeUpgradeCost() / (1 + (isMilestone ? _stats.GetMilestoneMultiplier() : 0));
    }

    public bool TryBuy()
    {
        if (!CanBuy) return false;

        var price = ComputeUpgradeCost();
        var before = _economy.SoftCurrency;
        try
        {
            EventManager.RemoveSoftCurrency?.Invoke(price);
        }
        catch
        {
            // A listener of the money's signal has thrown, and the level isn't granted: the money goes back.
            EventManager.AddSoftCurrency?.Invoke(before - _economy.SoftCurrency);
            throw;
        }
        Grant();
        return true;
    }

    /// <summary>One level for nothing.</summary>
    public void Grant()
    {
        if (IsMaximized) return;

        level.Value++;
        SaveSystem.SaveLevelParameterAssets(_levels.GetCurrentLevelID(), _levels.GetUniqueSaveKey(_levels.GetCurrentLevelData()) ?? "");
        var rewards = PayRewards();

        // The show comes before the new total is announced, so that the indicator waits for a multiplier that flies to it.
        Upgraded?.Invoke(rewards);
        Publish();
        EventManager.ForceRecalculateBoosts?.Invoke();
        EventManager.OnUpgraded?.Invoke();
        EventManager.OnUpgradedWithType?.Invoke(condition);

        _trackedName.Value = condition.ToString().ToLowerInvariant();
        _trackedLevel.Value = Level;
        VelloranAPI.TrackEvent("button3Upg");
    }

    /// <summary>Developer: enough levels for all milestones, for nothing.</summary>
    internal void MaxThisUpgrade()
    {
        while (Level < DeveloperLevel && !IsMaximized) Grant();
    }

    /// <summary>Tells others what the next level costs, and this stat's share of the generator boost.</summary>
    internal void Publish()
    {
        _money.UpdateButtonCost((int)condition, ComputeUpgradeCost(), IsMaximized);
        if (_gameSettings.GetTestMode() && !IsMaximized)
            EventManager.PublishTestUpgradeCost?.Invoke(TestUpgradeTypes.Stamina + (int)condition, ComputeUpgradeCost());
        var multiplier = Cycle?.MultiplierAt(Level) ?? 1;
        if (condition == CarUpgradeCondition_A.STAMINA) EventManager.StaminaUpgradeIncomeMultiplier = multiplier;
        else if (condition == CarUpgradeCondition_A.POWER) EventManager.TopSpeedUpgradeIncomeMultiplier = multiplier;
        else EventManager.IncomeUpgradeIncomeMultiplier = multiplier;
    }

    UpgradeRewards PayRewards()
    {
        _milestoneRewards ??= [new(RewardType.Wrench), new(RewardType.TuningKey), new(RewardType.PitStopCurrency)];
        var isMilestone = Level <= Row.MaxUpgradeAmount && Level % MilestoneStep == 0;
        var cycle = Cycle;

        // In variant B the keys have milestones of their own.
        var paid = _milestoneRewards
            .Where(reward => reward.RewardAnimatorType == RewardType.TuningKey && cycle is not null ? cycle.Value.GivesKeyAt(Level) : isMilestone)
            .Where(reward => reward.IsAvailable())
            .ToList();
        foreach (var reward in paid) reward.Pay();
        return new([.. paid.Select(reward => reward.RewardAnimatorType)], cycle?.MultiplierAt(Level) > cycle?.MultiplierAt(Level - 1));
    }
}
