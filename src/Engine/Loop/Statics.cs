using System.Collections.Concurrent;
using System.Reflection;

namespace Hairpin.Engine;

/// <summary>
/// Every static that a game changes is <c>[ThreadStatic]</c> and has no initialiser. So games on two threads never meet, and a new game
/// starts clean once these fields are set back.
/// </summary>
static class Statics
{
    static readonly ConcurrentDictionary<Assembly, FieldInfo[]> Fields = new();

    public static void Clear(IEnumerable<Assembly> assemblies)
    {
        foreach (var field in assemblies.SelectMany(assembly => Fields.GetOrAdd(assembly, Find))) field.SetValue(null, null);
    }

    static FieldInfo[] Find(Assembly assembly) =>
    [
        .. assembly.GetTypes()
            .Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => !field.IsLiteral && !field.IsInitOnly && field.IsDefined(typeof(ThreadStaticAttribute))),
    ];
}
