namespace Hairpin.Game;

/// <summary>Marks a value of the hub that speaks of the moment: a load that begins puts it back to its default.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TransientAttribute : Attribute;
