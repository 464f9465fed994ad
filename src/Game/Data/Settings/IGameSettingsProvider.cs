namespace Hairpin.Game;

/// <summary>The tuning values that hold for the whole game, and the variants of the experiments that it runs under.</summary>
public interface IGameSettingsProvider
{
    bool LocalizationDef { get; }
    bool LocalizationVariantA { get; }
    bool CarOrderDefault { get; }
    bool CarOrderA { get; }
    bool CarOrderB { get; }
    bool CarOrderC { get; }
    bool ChestIntIntervalDefault { get; }
    bool ChestIntIntervalA { get; }
    bool ChestIntIntervalB { get; }
    bool ChestIntIntervalC { get; }
    bool ChestIntIntervalD { get; }
    bool RaceVariantB { get; }

    /// <summary>Hides the driver, his chests, events and the seven-day challenge; what they saved stays.</summary>
    bool DisableMetaFeatures { get; }
    bool DisableStamina { get; }
    bool IsFeatureForceDisabled(FeatureType featureType);
    bool IsFeatureForceDisabled(TutorialType tutorialType);
    bool GetTestMode();
    bool IsTutorialSkipped();

    /// <summary>Flips the switch: a second call brings the tutorials back.</summary>
    void DisableTutorial();

    /// <summary>The tier of the graphics. It isn't saved here, but by the quality controller.</summary>
    QualityLevel GetQualityLevel();
    void SetQualityLevel(QualityLevel level);

    /// <summary>Seconds of held throttle that pay once.</summary>
    float MoneyEarnInterval();
    float GetF1MoneyEarnInterval();
    (float Minutes, float Multiplier) GetIncomeBoostData();
    float GetPerformanceBoostMultiplier();
    float GetStaminaBoostMultiplier();
    float GetShopMoneyMultiplier();
    float GetInvestorMoneyMultiplier();
    float GetInvestorGold();
    float GetInvestorOfferTime();
    float GetInvestorOfferScreenTime();
    float GetOfflineEarningMultiplier();
    int GetCycleMaxLevel();
    int GetMaxKeysPerButtonB();
    double GetTuningCost(int tuningID);

    float GetCarPivotPos();

    /// <summary>The share of its top speed, 0 to 1, from which a car counts as driving at top speed.</summary>
    float GetTopSpeedTriggerThresholdPercent();

    /// <summary>Scales the speed limit of all cars in a race.</summary>
    float GetSpeedMultiplier();
}
