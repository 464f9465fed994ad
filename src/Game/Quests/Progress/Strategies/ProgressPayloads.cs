namespace Hairpin.Game;

// What the strategies are told of the things that the player does.

/// <param name="Amount">Metres.</param>
public sealed record AwdDriveProgressPayload(double Amount);

public sealed record CardUpgradeProgressPayload(ProgressCardActionType ActionType);

/// <param name="Exact">The amount is how many there are now, not how many have come.</param>
public sealed record ChestProgressPayload(ChestType ChestType, int Amount, bool Exact);

public sealed record CurrencyProgressPayload(ProgressCurrencyType CurrencyType, double Amount, bool Remove);

public sealed record CustomizationProgressPayload(CustomizationTierType TierType);

public sealed record DriverChestProgressPayload(InventorySystem.ChestType ChestType, double Amount);

public sealed record DriverProgressPayload(ProgressDriverItemActionType ActionType);

public sealed record GeneratorProgressPayload(CarUpgradeQuestType UpgradeType, double Amount);

public sealed record HighScoreProgressPayload(ProgressHighScoreType HighScoreType, float Amount);

public sealed record OvertakeProgressPayload(double Amount);

public sealed record PlayerProgressPayload(PlayerUpgradeType UpgradeType, double Amount, bool Unlocked);

/// <param name="Amount">Kilometres an hour.</param>
public sealed record SpeedProgressPayload(int Day, double Amount);

public sealed record UnlockProgressPayload(ProgressUnlockType UnlockType);

/// <param name="OverrideValue">The amount counts, whatever the car's levels are.</param>
public sealed record UpgradeProgressPayload(CarUpgradeCondition_A UpgradeType, int Amount, bool OverrideValue);
