namespace Hairpin.Content;

/// <summary>Marks a <c>static void (Container)</c> that binds the services and data of its folder. Lower orders come first.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class BindingsAttribute(int order = 0) : Attribute
{
    public int Order { get; } = order;
}
