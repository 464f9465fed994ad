namespace Hairpin.Game;

/// <summary>How a surface feels to a tyre, and what a skid on it looks like.</summary>
public record struct GroundMaterialFrictions()
{
    /// <summary>The material by which a collider says that it is this surface.</summary>
    public PhysicsMaterial? groundMaterial { get; init; }

    public float forwardStiffness { get; init; } = 1;
    public float sidewaysStiffness { get; init; } = 1;

    /// <summary>The total slip above which a wheel skids: it leaves marks, smokes and squeals.</summary>
    public float slip { get; init; } = 0.25f;

    /// <summary>How much it slows a wheel that gets no throttle.</summary>
    public float damp { get; init; } = 1;

    /// <summary>Of the sound of a skid, 0 to 1.</summary>
    public float volume { get; init; } = 1;

    /// <summary>What a skid on it sounds like.</summary>
    public AudioClip? groundSound { get; init; }

    /// <summary>Makes what a skidding wheel throws up.</summary>
    public Template? groundParticles { get; init; }

    /// <summary>Makes the <see cref="DVK_Skidmarks"/> for this surface; without it wheels leave no marks.</summary>
    public Template? skidmark { get; init; }

    /// <summary>Whether it punctures a tyre.</summary>
    public bool deflate { get; init; }
}
