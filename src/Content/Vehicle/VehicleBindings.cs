namespace Hairpin.Content;

/// <summary>What holds for all cars: their settings and the surfaces that they know.</summary>
static class VehicleBindings
{
    /// <summary>Loose stones, on the test track. The mountain road has no material: there the car's power alone decides its grip.</summary>
    public static readonly PhysicsMaterial Gravel = new("Gravel");

    [Bindings]
    static void Bind(Container container)
    {
        container.Bind(new DVK_Settings
        {
            contactParticles = new("Impact sparks", CarEffects.Sparks),
            scratchParticles = new("Scratch sparks", CarEffects.Sparks),
            wheelDeflateParticles = new("Flat tyre", CarEffects.Sparks),
        });
        container.Bind(new DVK_GroundMaterials(
            new GroundMaterialFrictions
            {
                groundParticles = new("Tyre smoke", () => CarEffects.SkidCloud(0xfff6e6)),
                skidmark = new("Tyre marks", () => CarEffects.Skidmarks(Color.Hex(0x17110c, 0.5f))),
            },
            new GroundMaterialFrictions
            {
                groundMaterial = Gravel,
                forwardStiffness = 0.65f,
                sidewaysStiffness = 0.7f,
                slip = 0.15f,
                damp = 3,
                groundParticles = new("Gravel dust", () => CarEffects.SkidCloud(0xcfae7c)),
                skidmark = new("Gravel ruts", () => CarEffects.Skidmarks(Color.Hex(0x5a3f22, 0.6f))),
            }));
    }

    /// <summary>There before the first wheel slips: its meshes aren't made in a frame of the drive.</summary>
    [Asset("Generic-Vehicle", "Skidmarks", PreloadOrder = 0)]
    static SceneObject Skidmarks() => new SceneObject("Skidmarks").With(new DVK_SkidmarksManager());
}
