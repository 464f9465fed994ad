namespace Hairpin.RoughPlay;

/// <summary>The player can't go on.</summary>
sealed class DeadEndException(string why) : Exception(why);
