namespace Hairpin.Game;

/// <summary>A number that changes the car's look.</summary>
public abstract class ValueCustomizationItemBase : CustomizationItemBase
{
    public required float Value { get; init; }
}
