namespace Hairpin.Content;

/// <summary>The colour of each class of car, and the part whose picture stands for each kind of tuning.</summary>
static class CarPictureTables
{
    static readonly IReadOnlyDictionary<CarTier, Paint> Paints = new Dictionary<CarTier, Paint>
    {
        [CarTier.D] = Tier.Common.Paint,
        [CarTier.C] = Tier.Rare.Paint,
        [CarTier.B] = Tier.Epic.Paint,
        [CarTier.A] = Tier.Legendary.Paint,
    };

    static readonly IReadOnlyList<(CustomizationType Kind, string Car, string Part)> Samples =
    [
        (CustomizationType.BodyPaint, "PS_001_Variant1", "mint"),
        (CustomizationType.BodyRust, "PS_001_Variant1", "clean"),
        (CustomizationType.Decal, "PS_001_Variant2", "chequer"),
        (CustomizationType.Exhaust, "PS_001_Variant2", "cannon"),
        (CustomizationType.Fender, "PS_001_Variant2", "wide"),
        (CustomizationType.Flag, "PS_004_Variant2", "pennant"),
        (CustomizationType.FrontBumper, "PS_001_Variant2", "sport"),
        (CustomizationType.Hood, "PS_001_Variant2", "scoop"),
        (CustomizationType.Luggage, "PS_001_Variant1", "trunks"),
        (CustomizationType.Mirror, "PS_011_Variant1", "tall"),
        (CustomizationType.Plate, "PS_003_Variant2", "black"),
        (CustomizationType.Podlight, "PS_002_Variant2", "row"),
        (CustomizationType.RearBumper, "PS_001_Variant1", "sport"),
        (CustomizationType.Rim, "PS_001_Variant1", "fan"),
        (CustomizationType.Roofrack, "PS_004_Variant1", "basket"),
        (CustomizationType.Skirt, "PS_012_Variant1", "sport"),
        (CustomizationType.Spoiler, "PS_001_Variant1", "big_wing"),
        (CustomizationType.WheelPaint, "PS_001_Variant2", "graphite"),
        (CustomizationType.WindowPaint, "PS_003_Variant2", "amber"),
    ];

    [Bindings]
    static void Bind(Container container)
    {
        container.Bind(new CarSpriteHolderSO
        {
            CarTierColors = Paints.ToDictionary(tier => tier.Key, tier => tier.Value.Bottom),
            CarTierBadgeSprites = Paints.ToDictionary(tier => tier.Key, Sprite (tier) => new SolidShape(tier.Value, Corner: 20, Lip: 8)),
        });

        var tuning = Samples.ToDictionary(each => each.Kind, Sprite (each) => Sprite.Named($"tuning/{each.Car}_{each.Kind}_{each.Part}"));
        tuning[CustomizationType.None] = Sprite.Named("tuning");
        container.Bind(new TuningMappingSO(tuning));
    }
}
