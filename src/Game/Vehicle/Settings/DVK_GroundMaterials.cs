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

    public int IndexOf(PhysicsMaterial? material)
    {
        for (int i = 1; material is not null && i < frictions.Count; i++)
        {
            if (frictions[i].groundMaterial == material)
                return i;
        }
        return 0;
    }
}
