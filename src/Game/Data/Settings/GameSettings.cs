namespace Hairpin.Game;

/// <summary>The values of content/sheets/GameSettings.csv, which has a line for each; an empty cell keeps the value given here.</summary>
public sealed record GameSettings
{
    public bool TestMode { get; init; }
    public bool SkipTutorial { get; init; }
    public bool DisableMetaFeatures { get; init; }
    public bool DisableStamina { get; init; }
    public float GroupA_MoneyEarnInterval { get; init; } = 0.5f;
    public float F1_MoneyEarnInterval { get; init; } = 0.3f;
    public float SpeedMultiplier { get; init; } = 1;
    public float PerformanceBoostMultiplier { get; init; } = 1.2f;
    public float StaminaBoostMultiplier { get; init; } = 2;
    public float TopSpeedTriggerThresholdPercent { get; init; }
    public float InvestorOfferTime { get; init; } = 25;
    public float InvestorOfferScreenTime { get; init; } = 20;
    public float BaseIncomeMultiplier { get; init; } = 2;
    public float ShopMoneyMultiplier { get; init; }
    public float ShopMoneyMultiplierKeyTuningB { get; init; }
    public float InvestorMoneyMultiplier { get; init; }
    public float InvestorMoneyMultiplierKeyTuningB { get; init; }
    public float InvestorGold { get; init; }
    public float OfflineEarningMultiplier { get; init; }
    public float OfflineEarningMultiplierKeyTuningB { get; init; }

    // No rule reads what stands from here to the boost's duration.

    /// <summary>Metres from a car's middle to its pivot.</summary>
    public float CarPivotPos { get; init; } = -1.75f;

    /// <summary>Seconds between two payments of a money race, at its fastest and its slowest. No road leads to one.</summary>
    public float MinInterval { get; init; } = 0.1f;
    public float MaxInterval { get; init; } = 1;

    // Drifting, for the cars that will.
    public float GameTopSpeedLimit { get; init; } = 240;
    public float GameDriftAngleLimit { get; init; } = 60;
    public float DriftMovementAtMaxAngle { get; init; } = 1.25f;
    public float DriftSpeedPenaltyPercent { get; init; } = 10;
    public float IdleSpeedCameraFov { get; init; } = 65;
    public float TopSpeedCameraFov { get; init; } = 75;
    public float DriftAngleFovPenalty { get; init; } = 10;

    /// <summary>Kept beside its factor. The income boost lasts half a minute, whatever this says.</summary>
    public float BaseIncomeBoostDuration { get; init; } = 3;

    public int CycleMaxLevel { get; init; } = 60;
    public int MaxKeysPerButtonB { get; init; } = 7;
}
