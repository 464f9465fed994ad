namespace Hairpin.Engine;

/// <summary>Asks the container for a field or a constructor's argument: by its type, and by a name where several share the type.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Parameter)]
public sealed class InjectAttribute(string? id = null) : Attribute
{
    public string? Id { get; } = id;

    /// <summary>Stays null when nothing is bound.</summary>
    public bool Optional { get; init; }
}
