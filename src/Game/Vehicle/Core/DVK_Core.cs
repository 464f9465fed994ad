using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

/// <summary>
/// The base of the parts of a car: it knows the shared vehicle settings and the car that it is on. It also holds what is done to cars and
/// their parts from outside; each file beside this one is one subject.
/// </summary>
public abstract partial class DVK_Core : Component
{
    DVK_CarControllerV4? _car;

    public static DVK_Settings Settings => DVK_Settings.Instance;

    public static DVK_GroundMaterials GroundMaterials => DVK_GroundMaterials.Instance;

    public static DVK_SceneManager DVKSceneManager => DVK_SceneManager.Instance;

    /// <summary>The car on this object or above it, unless another one was set. Null sets it back.</summary>
    [AllowNull]
    public DVK_CarControllerV4 CarController
    {
        get => HasCar ? _car! : throw new InvalidOperationException($"{this} is not part of a car.");
        set => _car = value;
    }

    /// <summary>The lamps of a trailer, for one, belong to no car until it is towed.</summary>
    public bool HasCar => (_car ??= GetInParents<DVK_CarControllerV4>()) is not null;

    /// <summary>Whether this part is on the left of its parent.</summary>
    public bool IsOnTheLeft => Transform.LocalPosition.X < 0;
}
