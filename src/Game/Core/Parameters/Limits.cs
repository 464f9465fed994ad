namespace Hairpin.Game;

/// <summary>
/// What a number can sensibly be, both ends included. A saved number outside them counts as unreadable; rules are free to assign what
/// they like.
/// </summary>
public readonly record struct Limits(double Least, double Most)
{
    /// <summary>What nearly every number of this game is: a count, an amount, a distance.</summary>
    public static readonly Limits NotNegative = AtLeast(0);

    /// <summary>Any finite number.</summary>
    public static readonly Limits Signed = AtLeast(double.MinValue);

    /// <summary>Metres. A car can stand a little behind the start.</summary>
    public static readonly Limits OnARoad = Between(-100, 100_000);

    public static Limits AtLeast(double least) => new(least, double.MaxValue);

    public static Limits Between(double least, double most) => new(least, most);

    /// <summary>Never true of a number that isn't finite.</summary>
    public bool Include(double number) => number >= Least && number <= Most;
}
