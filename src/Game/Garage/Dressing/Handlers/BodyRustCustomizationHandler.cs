namespace Hairpin.Game;

/// <summary>Lets rust eat paint and metal, and takes it away again.</summary>
public sealed class BodyRustCustomizationHandler : SurfaceCustomizationHandler
{
    /// <summary>The material slots that rust, and how badly.</summary>
    public required IReadOnlyList<(string Slot, float Rust)> Surfaces { get; init; }

    /// <summary>From 0 to 1: how long its last owner has left this car outside.</summary>
    public required Func<float> Neglect { get; init; }

    /// <summary>Where the pictures of rust are.</summary>
    public required string AssetGroupKey { get; init; }

    public bool IsRusted => Item is BodyRustCustomizationItemBase { IsRusted: true };

    public override void Follow(CustomizationItemBase other)
    {
        if (other is ObjectCustomizationItemBase) (Item as BodyRustCustomizationItemBase)?.Apply(Meshes, AssetGroupKey);
        base.Follow(other);
    }

    protected override bool Takes(CustomizationItemBase item) => item is BodyRustCustomizationItemBase;

    protected override void Rebuild()
    {
        ((BodyRustCustomizationItemBase)Item!).Apply(Meshes, AssetGroupKey);
        base.Rebuild();
    }

    protected override void Cover(MeshRenderer renderer, float progress)
    {
        var share = (IsRusted ? progress : 1 - progress) * Neglect();
        foreach (var (slot, rust) in Surfaces) renderer.OverridesOf(slot).SetFloat(Material.Rust, rust * share);
    }
}
