namespace Hairpin.Content;

/// <summary>
/// The parameters that many folders share: name, starting value and how it is saved. Names are keys of saved games. A feature declares
/// its own in its own folder, marked <see cref="ParametersAttribute"/>, with the same verbs. A saved number that isn't finite or lies
/// outside its limits counts as unreadable; one that declares none is at least 0.
/// </summary>
public static class ParameterTable
{
    static readonly string[] UpgradeLevels = ["StaminaUpgradeLevel", "PowerUpgradeLevel", "IncomeUpgradeLevel"];

    static readonly Limits ALevel = Limits.Between(1, LevelDatabaseSO.CarsOnTheRoad);

    /// <summary>Metres. A car can stand a little behind the start.</summary>
    static readonly Limits OnARoad = Limits.Between(-100, 100_000);

    /// <summary>Every parameter of the game.</summary>
    public static ParameterAsset[] Create() =>
        [.. Marked.With<ParametersAttribute, Func<IEnumerable<ParameterAsset>>>().SelectMany(each => each.Method())];

    [Parameters]
    static IEnumerable<ParameterAsset> Shared() =>
    [
        // The upgrades of one car.
        .. All(1, Saved.PerLevel, Limits.Between(1, 1000), UpgradeLevels),

        // Currencies. The last four can be overdrawn: whoever takes from them checks the balance.
        .. All(0d, Saved.Common, "SoftCurrency", "WeekendSoftCurrency", "KeyCurrency"),
        .. All(0d, Saved.Common, Limits.Signed, "HardCurrency", "UpgradeCurrency", "MerchantCurrency", "RaceEventCurrency"),
        P("KeyMultiplierAmount", 0, Saved.Common, Limits.NotNegative, _ => KeysOfSavedUpgrades()),
        P("WeekendKeyMultiplierAmount", 0, Saved.Common),

        // Progress. Levels and garages count from 1, mountains from 0. The mountain goes on counting after the last one.
        P("CurrentLevelID", 1, Saved.Common, ALevel, other => other("LastSelectedActiveCarID")),
        P("ReachedMaxLevelID", 1, Saved.Common, ALevel,
            other => Math.Max(other("CurrentLevelID"), Math.Min(FirstCarOf(other("mountainCount") - 1), LevelDatabaseSO.CarsOnTheRoad))),
        P("LastSelectedActiveCarID", 1, Saved.Common, ALevel, other => other("CurrentLevelID")),
        P("LastDrivenCarID", 1, Saved.Common, ALevel, other => other("CurrentLevelID")),
        P("CurrentMountain", 0, Saved.Common, Limits.NotNegative,
            other => Math.Max(other("mountainCount") - 1, Math.Floor((other("CurrentLevelID") - 1) / LevelDatabaseSO.CarsPerMountain))),
        .. All(1, Saved.Common, Limits.AtLeast(1),
            "carID", "CurrentEventCarId", "ReachedMaxEventLevelID", "CustomerGarageLevelID", "garageID"),
        .. All(0, Saved.Common, "MilestoneId", "RoadQuestCount"),
        P("CurrentDistance", 0f, Saved.Common, OnARoad, other => other("MaxDistance")),
        P("MaxDistance", 0f, Saved.Common, OnARoad, other => other("CurrentDistance")),
        .. All(0f, Saved.Common, OnARoad, "WeekendCurrentDistance", "WeekendMaxDistance", "RaceCurrentDistance", "RaceMaxDistance"),
        P("RaceEventDistanceTravelled", 0d, Saved.Common),
        P("CurrentRoadQuest", new RoadQuestData(), Saved.Common), P("CurrentRoadQuestWeekend", new RoadQuestData(), Saved.Common),

        // Settings.
        .. All(100f, Saved.Common, Limits.Between(0, 100), "SoundFX", "Music"),
        P("Vibration", true, Saved.Common),
        P("Mph", false, Saved.Common), P("AutoBot", false, Saved.Common),

        // The drive as it happens. Saving any of these could start the game with its input blocked.
        .. All(0f, Saved.Never, "Speed", "Rpm", "RpmNormalization", "StaminaValue", "Fuel", "EaseDpn", "WinSpinMultiplier"),
        .. All(0, Saved.Never, "Gear", "DriftComboCount", "OvertakeComboCount"),
        .. All(false, Saved.Never, "CarThrottleInput", "InputBlock", "ReleaseInputRequest", "IsAWD", "IsReverse", "Shifting", "DownShift",
            "AutoDrive", "AutoSteerState", "FreezeStamina", "InstantStamina", "OvertakeCombo"),
        P("EnginePitch", 0.6f), new("EngineType", new EngineTypeParameter(VehicleSoundEngineType.i4_German_1)),

        // Where the game is.
        .. All(false, Saved.Never, "ParameterAssetsLoaded", "RaceActive", "LevelRewardActive", "RaceDriverRewardsActive"),
        new("SceneType", new SceneTypeParameter()), new("ScreenType", new ScreenTypeParameter()),
        new("ChestReturnScreen", new ScreenTypeParameter(ScreenType.Idle)),
        new("LevelMode", new LevelModeParameter()), new("RaceMode", new RaceModeTypeParameter()),
        new("CustomizationChestOpenType", new CustomizationChestOpenTypeParameter()),

        // Lifetime counters that analytics events carry.
        .. All(1, Saved.Common, "carUnlockCount", "mountainId", "mountainCount"),
        .. All(0, Saved.Common, "sessionCountKey", "tuningUpgradeCount", "totalRaceCount", "carChestCount", "drChCount", "TotalKeyCount",
            "totalInterstitialCount", "totalRewardedCount"),
        .. All(0d, Saved.Common, "cumulativeAdRevenue", "cumulativeIapRevenue"),
        P("totalPlaytime", 0f, Saved.Common),

        // What a sender fills in just before its analytics event.
        .. All(0, Saved.Never, "bsBarLvl", "bsCardNewLvl", "bsUnlCardCount", "distance", "drItemNewLvl", "eventQuestId", "questId",
            "questroadId", "raceId", "sDayId", "sDayLoopId", "sDayScore", "threeButtonUpgradeNewLevel", "tuningUpgradeId", "tutorialId",
            "sessionInterstitialCount", "sessionRewardedCount"),
        .. All(0f, Saved.Never, "drExtraProfit", "iapPrice", "sessionPlaytime", "transactionSpent"),
        .. All("", Saved.Never, "abGroupName", "adName", "adNetwork", "adPlace", "bsCardName", "chDropPlace", "chestTier", "chestType",
            "chRw", "currentVersionNumber", "deviceId", "drItemName", "eventName", "iapCurrency", "iapProductCategory", "iapProductName",
            "questroadName", "raceDifficulty", "threeButtonUpgradeName", "transactionCurrency", "transactionProductName",
            "transactionScreen", "tutorialName", "tutorialStatus"),
        P("gamePlace", "idle"), P("totalProfitBoost", 1f), P("adRevenue", 0d),
    ];

    /// <summary>Keys and upgrades both start anew with each mountain, so the saved upgrades have earned all keys that there are.</summary>
    static int KeysOfSavedUpgrades()
    {
        var keys = 0;
        foreach (var level in GameSheets.Data.LevelData)
        {
            var car = $"{level.LevelID}{level.CarType}_{level.CarVariantType}";
            var row = GameSheets.Data.LevelUpgradeData.FirstOrDefault(row => row.LevelID == level.LevelID);
            var limits = row is null ? null : new LevelUpgradeData(row.LevelID, row.RequiredUpgradeForWrench, row.MaxUpgradeAmount);
            keys += UpgradeLevels.Sum(name => LevelUpgradeSettingsSO.GetEarnedWrenches(Preferences.GetInt(name + car), limits));
        }
        return keys;
    }

    static double FirstCarOf(double mountain) => mountain * LevelDatabaseSO.CarsPerMountain + 1;

    public static IEnumerable<ParameterAsset> All<T>(T start, Saved saved, params string[] names) =>
        All(start, saved, Limits.NotNegative, names);

    public static IEnumerable<ParameterAsset> All<T>(T start, Saved saved, Limits limits, params string[] names) =>
        names.Select(name => P(name, start, saved, limits));

    public static ParameterAsset P<T>(string name, T start, Saved saved = Saved.Never) => P(name, start, saved, Limits.NotNegative);

    /// <summary>
    /// One parameter, of the kind that fits its starting value. <paramref name="derive"/> tells a lost number from other common ones:
    /// see <see cref="ParameterAsset.Derive"/>.
    /// </summary>
    public static ParameterAsset P<T>(string name, T start, Saved saved, Limits limits, Func<Func<string, double>, double>? derive = null)
    {
        // A car that has nothing saved starts from the table, not from what the car before it had.
        var reset = saved == Saved.PerLevel;
        return new(name, start switch
        {
            bool value => new BoolParameter(value) { ResetValueOnBind = reset },
            int value => new IntParameter(value) { ResetValueOnBind = reset, Limits = limits },
            float value => new FloatParameter(value) { ResetValueOnBind = reset, Limits = limits },
            double value => new DoubleParameter(value) { ResetValueOnBind = reset, Limits = limits },
            string value => new StringParameter(value) { ResetValueOnBind = reset },
            List<int> value => new IntListParameter(value) { ResetValueOnBind = reset },
            List<string> value => new StringListParameter(value) { ResetValueOnBind = reset },
            RoadQuestData value => new RoadQuestParameter(value) { ResetValueOnBind = reset },
            _ => throw new ArgumentException($"There is no kind of parameter for a {typeof(T).Name}."),
        }, saved)
        { Derive = derive };
    }
}
