namespace Hairpin.Engine;

/// <summary>The echo of a place.</summary>
/// <param name="Seconds">Until it has died away.</param>
/// <param name="Share">How much of every sound comes back.</param>
public readonly record struct ReverbPreset(float Seconds, float Share)
{
    public static ReverbPreset Off => default;
    public static ReverbPreset Room => new(0.5f, 0.25f);
    public static ReverbPreset Tunnel => new(2.2f, 0.4f);
    public static ReverbPreset Mountains => new(3.5f, 0.15f);
}

/// <summary>While the camera is near its object, everything sounds as in this place.</summary>
public sealed class ReverbZone : Component
{
    [field: ThreadStatic]
    static List<ReverbZone> All => field ??= [];

    public ReverbPreset Preset { get; set; }

    /// <summary>In full up to the first, and gone from the second on.</summary>
    public float MinDistance { get; set; } = 10;

    public float MaxDistance { get; set; } = 15;

    /// <summary>The strongest echo at a place.</summary>
    internal static ReverbPreset At(Vector3 ear)
    {
        var strongest = ReverbPreset.Off;
        foreach (var zone in All)
        {
            var distance = Vector3.Distance(zone.Transform.Position, ear);
            var share = zone.Preset.Share * (1 - Maths.InverseLerp(zone.MinDistance, zone.MaxDistance, distance));
            if (share > strongest.Share) strongest = zone.Preset with { Share = share };
        }
        return strongest;
    }

    protected override void Enabled() => All.Add(this);

    protected override void Disabled() => All.Remove(this);
}
