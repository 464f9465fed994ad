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

    /// <summary>Any car that the player hasn't seen yet: what is under the cloth stays a secret until the reels have stopped.</summary>
    public static Sprite Covered => Sprite.Named("cars/covered");

    /// <summary>
    /// The player's car from the side: as it was found, then without its rust, then in its new paint, and in the end with all its tuning.
    /// </summary>
    public static Sprite? GetOwnSidePicture(this ICarModificationProvider cars) =>
        cars.GetCurrentLevelData() is { } own
            ? cars.PictureAsTuned(own, level => (level.FreshSidePicture, level.CleanSidePicture, level.PaintedSidePicture, level.SidePicture))
            : null;

    /// <summary>The same from the front.</summary>
    public static Sprite? GetOwnPicture(this ICarModificationProvider cars) =>
        cars.GetCurrentLevelData() is { } own ? cars.GetPictureOf(own) : null;

    /// <summary>The same of any car that he has.</summary>
    public static Sprite GetPictureOf(this ICarModificationProvider cars, LevelData car) =>
        cars.PictureAsTuned(car, level => (level.FreshPicture, level.CleanPicture, level.PaintedPicture, level.Picture));

    static Sprite? Drawn(string picture) => Sprite.Named(picture) is { Exists: true } drawn ? drawn : null;

    static Sprite PictureAsTuned(
        this ICarModificationProvider cars,
        LevelData level,
        Func<LevelData, (Sprite Found, Sprite Clean, Picture Painted, Picture Tuned)> picturesOf)
    {
        var steps = cars.GetTuningState(level).GetCompletedTuningItems();
        var pictures = picturesOf(level);
        if (steps.Find(step => step.Type == CustomizationType.BodyPaint) is not { } paintJob)
            return steps.Exists(step => step.Type == CustomizationType.BodyRust) ? pictures.Clean : pictures.Found;

        // Whoever buys the paint before what stands above it in the list doesn't have that yet.
        var comesBefore = cars.GetSelectedCarTuningItems(level).TuningItemList.TakeWhile(step => step.ID != paintJob.ID);
        var isTuned = comesBefore.All(step => steps.Exists(done => done.ID == step.ID));
        return (isTuned ? pictures.Tuned : pictures.Painted) with { Repaint = cars.ChosenAfter(paintJob, level) };
    }

    /// <summary>The pictures show the paint that tuning gives; the player may have chosen another one since.</summary>
    static Repaint? ChosenAfter(this ICarModificationProvider cars, TuningItem paintJob, LevelData level) =>
        cars.GetTuningRewards(level, paintJob)[^1] is PaintCustomizationBase drawn
        && cars.GetCustomizationState(level).GetWornItem(CustomizationType.BodyPaint) is PaintCustomizationBase worn && worn != drawn
            ? new(drawn.Color, worn.Color)
            : null;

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

        public Sprite CleanPicture => Sprite.Named($"cars/{level.CarType}_{level.CarVariantType}_clean");

        /// <summary>In the paint that tuning gives, without any other part of it.</summary>
        public Picture PaintedPicture => Sprite.Named($"cars/{level.CarType}_{level.CarVariantType}_painted");

        public Picture PaintedSidePicture => Sprite.Named($"cars/{level.CarType}_{level.CarVariantType}_painted_side");

        public Picture Picture => Sprite.Named($"cars/{level.CarType}_{level.CarVariantType}_front");

        /// <summary>It looks to the right.</summary>
        public Picture SidePicture => Sprite.Named($"cars/{level.CarType}_{level.CarVariantType}_side");

        public Sprite CleanSidePicture => Sprite.Named($"cars/{level.CarType}_{level.CarVariantType}_clean_side");

        public Sprite FreshSidePicture => Sprite.Named($"cars/{level.CarType}_{level.CarVariantType}_fresh_side");

        /// <summary>An item as this car wears it; where that looks alike on any car, the item's own picture.</summary>
        public Sprite PictureOf(CustomizationItemBase item) =>
            Drawn($"tuning/{level.CarType}_{level.CarVariantType}_{item.CustomizationType}_{item.Key}")
            ?? Drawn($"finishes/{level.CarType}_{item.CustomizationType}_{item.Key}")
            ?? item.Icon ?? Container.Current.Resolve<TuningMappingSO>().GetTuningSprite(item.CustomizationType);
    }
}
