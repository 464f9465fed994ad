namespace Hairpin.Game;

/// <summary>A setting, such as the degrees of camber.</summary>
public sealed class SingleValueCustomizationItem : ValueCustomizationItemBase;
