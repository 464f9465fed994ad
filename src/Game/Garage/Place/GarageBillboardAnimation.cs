namespace Hairpin.Game;

/// <summary>Lets the picture of the garage's billboard run sideways. The picture is on the renderer's second material.</summary>
public sealed class GarageBillboardAnimation : Component
{
    string? _slot;
    float _xOffset;
    float _yOffset;

    public required MeshRenderer TargetRenderer { get; init; }

    /// <summary>Lengths of the picture in a second.</summary>
    public float ScrollSpeed { get; init; } = 0.5f;

    public void Initialize(float yOffset)
    {
        _yOffset = yOffset;
        _slot = TargetRenderer.MaterialOf(1)!.Name;
    }

    protected override void Frame()
    {
        if (_slot is null) return;
        _xOffset = Maths.Repeat(_xOffset + ScrollSpeed * Time.Delta, 1);
        var (tiling, values) = (TargetRenderer.SurfaceOf(1).GetTiling(Material.BaseMap), TargetRenderer.OverridesOf(_slot));
        values.SetTiling(Material.BaseMap, tiling.AsVector2(), new(-_xOffset, _yOffset));
    }
}
