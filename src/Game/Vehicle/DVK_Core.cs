namespace Hairpin.Game;

/// <summary>The base of the parts of a car: it knows the shared vehicle settings and the car that it is on.</summary>
public abstract class DVK_Core : Component
{
    public static DVK_Settings Settings => DVK_Settings.Instance;

    public static DVK_GroundMaterials GroundMaterials => DVK_GroundMaterials.Instance;

    /// <summary>The car on this object or above it.</summary>
    public DVK_CarControllerV4 CarController => field ??=
        GetInParents<DVK_CarControllerV4>() ?? throw new InvalidOperationException($"{this} is not part of a car.");

    /// <summary>Whether this part is on the left of its parent.</summary>
    public bool IsOnTheLeft => Transform.LocalPosition.X < 0;
}
