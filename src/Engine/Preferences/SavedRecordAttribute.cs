namespace Hairpin.Engine;

/// <summary>
/// Allows a class or struct to be saved as a record. Saved texts call it by its class name; when renaming the class, pass the old
/// name here and old saves still open. A member may declare a <see cref="System.ComponentModel.DataAnnotations.RangeAttribute"/>; a text
/// with a value outside it counts as unreadable.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class SavedRecordAttribute(string? name = null) : Attribute
{
    public string? Name => name;
}
