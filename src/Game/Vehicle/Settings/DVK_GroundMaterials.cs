namespace Hairpin.Game;

/// <summary>
/// All surfaces. The first is the one that counts wherever no other does, which is all along the mountain road; every car has its own
/// copy of that one, <see cref="DVK_CarControllerV4.PrimaryGround"/>.
/// </summary>
public sealed class DVK_GroundMaterials(GroundMaterialFrictions primary, params GroundMaterialFrictions[] others)
{
    [field: ThreadStatic]
    public static DVK_GroundMaterials Instance => field ??= Container.Current.Resolve<DVK_GroundMaterials>();

    public IReadOnlyList<GroundMaterialFrictions> frictions { get; } = [primary, .. others];

    /// <summary>What the layers of each kind of painted ground are, as places in <see cref="frictions"/>.</summary>
    public IReadOnlyList<TerrainFrictions> terrainFrictions { get; init; } = [];

    /// <summary>The surface that a collider is at a place.</summary>
    public int IndexAt(Collider? ground, Vector3 position)
    {
        if (ground?.Material is not { } material) return 0;

        for (var i = 0; i < terrainFrictions.Count; i++)
        {
            if (terrainFrictions[i].groundMaterial == material && ground.Get<Terrain>() is { } terrain)
                return terrainFrictions[i].splatmapIndexes[terrain.LayerAt(position)];
        }
        return IndexOf(material);
    }

    int IndexOf(PhysicsMaterial material)
    {
        for (var i = 1; i < frictions.Count; i++)
        {
            if (frictions[i].groundMaterial == material) return i;
        }
        return 0;
    }

    /// <summary>A kind of painted ground: the material of its collider, and the surface that each of its layers is.</summary>
    public sealed record TerrainFrictions(PhysicsMaterial groundMaterial, params int[] splatmapIndexes);
}
