namespace Hairpin.Engine;

/// <summary>One volume and one equaliser for several sources. Groups nest, and what they do multiplies.</summary>
public sealed class MixerGroup(MixerGroup? parent = null)
{
    public float Volume { get; set; } = 1;

    /// <summary>Factors of what lies below, around and above 900 Hz.</summary>
    public Vector3 Equaliser { get; set; } = Vector3.One;

    internal float Gain => Volume * (parent?.Gain ?? 1);

    internal Vector3 Bands => Equaliser * (parent?.Bands ?? Vector3.One);
}
