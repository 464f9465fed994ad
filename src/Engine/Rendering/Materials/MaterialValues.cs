namespace Hairpin.Engine;

/// <summary>Named numbers, colours and textures: those of a material, or those that a renderer lays over its materials.</summary>
public class MaterialValues
{
    readonly Dictionary<string, Vector4> _numbers = [];
    Dictionary<string, Texture>? _textures;
    Dictionary<string, Vector4>? _tilings;

    public void SetFloat(string name, float value) => _numbers[name] = new Vector4(value, 0, 0, 0);
    public void SetColor(string name, Color value) => _numbers[name] = value.ToVector4();
    public void SetTexture(string name, Texture value) => (_textures ??= [])[name] = value;

    /// <summary>How often a texture repeats over the surface, and by which share of itself it is moved.</summary>
    public void SetTiling(string texture, Vector2 tiling, Vector2 offset) =>
        (_tilings ??= [])[texture] = new Vector4(tiling, offset.X, offset.Y);

    public float? GetFloat(string name) => GetVector(name)?.X;
    public Vector4? GetVector(string name) => _numbers.TryGetValue(name, out var value) ? value : null;
    public Color? GetColor(string name) => GetVector(name) is { } value ? Color.From(value) : null;
    public Texture? GetTexture(string name) => _textures?.GetValueOrDefault(name);

    /// <summary>Tiling, then offset.</summary>
    public Vector4? GetTiling(string texture) => _tilings is not null && _tilings.TryGetValue(texture, out var value) ? value : null;

    public void Remove(string name)
    {
        _numbers.Remove(name);
        _textures?.Remove(name);
        _tilings?.Remove(name);
    }

    /// <summary>Takes all values of the other, and keeps those that the other doesn't have.</summary>
    public void CopyFrom(MaterialValues other)
    {
        foreach (var (name, value) in other._numbers) _numbers[name] = value;
        foreach (var (name, texture) in other._textures ?? []) SetTexture(name, texture);
        foreach (var (name, tiling) in other._tilings ?? []) (_tilings ??= [])[name] = tiling;
    }
}
