namespace Hairpin.Game;

/// <summary>Turns the stamina level of a race's row into seconds, as the player's own upgrades are.</summary>
public static class RaceOpponentStaminaResolver
{
    const float LeastSeconds = 0.1f;

    public static float ResolveFillDurationSeconds(int staminaLevel, LevelSettings? levelSettings) =>
        MathF.Max(LeastSeconds, levelSettings is null
            ? staminaLevel
            : levelSettings.StaminaBase + levelSettings.StaminaIncreaseRate * Math.Max(staminaLevel, 0));
}
