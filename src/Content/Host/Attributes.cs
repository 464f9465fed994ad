using System.Reflection;

namespace Hairpin.Content;

/// <summary>Marks a <c>static void (Container)</c> that binds the services and data of its folder. Lower orders come first.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class BindingsAttribute(int order = 0) : Attribute
{
    public int Order { get; } = order;
}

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

/// <summary>
/// Marks a <c>static Task (Stage)</c> that shows one thing alone: with <c>--stage NAME</c>, and without a window as a test.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class StageAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>Finds the marked methods, so that there is no list which everybody must edit.</summary>
static class Marked
{
    const BindingFlags OwnStatics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly MethodInfo[] Methods =
    [
        .. typeof(Marked).Assembly.GetTypes()
            .OrderBy(type => type.FullName, StringComparer.Ordinal)
            .SelectMany(type => type.GetMethods(OwnStatics))
            .Where(method => method.CustomAttributes.Any(mark => mark.AttributeType.Assembly == typeof(Marked).Assembly)),
    ];

    public static IEnumerable<(TMark Mark, TMethod Method)> With<TMark, TMethod>() where TMark : Attribute where TMethod : Delegate =>
        from method in Methods
        from mark in method.GetCustomAttributes<TMark>()
        select (mark, method.CreateDelegate<TMethod>());
}
