namespace Hairpin.Game;

/// <summary>Gives a surface another material. Its colour stays that of its paint, unless the material has one.</summary>
public sealed class MaterialChangeHandler : SurfaceCustomizationHandler
{
    static readonly string[] Changing = [Material.Reflectance, Material.Dirt, Material.Glow];

    Material? _currentMaterial;

    public required string Surface { get; init; }
    public required string AssetGroupKey { get; init; }

    /// <summary>The paint of the same surface, and that of the body.</summary>
    public required PaintCustomizationHandler Paint { get; init; }
    public required PaintCustomizationHandler BodyPaint { get; init; }

    public override void Follow(CustomizationItemBase other)
    {
        if (Item is not null && (other == Paint.Item || other == BodyPaint.Item)) Rebuild();
        else base.Follow(other);
    }

    public override void Reveal() { }

    protected override bool Takes(CustomizationItemBase item) => item is MaterialCustomizationBase;

    protected override void Refuse(CustomizationItemBase item) { }

    protected override void Rebuild()
    {
        _currentMaterial = (Item as MaterialCustomizationBase)?.GetMaterial(AssetGroupKey);
        // On a car that is being dressed the paint may come later.
        if (Item is MaterialCustomizationBase { UseBodyPaint: true } && BodyPaint.Item is null
            && GetInParents<CustomizationController>()?.State?.GetEquippedItem(CustomizationType.BodyPaint) is null)
            CustomizationLogger.LogWarning("No BodyPaint equipped to apply.");
        base.Rebuild();
    }

    protected override void Cover(MeshRenderer renderer, float progress)
    {
        if (_currentMaterial is null) return;

        var surface = renderer.OverridesOf(Surface);
        foreach (var value in Changing) surface.Remove(value);
        if (Paint.Item is PaintCustomizationBase paint) paint.Cover(renderer, paint.GetCoat(weathered: false));
        surface.CopyFrom(_currentMaterial);
        if (Item is MaterialCustomizationBase { UseBodyPaint: true } && BodyPaint.Item is PaintCustomizationBase body)
            surface.SetColor(Material.BaseColor, body.Color);
    }
}
