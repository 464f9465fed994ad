namespace Hairpin.Content;

/// <summary>A row of CarLooks.csv: one level's car. Both texts are lists such as "BodyPaint=sage Rim=five".</summary>
public sealed class CarLook
{
    public CarType CarType { get; init; }
    public CarVariantType CarVariantType { get; init; }

    /// <summary>What it comes with. Slots that aren't named hold their stock part, or stay empty if they are accessories.</summary>
    public string Fresh { get; init; } = "";

    /// <summary>Its tuning steps in order. "Rim=five+fan" hands over both and fits the last.</summary>
    public string Steps { get; init; } = "";

    /// <summary>What the first chests of this car hold, whatever the dice say.</summary>
    public string FirstChests { get; init; } = "";
}
