namespace Hairpin.Content;

/// <summary>The colour of each class of car, the bosses, and a picture for each kind of tuning.</summary>
static class CarPictureTables
{
    static readonly IReadOnlyDictionary<CarTier, Paint> Paints = new Dictionary<CarTier, Paint>
    {
        [CarTier.D] = Tier.Common.Paint,
        [CarTier.C] = Tier.Rare.Paint,
        [CarTier.B] = Tier.Epic.Paint,
        [CarTier.A] = Tier.Legendary.Paint,
    };

    /// <summary>The picture that stands for a slot: a part that fits there, or one that looks like it.</summary>
    static readonly IReadOnlyDictionary<CustomizationType, string> Tuning = new Dictionary<CustomizationType, string>
    {
        [CustomizationType.None] = "tuning",
        [CustomizationType.AirIntake] = "parts/Hood_vents",
        [CustomizationType.Anten] = "antenna",
        [CustomizationType.BodyPaint] = "parts/BodyPaint_mint",
        [CustomizationType.BodyRust] = "tuning/PS_001_Variant1_BodyRust_clean",
        [CustomizationType.CaliperPaint] = "parts/CaliperPaint_red",
        [CustomizationType.Camber] = "parts/Camber_stance",
        [CustomizationType.Decal] = "parts/Decal_flames",
        [CustomizationType.Exhaust] = "parts/Exhaust_cannon",
        [CustomizationType.Fender] = "parts/Fender_wide",
        [CustomizationType.Flag] = "parts/Flag_chequer",
        [CustomizationType.FrontBumper] = "parts/FrontBumper_sport",
        [CustomizationType.Glass] = "parts/WindowMaterial_clear",
        [CustomizationType.Hood] = "parts/Hood_scoop",
        [CustomizationType.HoodPaint] = "parts/HoodPaint_yellow",
        [CustomizationType.Luggage] = "parts/Luggage_trunks",
        [CustomizationType.Mirror] = "parts/Mirror_tall",
        [CustomizationType.Neon] = "parts/Neon_violet",
        [CustomizationType.Plate] = "parts/Plate_yellow",
        [CustomizationType.Podlight] = "parts/Podlight_row",
        [CustomizationType.RearBumper] = "parts/RearBumper_sport",
        [CustomizationType.Rim] = "parts/Rim_fan",
        [CustomizationType.RimRust] = "parts/WheelPaint_copper",
        [CustomizationType.RollCage] = "parts/Spoiler_roll_bar",
        [CustomizationType.Roofrack] = "parts/Roofrack_basket",
        [CustomizationType.RPodlight] = "parts/Podlight_pair",
        [CustomizationType.RStepup] = "parts/RearBumper_step",
        [CustomizationType.RTailgate] = "tailgate",
        [CustomizationType.Scoop] = "parts/Hood_blower",
        [CustomizationType.Skirt] = "parts/Skirt_sport",
        [CustomizationType.Snorkel] = "parts/Exhaust_stack",
        [CustomizationType.Spoiler] = "parts/Spoiler_big_wing",
        [CustomizationType.Stepup] = "parts/Skirt_steps",
        [CustomizationType.Tailgate] = "tailgate",
        [CustomizationType.Tire] = "parts/TireSponsor_white_line",
        [CustomizationType.TireRimSize] = "parts/Rim_deep_dish",
        [CustomizationType.TireSponsor] = "parts/TireSponsor_white_wall",
        [CustomizationType.WheelPaint] = "parts/WheelPaint_blue",
        [CustomizationType.WheelSize] = "parts/Rim_beadlock",
        [CustomizationType.WindowMaterial] = "parts/WindowMaterial_mirror",
        [CustomizationType.WindowPaint] = "parts/WindowPaint_amber",
        [CustomizationType.WindowSponsor] = "parts/WindowSponsor_hairpin",
    };

    [Bindings]
    static void Bind(Container container)
    {
        container.Bind(new CarSpriteHolderSO
        {
            CarTierColors = Paints.ToDictionary(tier => tier.Key, tier => tier.Value.Bottom),
            CarTierBadgeSprites = Paints.ToDictionary(tier => tier.Key, Sprite (tier) => new SolidShape(tier.Value, Corner: 20, Lip: 8)),
            BossSprites = Enum.GetValues<BossType>().Skip(1).ToDictionary(boss => boss, Sprite (boss) => Sprite.Named($"boss_{boss}")),
        });

        container.Bind(new TuningMappingSO(Tuning.ToDictionary(slot => slot.Key, Sprite (slot) => Sprite.Named(slot.Value))));
    }
}
