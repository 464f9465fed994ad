namespace Hairpin.Content;

/// <summary>Where a resident lives, and so from when to when.</summary>
public enum Home
{
    /// <summary>In every game from its first moment, also in a bare one and on a stage: money, clocks, sound.</summary>
    Core,

    /// <summary>From the first frame of the loading screen to the end of the game.</summary>
    Start,

    /// <summary>From the moment the services are ready to the end of the game.</summary>
    Managers,

    /// <summary>In the main scene, whatever mode runs in it.</summary>
    Main,

    /// <summary>In the idle mode, built and torn down with it. Not bound in the container.</summary>
    Road,
}

/// <summary>
/// Marks a <c>static SceneObject ()</c> that the game places by itself. The components on its root are bound to their classes and
/// interfaces. The residents of one home wake together, by their components' order.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ResidentAttribute(Home home) : Attribute
{
    public Home Home { get; } = home;
}
