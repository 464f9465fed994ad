namespace Hairpin.Engine;

/// <summary>A component's place within each phase: lower numbers first, 0 without the attribute, ties by creation.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
