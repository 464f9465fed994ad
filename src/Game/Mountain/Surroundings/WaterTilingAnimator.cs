namespace Hairpin.Game;

/// <summary>Makes the picture on a surface flow. The water of the road has no picture: there the shader moves the waves.</summary>
public sealed class WaterTilingAnimator : Component
{
    MaterialValues? _runtimeMaterial;
    Vector2 _tiling;
    Vector2 _currentOffset;

    /// <summary>The one beside this component, unless another is named.</summary>
    public MeshRenderer? _targetRenderer { get; init; }

    /// <summary>Which of its materials flows.</summary>
    public int _materialIndex { get; init; }

    public Vector2 _startOffset { get; init; }

    /// <summary>Pictures a second.</summary>
    public Vector2 _offsetSpeed { get; init; } = new(0.05f, 0);

    protected override void Created()
    {
        var renderer = _targetRenderer ?? Get<MeshRenderer>();
        if (renderer is null)
        {
            GiveUp($"Renderer not found on {Name}.");
        }
        else if (_materialIndex < 0 || _materialIndex >= (renderer.Mesh?.Materials.Count ?? 0))
        {
            GiveUp($"Material index {_materialIndex} is out of range on {Name}.");
        }
        else
        {
            _runtimeMaterial = renderer.OverridesOf(renderer.Mesh!.Materials[_materialIndex].Name);
            var tiling = renderer.SurfaceOf(_materialIndex).GetTiling(Material.BaseMap);
            (_tiling, _currentOffset) = (new(tiling.X, tiling.Y), _startOffset);
            Apply();
        }
    }

    protected override void Frame()
    {
        _currentOffset += _offsetSpeed * Time.Delta;
        Apply();
    }

    void Apply() => _runtimeMaterial?.SetTiling(Material.BaseMap, _tiling, _currentOffset);

    void GiveUp(string reason)
    {
        Log.Error($"[WaterTilingAnimator] {reason}");
        IsEnabled = false;
    }
}
