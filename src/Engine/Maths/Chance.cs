namespace Hairpin.Engine;

/// <summary>The game's one source of random numbers, seeded by the host.</summary>
public static class Chance
{
    [field: ThreadStatic]
    static Random Dice => field ??= new(GameLoop.Current.Settings.Seed);

    /// <summary>From 0 to 1.</summary>
    public static float Value => Dice.NextSingle();

    public static float Range(float min, float max) => min + (max - min) * Value;

    public static int Range(int min, int maxExclusive) => maxExclusive <= min ? min : Dice.Next(min, maxExclusive);
}
