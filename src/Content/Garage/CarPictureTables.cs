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

    /// <summary>The item whose picture stands for its slot.</summary>
    static readonly IReadOnlyDictionary<CustomizationType, string> Samples = new Dictionary<CustomizationType, string>
    {
        [CustomizationType.BodyPaint] = "mint",
        [CustomizationType.CaliperPaint] = "red",
        [CustomizationType.Camber] = "stance",
        [CustomizationType.Decal] = "flames",
        [CustomizationType.Exhaust] = "cannon",
        [CustomizationType.Fender] = "wide",
        [CustomizationType.Flag] = "chequer",
        [CustomizationType.FrontBumper] = "sport",
        [CustomizationType.Hood] = "scoop",
        [CustomizationType.HoodPaint] = "yellow",
        [CustomizationType.Luggage] = "trunks",
        [CustomizationType.Mirror] = "tall",
        [CustomizationType.Neon] = "violet",
        [CustomizationType.Plate] = "yellow",
        [CustomizationType.Podlight] = "row",
        [CustomizationType.RearBumper] = "sport",
        [CustomizationType.Rim] = "fan",
        [CustomizationType.Roofrack] = "basket",
        [CustomizationType.Skirt] = "sport",
        [CustomizationType.Spoiler] = "big_wing",
        [CustomizationType.TireSponsor] = "white_wall",
        [CustomizationType.WheelPaint] = "blue",
        [CustomizationType.WindowMaterial] = "mirror",
        [CustomizationType.WindowPaint] = "amber",
        [CustomizationType.WindowSponsor] = "hairpin",
    };

    [Bindings]
    static void Bind(Container container)
    {
        container.Bind(new CarSpriteHolderSO
        {
            CarTierColors = Paints.ToDictionary(tier => tier.Key, tier => tier.Value.Bottom),
            CarTierBadgeSprites = Paints.ToDictionary(tier => tier.Key, Sprite (tier) => new SolidShape(tier.Value, Corner: 20, Lip: 8)),
        });

        var tuning = Samples.ToDictionary(slot => slot.Key, Sprite (slot) => Sprite.Named($"parts/{slot.Key}_{slot.Value}"));
        tuning[CustomizationType.BodyRust] = Sprite.Named("tuning/PS_001_Variant1_BodyRust_clean");
        tuning[CustomizationType.None] = Sprite.Named("tuning");
        container.Bind(new TuningMappingSO(tuning));
    }
}
