namespace Hairpin.Game;

/// <summary>A picture for each kind of tuning, for where no particular part is meant or drawn.</summary>
public sealed class TuningMappingSO(IReadOnlyDictionary<CustomizationType, Sprite> tuningSprites)
{
    /// <summary>A kind without a picture is an error, and shown as <see cref="CustomizationType.None"/>.</summary>
    public Sprite GetTuningSprite(CustomizationType type)
    {
        if (tuningSprites.TryGetValue(type, out var sprite)) return sprite;

        Log.Error($"TuningMappingSO: No sprite found for customization type {type}");
        return tuningSprites[CustomizationType.None];
    }
}
