namespace Hairpin.Game;

/// <summary>Rust, or its absence.</summary>
public sealed class BodyRustCustomizationItemBase : CustomizationItemBase
{
    public required bool IsRusted { get; init; }
}
