using System.Collections.Concurrent;
using System.Reflection;

namespace Hairpin.Engine;

/// <summary>The callbacks that come again and again, each named as its method.</summary>
[Flags]
enum Phases { None = 0, PhysicsStep = 1, Frame = 2, LateFrame = 4 }

/// <summary>What the loop needs to know of a component type: its order, and the phases in which it does anything.</summary>
sealed record ComponentTraits(int Order, Phases Phases)
{
    static readonly ConcurrentDictionary<Type, ComponentTraits> Known = new();

    public static ComponentTraits Of(Type type) => Known.GetOrAdd(type, static type => new(
        type.GetCustomAttribute<OrderAttribute>()?.Order ?? 0,
        IfOverridden(type, Phases.PhysicsStep) | IfOverridden(type, Phases.Frame) | IfOverridden(type, Phases.LateFrame)));

    static Phases IfOverridden(Type type, Phases phase)
    {
        var callback = type.GetMethod(phase.ToString(), BindingFlags.Instance | BindingFlags.NonPublic, Type.EmptyTypes)!;
        return callback.DeclaringType == typeof(Component) ? Phases.None : phase;
    }
}
