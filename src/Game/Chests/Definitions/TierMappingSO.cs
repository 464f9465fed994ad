/*
 * Gives screens the colours and sprites that belong to a tier or a chest kind. Each getter reads
 * one table that is handed in when the object is built. Colour getters fall back to a fixed colour
 * by themselves, while sprite getters share Face, which falls back to an entry of the same table.
 */
namespace Hairpin.Game.ChestSystem;

/// <summary>The colours and faces of the tiers of car parts, and of the chests that hold them.</summary>
public interface ITierMappingProvider
{
    Color GetTierColor(CustomizationTierType tier);
    Color GetCardMaskColor(CustomizationTierType tier);
    Color GetChestColor(ChestType chest);
    Sprite GetTierBackground(CustomizationTierType tier);
    Sprite GetButtonSprite(ChestType chest);
    Sprite GetNameSprite(ChestType chest);
    Sprite GetStrokeOfferSprite(ChestType chest);
    Sprite GetStrokeOpenSprite(ChestType chest);
    Sprite GetOfferBackgroundSprite(ChestType chest);
    Sprite GetGarageTierBackground(CustomizationTierType tier);
}

/// <summary>
/// The tables behind <see cref="ITierMappingProvider"/>. A colour that is missing is black; a missing face is that of tier None, or
/// of the chest with number 0, which every table of faces must have.
/// </summary>
public sealed class TierMappingSO : ITierMappingProvider
{
    /// <summary>
    /// The tables must be set at construction, but their contents aren't checked there. A gap shows
    /// only when its key is asked for.
    /// </summary>
    public required IReadOnlyDictionary<CustomizationTierType, Color> tierColors { get; init; }
    public required IReadOnlyDictionary<CustomizationTierType, Color> chestCardMaskColors { get; init; }
    public required IReadOnlyDictionary<CustomizationTierType, Sprite> tierSprites { get; init; }
    public required IReadOnlyDictionary<CustomizationTierType, Sprite> garageTierSprites { get; init; }
    public required IReadOnlyDictionary<ChestType, Color> chestColors { get; init; }
    public required IReadOnlyDictionary<ChestType, Sprite> chestButtonSprites { get; init; }
    public required IReadOnlyDictionary<ChestType, Sprite> chestNameSprites { get; init; }
    public required IReadOnlyDictionary<ChestType, Sprite> chestStrokeOfferSprites { get; init; }
    public required IReadOnlyDictionary<ChestType, Sprite> chestStrokeOpenSprites { get; init; }
    public required IReadOnlyDictionary<ChestType, Sprite> chestOfferBackgroundSprites { get; init; }

    /// <summary>
    /// Black is passed explicitly, because without it a missing key would give the default value of
    /// Color.
    /// </summary>
    public Color GetTierColor(CustomizationTierType tier) => tierColors.GetValueOrDefault(tier, Color.Black);
    public Color GetCardMaskColor(CustomizationTierType tier) => chestCardMaskColors.GetValueOrDefault(tier, Color.Black);
    public Color GetChestColor(ChestType chest) => chestColors.GetValueOrDefault(chest, Color.Black);
    public Sprite GetTierBackground(CustomizationTierType tier) => Face(tierSprites, tier);
    public Sprite GetButtonSprite(ChestType chest) => Face(chestButtonSprites, chest);
    public Sprite GetNameSprite(ChestType chest) => Face(chestNameSprites, chest);
    public Sprite GetStrokeOfferSprite(ChestType chest) => Face(chestStrokeOfferSprites, chest);
    public Sprite GetStrokeOpenSprite(ChestType chest) => Face(chestStrokeOpenSprites, chest);
    public Sprite GetOfferBackgroundSprite(ChestType chest) => Face(chestOfferBackgroundSprites, chest);
    public Sprite GetGarageTierBackground(CustomizationTierType tier) => Face(garageTierSprites, tier);

    /// <summary>
    /// Tries the key first, then the entry for the enum's zero value. ChestType starts at 1, so its
    /// tables need an extra entry under (ChestType)0, which no named kind covers. For example, if
    /// chestButtonSprites lacks MYTHICAL (5), GetButtonSprite returns the sprite under 0; if that
    /// is missing too, the indexer throws KeyNotFoundException.
    /// </summary>
    static Sprite Face<TKey>(IReadOnlyDictionary<TKey, Sprite> faces, TKey key) where TKey : struct, Enum =>
        faces.TryGetValue(key, out var face) ? face : faces[default];
}
