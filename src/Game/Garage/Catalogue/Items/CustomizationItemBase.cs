namespace Hairpin.Game;

/// <summary>Something a car can wear. Never changes: who owns and wears it stands in a <see cref="CarCustomizationState"/>.</summary>
public abstract class CustomizationItemBase
{
    /// <summary>Its place among the items of its type, from 1. Saved games hold it, so new items go to the end.</summary>
    public required int ID { get; init; }

    public required CustomizationType CustomizationType { get; init; }
    public CustomizationTierType CustomizationTierType { get; init; }

    /// <summary>What the sheets call it: "big_wing", "poppy".</summary>
    public required string Key { get; init; }

    /// <summary>Where the player reads its name. What looks alike in two slots is called alike; a part without a name has its tier's.</summary>
    public string NameTerm => IsNothing ? "Generic/None" : Localization.HasTerm($"Part/{Key}") ? $"Part/{Key}" : $"Generic/{CustomizationTierType}";

    /// <summary>None for what is nothing, or can't be chosen.</summary>
    public Sprite? Icon { get; init; }

    /// <summary>It leaves its slot empty. Every car has it, and no chest gives it.</summary>
    public bool IsNothing => Key == Nothing;

    public const string Nothing = "none";

    public override string ToString() => $"{CustomizationType}={Key}";
}
