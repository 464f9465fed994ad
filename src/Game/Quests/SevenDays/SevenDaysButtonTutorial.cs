namespace Hairpin.Game;

/// <summary>The way to the seven days.</summary>
public sealed class SevenDaysButtonTutorial() : SilentUnlockTutorial(UnlockType.SevenDays);
