namespace Hairpin.Engine;

/// <summary>One volume for several sources. Groups nest, and their volumes multiply.</summary>
public sealed class MixerGroup(MixerGroup? parent = null)
{
    public float Volume { get; set; } = 1;

    internal float Gain => Volume * (parent?.Gain ?? 1);
}
