namespace Hairpin.Game;

/// <summary>The pictures of cars from the front, of rivals and bosses, and the colours and badges of the car classes.</summary>
public sealed class CarSpriteHolderSO
{
    public required IReadOnlyDictionary<CarTier, Color> CarTierColors { get; init; }
    public required IReadOnlyDictionary<CarTier, Sprite> CarTierBadgeSprites { get; init; }
    public IReadOnlyDictionary<BossType, Sprite> BossSprites { get; init; } = new Dictionary<BossType, Sprite>();

    /// <summary>Fully tuned. A car that hasn't been drawn is an error, and shown as the first car.</summary>
    public Sprite GetCarSprite(CarType type, CarVariantType variant = CarVariantType.Variant1) => Front($"{type}", variant, askedFor: type);

    /// <summary>A rival is shown as the car with the same number.</summary>
    public Sprite GetRivalSprite(RivalType type, CarVariantType variant = CarVariantType.Variant1) =>
        Front($"{type}".Replace("OPP", "PS"), variant, askedFor: type);

    public Sprite? GetBossSprite(BossType type) => BossSprites.GetValueOrDefault(type);

    public Color GetCarTierColor(CarTier tier) => CarTierColors.GetValueOrDefault(tier, Color.White);

    public Sprite? GetCarTierBadgeSprite(CarTier tier)
    {
        if (!CarTierBadgeSprites.TryGetValue(tier, out var badge))
            Log.Error($"CarSpriteHolderSO: No badge sprite found for car tier {tier}");
        return badge;
    }

    static Sprite Front(string body, CarVariantType variant, Enum askedFor)
    {
        if (Sprite.Named($"cars/{body}_{variant}_front") is { Exists: true } drawn) return drawn;

        Log.Error($"CarSpriteHolderSO: No sprite found for car type {askedFor}");
        return Sprite.Named($"cars/{CarType.PS_001}_{variant}_front");
    }
}
