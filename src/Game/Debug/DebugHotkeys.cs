using System.Reflection;

namespace Hairpin.Game;

/// <summary>Marks a method without parameters that a key runs with <c>--dev</c>, held together with exactly its modifiers.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DebugHotkeyAttribute(Key key, string description, params Key[] modifiers) : Attribute
{
    public Key Key => key;
    public string Description => description;
    public IReadOnlyList<Key> Modifiers => modifiers;

    /// <summary>Where it works, for the list in the console.</summary>
    public string Context { get; init; } = "Global";
}

/// <summary>Runs the marked methods: static ones, and those of every component that is running.</summary>
public sealed class DebugHotkeys : Component
{
    const BindingFlags AnyMethod =
        BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Key[] Modifiers = [Key.LeftShift, Key.LeftAlt, Key.LeftControl];

    // It never changes, so all games may share it.
    static readonly Lazy<(DebugHotkeyAttribute Mark, MethodInfo Method)[]> Marked = new(() =>
    [
        .. from type in typeof(DebugHotkeys).Assembly.GetTypes()
           from method in type.GetMethods(AnyMethod)
           let mark = method.GetCustomAttribute<DebugHotkeyAttribute>()
           where mark is not null
           select (mark, method),
    ]);

    public static IEnumerable<DebugHotkeyAttribute> All => Marked.Value.Select(hotkey => hotkey.Mark);

    protected override void Frame()
    {
        foreach (var (mark, method) in Marked.Value)
        {
            if (Keyboard.Pressed(mark.Key) && HasItsModifiers(mark)) Run(method);
        }
    }

    static bool HasItsModifiers(DebugHotkeyAttribute mark) =>
        Modifiers.All(modifier => Keyboard.Held(modifier) == mark.Modifiers.Contains(modifier));

    static void Run(MethodInfo method)
    {
        if (method.IsStatic)
        {
            method.CreateDelegate<Action>()();
            return;
        }
        foreach (var owner in Scene.FindAll<Component>().Where(method.DeclaringType!.IsInstanceOfType))
            method.CreateDelegate<Action>(owner)();
    }
}
