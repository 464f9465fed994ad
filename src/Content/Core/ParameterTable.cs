namespace Hairpin.Content;

/// <summary>
/// The parameters that many folders share: name, starting value and how it is saved. Names are keys of saved games. A feature declares
/// its own in its own folder, marked <see cref="ParametersAttribute"/>, with the same three verbs.
/// </summary>
public static class ParameterTable
{
    /// <summary>Every parameter of the game.</summary>
    public static ParameterAsset[] Create() =>
        [.. Marked.With<ParametersAttribute, Func<IEnumerable<ParameterAsset>>>().SelectMany(each => each.Method())];

    [Parameters]
    static IEnumerable<ParameterAsset> Shared() =>
    [
        // The upgrades of one car.
        P("StaminaUpgradeLevel", 1, Saved.PerLevel), P("PowerUpgradeLevel", 1, Saved.PerLevel), P("IncomeUpgradeLevel", 1, Saved.PerLevel),

        // Currencies.
        .. All(0d, Saved.Common, "SoftCurrency", "WeekendSoftCurrency", "HardCurrency", "UpgradeCurrency", "KeyCurrency",
            "MerchantCurrency", "RaceEventCurrency"),
        .. All(0, Saved.Common, "KeyMultiplierAmount", "WeekendKeyMultiplierAmount"),

        // Progress. Levels and garages count from 1, mountains from 0.
        .. All(1, Saved.Common, "CurrentLevelID", "ReachedMaxLevelID", "LastSelectedActiveCarID", "LastDrivenCarID", "carID",
            "CurrentEventCarId", "ReachedMaxEventLevelID", "CustomerGarageLevelID", "garageID"),
        .. All(0, Saved.Common, "CurrentMountain", "MilestoneId", "RoadQuestCount"),
        .. All(0f, Saved.Common, "CurrentDistance", "MaxDistance", "WeekendCurrentDistance", "WeekendMaxDistance",
            "RaceCurrentDistance", "RaceMaxDistance"),
        P("RaceEventDistanceTravelled", 0d, Saved.Common),
        P("CurrentRoadQuest", new RoadQuestData(), Saved.Common), P("CurrentRoadQuestWeekend", new RoadQuestData(), Saved.Common),

        // Settings.
        P("SoundFX", 100f, Saved.Common), P("Music", 100f, Saved.Common), P("Vibration", true, Saved.Common),
        P("Mph", false, Saved.Common), P("AutoBot", false, Saved.Common),

        // The drive as it happens. Saving any of these could start the game with its input blocked.
        .. All(0f, Saved.Never, "Speed", "Rpm", "RpmNormalization", "StaminaValue", "Fuel", "EaseDpn", "WinSpinMultiplier"),
        .. All(0, Saved.Never, "Gear", "DriftComboCount", "OvertakeComboCount"),
        .. All(false, Saved.Never, "CarThrottleInput", "InputBlock", "ReleaseInputRequest", "IsAWD", "IsReverse", "Shifting", "DownShift",
            "AutoDrive", "AutoSteerState", "FreezeStamina", "InstantStamina", "OvertakeCombo"),
        P("EnginePitch", 0.6f), Choice("EngineType", VehicleSoundEngineType.i4_German_1),

        // Where the game is.
        .. All(false, Saved.Never, "ParameterAssetsLoaded", "RaceActive", "LevelRewardActive", "RaceDriverRewardsActive"),
        Choice("SceneType", SceneType.PreInit), Choice("ScreenType", ScreenType.None), Choice("ChestReturnScreen", ScreenType.Idle),
        Choice("LevelMode", LevelMode.MainFunnel), Choice("RaceMode", RaceMode.None),
        Choice("CustomizationChestOpenType", CustomizationChestOpenType.Default),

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

    public static IEnumerable<ParameterAsset> All<T>(T start, Saved saved, params string[] names) => names.Select(name => P(name, start, saved));

    public static ParameterAsset Choice<T>(string name, T start) where T : struct, Enum => new(name, new EnumParameter<T>(start));

    /// <summary>One parameter, of the kind that fits its starting value.</summary>
    public static ParameterAsset P<T>(string name, T start, Saved saved = Saved.Never)
    {
        // A car that has nothing saved starts from the table, not from what the car before it had.
        var reset = saved == Saved.PerLevel;
        return new(name, start switch
        {
            bool value => new BoolParameter(value) { ResetValueOnBind = reset },
            int value => new IntParameter(value) { ResetValueOnBind = reset },
            float value => new FloatParameter(value) { ResetValueOnBind = reset },
            double value => new DoubleParameter(value) { ResetValueOnBind = reset },
            string value => new StringParameter(value) { ResetValueOnBind = reset },
            _ => (IParameter)new JsonParameter<T>(start) { ResetValueOnBind = reset },
        }, saved);
    }
}
