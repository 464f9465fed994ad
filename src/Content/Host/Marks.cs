namespace Hairpin.Content;

/// <summary>Marks a <c>static void (Container)</c> that binds the services and data of its folder. Lower orders come first.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class BindingsAttribute(int order = 0) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>
/// Marks a <c>static Task (Stage)</c> that shows one thing alone: with <c>--stage NAME</c>, and without a window as a test.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class StageAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>Where a resident lives, and so from when to when. One that lives in several places is built anew for each.</summary>
[Flags]
public enum Home
{
    /// <summary>In every game from its first moment, also in a bare one and on a stage: money, clocks, sound.</summary>
    Core = 1,

    /// <summary>From the first frame of the loading screen to the end of the game.</summary>
    Start = 1 << 1,

    /// <summary>From the moment the services are ready to the end of the game.</summary>
    Managers = 1 << 2,

    /// <summary>In the main scene, whatever mode runs in it.</summary>
    Main = 1 << 3,

    /// <summary>
    /// In the garage's scene: from the first visit, and switched off between the visits. The road stays where it is: build far from it.
    /// </summary>
    Garage = 1 << 4,

    /// <summary>As <see cref="Garage"/>, for the garage of a weekend event.</summary>
    EventGarage = 1 << 5,

    /// <summary>In the scene of that name, beside the main one.</summary>
    RaceMechanics = 1 << 6,

    /// <summary>In the idle mode, built and torn down with it.</summary>
    Road = 1 << 7,

    /// <summary>In a race, built and torn down with it.</summary>
    Race = 1 << 8,

    /// <summary>In a weekend event, built and torn down with it.</summary>
    Weekend = 1 << 9,

    /// <summary>In the dungeon, built and torn down with it.</summary>
    Dungeon = 1 << 10,

    /// <summary>Where a car climbs a mountain hill by hill, with upgrades, money and chests.</summary>
    Climb = Road | Weekend,

    /// <summary>In each mode in which the player drives.</summary>
    Drive = Road | Race | Weekend | Dungeon,
}

/// <summary>
/// Marks a <c>static SceneObject ()</c> that the game places by itself. The residents of one home wake together, by their components'
/// order. The components on the root of one that lives to the end of the game are bound to their classes and interfaces.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ResidentAttribute(Home home) : Attribute
{
    public Home Home { get; } = home;
}
