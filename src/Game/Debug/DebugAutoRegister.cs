using System.Reflection;

namespace Hairpin.Game;

/// <summary>Marks a method without parameters of a <see cref="DebugAutoRegister"/> as an action of the developer console.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DebugActionAttribute(string? optionName = null) : Attribute
{
    public string? OptionName => optionName;
}

/// <summary>A component whose marked methods join the console whenever it opens, for as long as the component is enabled.</summary>
public abstract class DebugAutoRegister : Component
{
    const BindingFlags OwnMethods = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OpenDebugConsole, JoinConsole);

    void JoinConsole()
    {
        var console = Container.Current.Resolve<DebugConsole>();
        foreach (var method in GetType().GetMethods(OwnMethods))
        {
            if (method.GetCustomAttribute<DebugActionAttribute>() is { } mark)
                console.Add(new(mark.OptionName ?? method.Name, method.CreateDelegate<Action>(this), "Default"));
        }
    }
}
