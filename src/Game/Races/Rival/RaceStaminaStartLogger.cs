/*
 * Writes one line that sets the player's stamina beside the rival's, both in seconds. Log joins
 * the two Describe texts, or says that stamina is disabled, in which case neither side's numbers
 * are read.
 */
using static System.FormattableString;

namespace Hairpin.Game;

/// <summary>For tuning races: how long both sides can hold the throttle, in one line of the log.</summary>
public static class RaceStaminaStartLogger
{
    /// <summary>
    /// Taken from the driver's own constant, so the log can't drift away from it.
    /// </summary>
    public const float OpponentDrainDurationSeconds = DVK_OpponentInputProvider.StaminaReloadDeceleration;

    /// <summary>
    /// Engine.Log is written in full because plain Log would mean this method here.
    /// </summary>
    public static void Log(
        int levelId, int raceId, ILevelSettingsProvider player, OpponentBehaviorProfileSO? opponent, bool disableStamina) =>
        Engine.Log.Info(Invariant($"[RaceStamina] Race start (level={levelId}, race={raceId}) | ")
            + $"{(disableStamina ? "Player: stamina DISABLED" : Describe(player))} | "
            + (disableStamina ? "Opponent: stamina DISABLED" : Describe(opponent)));

    /// <summary>
    /// Stamina and fill duration are the same number.
    /// </summary>
    static string Describe(ILevelSettingsProvider player)
    {
        var (stamina, drain) = (player.GetFinalStamina(), player.GetStaminaReloadDeceleration());
        return Invariant($"Player: stamina={stamina:F2}s, fillDuration={stamina:F2}s, drainDuration={drain:F2}s");
    }

    /// <summary>
    /// A stamina below 0.1 is shown as 0.10. Invariant keeps the decimal point in every culture.
    /// </summary>
    static string Describe(OpponentBehaviorProfileSO? opponent) => opponent is null
        ? "Opponent: profile missing"
        : Invariant($"Opponent: fillDuration={MathF.Max(opponent.stamina, 0.1f):F2}s, drainDuration={OpponentDrainDurationSeconds:F2}s");
}
