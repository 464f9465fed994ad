/*
 * Scans the assembly once for static methods that carry one of its own attributes, and caches, per
 * pair of mark and delegate type, each mark with a callable delegate.
 */
using System.Reflection;

namespace Hairpin.Content;

/// <summary>Finds the marked methods, so that there is no list which everybody must edit.</summary>
static class Marked
{
    /// <summary>
    /// With NonPublic, a marked method may stay private.
    /// </summary>
    const BindingFlags OwnStatics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Ordinal type names keep bindings of equal order in a repeatable sequence across types, since
    /// OrderBy is stable.
    /// </summary>
    static readonly MethodInfo[] Methods =
    [
        .. typeof(Marked).Assembly.GetTypes()
            .OrderBy(type => type.FullName, StringComparer.Ordinal)
            .SelectMany(type => type.GetMethods(OwnStatics))
            .Where(method => method.CustomAttributes.Any(mark => mark.AttributeType.Assembly == typeof(Marked).Assembly)),
    ];

    public static IReadOnlyList<(TMark Mark, TMethod Method)> With<TMark, TMethod>() where TMark : Attribute where TMethod : Delegate =>
        Found<TMark, TMethod>.All;

    /// <summary>Looked for once in a process.</summary>
    static class Found<TMark, TMethod> where TMark : Attribute where TMethod : Delegate
    {
        /// <summary>
        /// One method whose signature doesn't fit TMethod makes CreateDelegate throw, and this
        /// whole pair then fails with a TypeInitializationException.
        /// </summary>
        public static readonly (TMark Mark, TMethod Method)[] All =
        [
            .. from method in Methods
               from mark in method.GetCustomAttributes<TMark>()
               select (mark, method.CreateDelegate<TMethod>()),
        ];
    }
}
