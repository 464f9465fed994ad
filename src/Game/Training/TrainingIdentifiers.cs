namespace Hairpin.Game;

/// <summary>The player's own skills.</summary>
public enum PlayerUpgradeType { None, ShiftSpeed, StaminaReload, BrakeDeceleration }

/// <summary>What a driver upgrade raises.</summary>
public enum DriverUpgradeType { None, ShiftSpeed, StaminaReload, BrakeDeceleration, Stamina, Income, TopSpeed, OverallIncome }
