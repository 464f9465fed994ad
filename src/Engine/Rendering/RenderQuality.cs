namespace Hairpin.Engine;

/// <summary>How much work the renderer puts into the 3D picture. The interface is always drawn in full.</summary>
public sealed record RenderQuality
{
    [field: ThreadStatic]
    public static RenderQuality Current { get => field ??= new(); set; }

    /// <summary>The share of the window's width and height that is really drawn.</summary>
    public float RenderScale { get; init; } = 1;

    /// <summary>Samples a pixel, for smooth edges; 1 for none. Without a graphics card a cheaper filter stands in for them.</summary>
    public int Samples { get; init; } = 4;

    /// <summary>How many <see cref="Light"/>s shine at once.</summary>
    public int MaxLights { get; init; } = 4;

    /// <summary>Below 1, props turn plain and vanish nearer to the camera.</summary>
    public float LodBias { get; init; } = 1;

    /// <summary>How many times the sides of textures are halved.</summary>
    public int MipMapLimit { get; init; }

    /// <summary>How strong the glare round lamps is.</summary>
    public float Bloom { get; init; } = 0.2f;

    /// <summary>Gravel on the road and tufts in the grass.</summary>
    public bool GroundGrain { get; init; } = true;

    public bool Shadows { get; init; } = true;

    /// <summary>Metres behind the nearest thing with a shadow, from which on nothing has one.</summary>
    public float ShadowDistance { get; init; } = 65;

    /// <summary>Copies the depth of all solid things for the shaders to read: smoke then thins out where it meets them.</summary>
    public bool DepthTexture { get; init; }

    public bool Fog { get; init; } = true;
    public int FrameRate { get; init; } = 60;
}
