namespace Hairpin.Content;

/// <summary>A row of CarPrints.csv: a picture of content/prints. Saved games count the rows of a type, so new ones go below.</summary>
public sealed class CarPrint
{
    public CustomizationType Type { get; init; }
    public string Key { get; init; } = "";
}
