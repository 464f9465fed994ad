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

/// <summary>A row of CarPaints.csv. Saved games count the rows of a type, so new colours go below the old ones.</summary>
public sealed class CarPaint
{
    public CustomizationType Type { get; init; }
    public string Key { get; init; } = "";
    public Color Color { get; init; }

    /// <summary>For body paint: roof, stripes and wings.</summary>
    public Color? AdditiveColor { get; init; }

    // For body paint. An empty cell means an ordinary gloss.
    public float? Metallic { get; init; }
    public float? Smoothness { get; init; }
    public float? CoatMask { get; init; }
    public float? CoatSmooth { get; init; }
}

/// <summary>A row of CarPrints.csv: a picture of content/prints. Saved games count the rows of a type, so new ones go below.</summary>
public sealed class CarPrint
{
    public CustomizationType Type { get; init; }
    public string Key { get; init; } = "";
}
