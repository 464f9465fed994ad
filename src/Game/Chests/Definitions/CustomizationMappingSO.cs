namespace Hairpin.Game.ChestSystem;

/// <summary>Names the kinds of car parts.</summary>
public interface ICustomizationMappingProvider
{
    /// <summary>The term of the name; none for a kind that no chest holds.</summary>
    string? GetCustomizationName(CustomizationType type);
}

/// <inheritdoc cref="ICustomizationMappingProvider"/>
public sealed class CustomizationMappingSO(IReadOnlyDictionary<CustomizationType, string> customizationNames) : ICustomizationMappingProvider
{
    public string? GetCustomizationName(CustomizationType type) => customizationNames.GetValueOrDefault(type);
}
