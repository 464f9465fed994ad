namespace Hairpin.Content;

/// <summary>The rank of a thing that is collected: its name and its colour.</summary>
public sealed record Tier(string Term, Paint Paint)
{
    public static readonly Tier Common = new("Generic/Common", new(0xC9D6EA, 0x8299BE, 0x5A7299));
    public static readonly Tier Rare = new("Generic/Rare", new(0x7FD0FF, 0x2A86F2, 0x1559B8));
    public static readonly Tier Epic = new("Generic/Epic", new(0xD3A8FF, 0x8A4DF0, 0x5A27B0));
    public static readonly Tier Legendary = new("Generic/Legendary", new(0xFFD84A, 0xFF8E12, 0xC25A00));
    public static readonly Tier Mythic = new("Generic/Mythic", new(0xFF9AC0, 0xF0356A, 0xA0124A));

    /// <summary>Behind the picture of a thing of this tier.</summary>
    public Plate Window { get; } = new(24, new(Color.White, Color.Lerp(Paint.Top, Color.White, 0.66f)));
}
