namespace Hairpin.Game;

/// <summary>How the interface shows and names the car of a level. Names are the same in every language.</summary>
public static class CarPortraits
{
    static readonly IReadOnlyDictionary<CarType, string> Names = new Dictionary<CarType, string>
    {
        [CarType.PS_001] = "Pebble",
        [CarType.PS_002] = "Hopper",
        [CarType.PS_003] = "Haversack",
        [CarType.PS_004] = "Breadbox",
        [CarType.PS_005] = "Sandfly",
        [CarType.PS_006] = "Donkey",
        [CarType.PS_007] = "Gravel",
        [CarType.PS_008] = "Anvil",
        [CarType.PS_009] = "Brawler",
        [CarType.PS_011] = "Parcel",
        [CarType.PS_012] = "Stiletto",
        [CarType.PS_013] = "Centipede",
        [CarType.PS_014] = "Skyhook",
        [CarType.EC_J001] = "Bento",
        [CarType.EC_J002] = "Lantern",
        [CarType.EC_J003] = "Whirligig",
        [CarType.EC_A001] = "Haystack",
        [CarType.EC_A002] = "Homestead",
        [CarType.EC_A003] = "Rattler",
    };

    /// <summary>What is pictured as the whole car in it.</summary>
    static readonly CustomizationType[] SeenAllOver =
        [CustomizationType.BodyPaint, CustomizationType.Decal, CustomizationType.WindowPaint, CustomizationType.WindowMaterial];

    /// <summary>Any car that the player hasn't seen yet: what is under the cloth stays a secret until the reels have stopped.</summary>
    public static Sprite Covered => Sprite.Named("cars/covered");

    /// <summary>The player's car from the side, as it is now.</summary>
    public static Sprite? GetOwnSidePicture(this ICarModificationProvider cars) =>
        cars.GetCurrentLevelData() is { } own ? cars.Portray(own, isFromTheSide: true) : null;

    /// <summary>The same from the front.</summary>
    public static Sprite? GetOwnPicture(this ICarModificationProvider cars) =>
        cars.GetCurrentLevelData() is { } own ? cars.GetPictureOf(own) : null;

    /// <summary>The same of any car that he has.</summary>
    public static Sprite GetPictureOf(this ICarModificationProvider cars, LevelData car) => cars.Portray(car, isFromTheSide: false);

    static Sprite? Drawn(string picture) => Sprite.Named(picture) is { Exists: true } drawn ? drawn : null;

    /// <param name="other">Shown in the place of what the car wears there, and without rust, which would hide it.</param>
    static Sprite Portray(this ICarModificationProvider cars, LevelData car, bool isFromTheSide, CustomizationItemBase? other = null)
    {
        var look = cars.GetCustomizationState(car);
        var isRusty = other is null && look.GetWornItem(CustomizationType.BodyRust) is BodyRustCustomizationItemBase { IsRusted: true };
        return look.Catalogue.Portray(car, look.Catalogue.GetAllCustomizationTypes().Select(ItemIn), isFromTheSide);

        CustomizationItemBase ItemIn(CustomizationType slot) =>
            slot == other?.CustomizationType ? other
            : slot == CustomizationType.BodyRust && !isRusty ? look.Catalogue.GetItem(slot, CustomizationBaseSO.Clean)!
            : slot == CustomizationType.BodyPaint && isRusty ? look.GetDefaultItem(slot)!
            : look.GetWornItem(slot)!;
    }

    extension(CarType type)
    {
        public string Name => Names.GetValueOrDefault(type, "");
    }

    extension(LevelData level)
    {
        public string CarName =>
            level.CarType.Name + (level.CarVariantType == CarVariantType.Variant1 ? "" : " GT");

        /// <summary>Rusty, as it waits at the end of a hill. Pictures that aren't called fresh show it fully tuned.</summary>
        public Sprite FreshPicture => Sprite.Named($"cars/{level.CarType}_{level.CarVariantType}_fresh");

        /// <summary>It looks to the right.</summary>
        public Picture SidePicture => Sprite.Named($"cars/{level.CarType}_{level.CarVariantType}_side");

        /// <summary>An item as this car wears it; where that looks alike on any car, the item's own picture.</summary>
        public Sprite PictureOf(CustomizationItemBase item) =>
            SeenAllOver.Contains(item.CustomizationType)
            ? Container.Current.Resolve<ICarModificationProvider>().Portray(level, isFromTheSide: false, item)
            : Drawn($"tuning/{level.CarType}_{level.CarVariantType}_{item.CustomizationType}_{item.Key}")
            ?? Drawn($"finishes/{level.CarType}_{item.CustomizationType}_{item.Key}")
            ?? item.Icon ?? Container.Current.Resolve<TuningMappingSO>().GetTuningSprite(item.CustomizationType);
    }
}
