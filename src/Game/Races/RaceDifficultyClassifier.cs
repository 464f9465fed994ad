namespace Hairpin.Game;

/// <summary>Says in a word what a race will be like for a car of some power.</summary>
public static class RaceDifficultyClassifier
{
    /// <summary>The power that makes a race easy, above what it asks for.</summary>
    public const float DefaultBand = 3;

    public static string Resolve(float playerPower, float raceDifficulty, float band = DefaultBand) =>
        playerPower < raceDifficulty ? "hard"
        : playerPower >= raceDifficulty + band ? "easy"
        : "challenging";
}
