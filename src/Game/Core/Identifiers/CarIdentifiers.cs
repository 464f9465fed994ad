namespace Hairpin.Game;

/// <summary>The car bodies. Their names go into save keys and asset keys; their numbers are not in name order.</summary>
public enum CarType
{
    L001, L002, L003, L004, L005, L006, L007, M001, M002, M003, M004, M005, M006, H001, H002, H003, H004, H005, H006, H007,
    H008, H009, H010, EC_A001, EC_A002, EC_A003, EC_E001, EC_E002, EC_E003, EC_J001, EC_J002, EC_J003, L009, L010, H011,
    L008, H012, EC_D001, EC_D002, EC_D003, DC_001, DC_002, DC_003, PS_001 = 101, PS_002, PS_003, PS_004, PS_005, PS_006,
    PS_007, PS_008, PS_009, PS_011 = 111, PS_012, PS_013, PS_014, ES_001 = 200, ES_002, ES_003, ES_004, ES_005, ES_006,
    ES_007, ES_008, gaz66 = 400,
}

/// <summary>Tells apart the levels that share a body; with <see cref="CarType"/> it makes a car's save key.</summary>
public enum CarVariantType { Variant1, Variant2, Variant3, Variant4 }

/// <summary>The class of a car, lowest first.</summary>
public enum CarTier { D, C, B, A }

/// <summary>The kinds of part and paint that a car can wear.</summary>
public enum CustomizationType
{
    None, BodyPaint, Rim, Spoiler, Neon, WheelPaint, CaliperPaint, WindowPaint, Decal, FrontBumper, RearBumper, Hood,
    HoodPaint, Mirror, Exhaust, Tire, Camber, TireRimSize, Plate, Skirt, WheelSize, AirIntake, Fender, WindowSponsor, Glass,
    RollCage, WindowMaterial, RimRust, BodyRust, TireSponsor, Anten, Luggage, Podlight, Roofrack, Scoop, Snorkel, Stepup,
    Tailgate, Flag, RPodlight, RStepup, RTailgate,
}

/// <summary>Kinds of keyed asset that the key mapper knows.</summary>
public enum AddressableAssetType { CarBmw, CarAudi, EnvHighway, TextureBmw }
