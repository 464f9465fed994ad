/*
 * Answers questions about game-wide tuning values and experiment variants, mostly by passing them
 * on. Tuning values come from one replaceable GameSettings record, variants from the injected
 * experiment objects, and key tuning from the static KeyTuningState. Amounts that have a twin for
 * variant B go through ForVariant on their way out. The getters keep no copies, so a new record or
 * another key tuning variant shows in the next call.
 */
namespace Hairpin.Game;

/// <inheritdoc cref="IGameSettingsProvider"/>
public sealed class GameSettingsSO(GameSettings values) : IGameSettingsProvider
{
    const float IncomeBoostMinutes = 0.5f;

    /// <summary>
    /// The variant properties and GetTuningCost need these fields injected first; the getters that
    /// read Values work from construction on.
    /// </summary>
    [Inject] ICarModificationProvider _carModifications = null!;
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject] CarOrderAb _carOrder = null!;
    [Inject] ChestIntIntervalAb _chestInterval = null!;
    [Inject] RaceVariantAB _raceVariant = null!;
    [Inject] RollScreenAb _rollScreen = null!;
    [Inject] LocalizationAb _localization = null!;

    /// <summary>
    /// Held in memory only, so it is Low until SetQualityLevel is called.
    /// </summary>
    QualityLevel _qualityLevel = QualityLevel.Low;

    /// <summary>
    /// The record's properties are init-only, so a change swaps in a whole new record made with
    /// "with", as DisableTutorial and AutomaticBuyer do. A reference to the old record keeps the
    /// old values.
    /// </summary>
    public GameSettings Values { get; set; } = values;

    public bool LocalizationDef => _localization.IsDef;
    public bool LocalizationVariantA => _localization.IsA;
    public bool CarOrderDefault => _carOrder.CarOrderDef;
    public bool CarOrderA => _carOrder.CarOrderA;
    public bool CarOrderB => _carOrder.CarOrderB;
    public bool CarOrderC => _carOrder.CarOrderC;
    public bool ChestIntIntervalDefault => _chestInterval.ChestIntIntervalDef;
    public bool ChestIntIntervalA => _chestInterval.ChestIntIntervalA;
    public bool ChestIntIntervalB => _chestInterval.ChestIntIntervalB;
    public bool ChestIntIntervalC => _chestInterval.ChestIntIntervalC;
    public bool ChestIntIntervalD => _chestInterval.ChestIntIntervalD;
    public bool RaceVariantDefault => _raceVariant.RaceVariantDef;
    public bool RaceVariantB => _raceVariant.RaceVariantB;
    public bool RollScreenDefault => _rollScreen.RollScreenDef;
    public bool RollScreenA => _rollScreen.RollScreenA;

    public bool DisableMetaFeatures => Values.DisableMetaFeatures;
    public bool DisableStamina => Values.DisableStamina;

    /// <summary>
    /// Static, so that LevelSettingsSO can ask without holding an instance.
    /// </summary>
    public static bool IsKeyTuningB() => KeyTuningState.ActiveVariant == KeyTuningVariant.B;

    /// <summary>An amount with a twin for variant B of key tuning; a twin of 0 means that both variants get the same.</summary>
    public static double ForVariant(double amount, double amountInB) => amountInB > 0 && IsKeyTuningB() ? amountInB : amount;

    /// <summary>
    /// The "or"s belong to the pattern, so DisableMetaFeatures governs the whole list: while it is
    /// false, even Events gives false.
    /// </summary>
    public bool IsFeatureForceDisabled(FeatureType featureType) =>
        DisableMetaFeatures && featureType is FeatureType.DriverButton or FeatureType.DriverInside or FeatureType.DriverChest
            or FeatureType.Events or FeatureType.SevenDayChallenge;

    public bool IsFeatureForceDisabled(TutorialType tutorialType) =>
        DisableMetaFeatures && tutorialType is TutorialType.InventoryButtonForce or TutorialType.InventoryInside
            or TutorialType.InventoryChestOpenButton or TutorialType.EventsButton or TutorialType.SevenDayChallenge;

    public bool GetTestMode() => Values.TestMode;
    public bool IsTutorialSkipped() => Values.TestMode || Values.SkipTutorial;
    /// <summary>
    /// While TestMode is on, the flip doesn't show, because IsTutorialSkipped stays true either
    /// way.
    /// </summary>
    public void DisableTutorial() => Values = Values with { SkipTutorial = !Values.SkipTutorial };

    public QualityLevel GetQualityLevel() => _qualityLevel;
    public void SetQualityLevel(QualityLevel level) => _qualityLevel = level;

    public float MoneyEarnInterval() => Values.GroupA_MoneyEarnInterval;
    public float GetF1MoneyEarnInterval() => Values.F1_MoneyEarnInterval;
    public (float Minutes, float Multiplier) GetIncomeBoostData() => (IncomeBoostMinutes, Values.BaseIncomeMultiplier);
    public float GetPerformanceBoostMultiplier() => Values.PerformanceBoostMultiplier;
    public float GetStaminaBoostMultiplier() => Values.StaminaBoostMultiplier;
    /// <summary>
    /// With 3 and a twin of 4, variant B gets 4 and other variants 3; with a twin of 0, both get 3.
    /// </summary>
    public float GetShopMoneyMultiplier() => (float)ForVariant(Values.ShopMoneyMultiplier, Values.ShopMoneyMultiplierKeyTuningB);
    public float GetInvestorMoneyMultiplier() =>
        (float)ForVariant(Values.InvestorMoneyMultiplier, Values.InvestorMoneyMultiplierKeyTuningB);
    public float GetOfflineEarningMultiplier() =>
        (float)ForVariant(Values.OfflineEarningMultiplier, Values.OfflineEarningMultiplierKeyTuningB);
    public float GetInvestorGold() => Values.InvestorGold;
    public float GetInvestorOfferTime() => Values.InvestorOfferTime;
    public float GetInvestorOfferScreenTime() => Values.InvestorOfferScreenTime;
    public int GetCycleMaxLevel() => Values.CycleMaxLevel;
    public int GetMaxKeysPerButtonB() => Values.MaxKeysPerButtonB;
    /// <summary>
    /// Needs a current level, since the cost is looked up for that level's car.
    /// </summary>
    public double GetTuningCost(int tuningID) => _carModifications.GetTuningCost(_levels.GetCurrentLevelData()!, tuningID);

    public float GetCarPivotPos() => Values.CarPivotPos;
    /// <summary>
    /// Keeps the share in range: 1.5 in the sheet acts as 1, and -0.2 as 0.
    /// </summary>
    public float GetTopSpeedTriggerThresholdPercent() => Math.Clamp(Values.TopSpeedTriggerThresholdPercent, 0, 1);
    /// <summary>
    /// Only the lower end is bounded: -1 becomes 0, while 3 stays 3.
    /// </summary>
    public float GetSpeedMultiplier() => Math.Max(Values.SpeedMultiplier, 0);
}
