/*
 * Picks items from the catalogue of the rival's car type and hands them to the loader on his car.
 * Without a catalogue or a loader, Apply logs an error and returns before it changes the car.
 * ChooseItems takes the look remembered for the same level, race and car type, or draws a new one,
 * which it remembers if the settings ask for that.
 */
namespace Hairpin.Game;

/// <summary>Dresses a rival at random, so that no two races look the same. Only his colours are those of the pictures that announce him.</summary>
public static class RaceOpponentCustomizationApplier
{
    static readonly CustomizationType[] Colours = [CustomizationType.BodyPaint, CustomizationType.HoodPaint, CustomizationType.Decal];

    public static void Apply(
        DVK_CarControllerV4 car, RivalType rivalType, Template? carTemplateOverride, ICarModificationProvider carModification,
        ILevelDatabaseProvider levelDatabase, int levelId, int raceId, IGameSettingsProvider gameSettings)
    {
        var carType = RaceOpponentCustomizationCarTypeResolver.ResolveOpponentCarType(rivalType, car, carTemplateOverride);
        if (carModification.GetSelectedCarCustomization(carType) is not { } catalogue)
        {
            Log.Error($"[RaceOpponent] No CarCustomizationSO for opponent CarType={carType}.");
            return;
        }
        if (car.GetInChildren<CarModificationLoader>(includeInactive: true) is not { } loader)
        {
            Log.Error($"[RaceOpponent] The rival's car {car} can't be dressed: it has no {nameof(CarModificationLoader)}.");
            return;
        }
        var playersType = levelDatabase.GetCurrentCarType();
        if (carType != playersType)
            Log.Info($"[RaceOpponent] Customization CarTypes — Player: {playersType}, Opponent: {carType} ({rivalType}).");

        // The loader has its row before it gets the items, and the same row chooses the colours in
        // ChooseItems, so both go by one car variant.
        var level = loader.LevelData = RaceCustomizationLevelDataLookup.ResolveForCarType(carType, levelDatabase);
        var items = ChooseItems(catalogue, level, new(levelId, raceId, carType), gameSettings);
        if (items.Count > 0) loader.ApplyOpponentCustomizations(items);
        else Log.Warning("[RaceOpponent] No opponent customization items resolved; skipping loadout.");
    }

    static List<CustomizationItemBase> ChooseItems(
        CarCustomizationSO catalogue, LevelData level, RaceOpponentLook look, IGameSettingsProvider gameSettings)
    {
        var persists = RaceOpponentCustomizationSession.ShouldPersistAcrossRetries(gameSettings);
        if (persists && RaceOpponentCustomizationSession.TryGetCached(look, out var entries))
        {
            // Just types and ids were saved, so the items are looked up again. Those that come
            // back null drop out below, and a new look is drawn if none is left.
            var worn = entries.Select(entry => catalogue.GetItem(entry.CustomizationType, entry.ItemId));
            var known = worn.OfType<CustomizationItemBase>().ToList();
            if (known.Count > 0) return known;
        }
        // Colours are swapped for the pictured item, or for the variant's default where there is
        // none; the rest stays random. This comes before Save, so that a retry shows the same
        // colours.
        var items = catalogue.GetRandomItems().ConvertAll(item => Colours.Contains(item.CustomizationType) ? Pictured(item) : item);
        if (persists) RaceOpponentCustomizationSession.Save(look, items);
        return items;

        // The pictures show the car with all its tuning.
        CustomizationItemBase Pictured(CustomizationItemBase item) =>
            catalogue.GetSingleModificationItem(level, item.CustomizationType)
            ?? catalogue.GetCustomization(item.CustomizationType)!.GetDefaultItem(level.CarVariantType);
    }
}
