/*
 * Shows the garage's cars and pictures on stages, with nothing to play. Cars parks a real car for
 * each main level and then tunes them all at once, while OwnCars works with flat pictures and
 * tunes step by step until no level has a step left. Both write the tuning through
 * ICarModificationProvider and must then refresh what is on show, as neither the cars nor the
 * pictures are told of it here. Pictures only lays out sprites from two holders.
 */
namespace Hairpin.Content;

/// <summary>The cars of all levels side by side, and the pictures that stand for what belongs to them.</summary>
static class GarageStages
{
    const int Columns = 4;

    static readonly Vector2 Cell = new(4.9f, 3.9f);

    /// <summary>Each body beside its second use, from the angle of the driving camera: as they come, then fully tuned.</summary>
    [Stage("Cars")]
    static async Task Cars(Stage stage)
    {
        var modifications = stage.Get<ICarModificationProvider>();
        var view = stage.Show(new("View") { Angles = new(22, 42, 0) });
        var air = new Atmosphere { FogDensity = 0 };
        view.Add(new Camera { FieldOfView = 17, NearClip = 100, Atmosphere = air });
        // Sorting by body puts levels that share one next to each other, whatever their place in
        // the funnel. The list is made at once because the cars must be parked before the first
        // step and are gone through again after it.
        var cars = stage.Get<ILevelDatabaseProvider>().GetMainFunnelLevelDataList()
            .OrderBy(level => level.CarType)
            .Select((level, place) => Park(stage, view, level, place))
            .ToList();
        await stage.Step("Fresh", seconds: 5);

        foreach (var car in cars)
        {
            var level = car.LevelData!;
            // Completing the steps changes only the stored tuning; ApplyModifications then brings
            // it to the parked car, which would otherwise keep its fresh look.
            modifications.CompleteTunings(level);
            car.ApplyModifications();
        }
        await stage.Step("Fully tuned");
    }

    /// <summary>The pictures of the player's own cars: as he gets them, and after each step of tuning.</summary>
    [Stage("OwnCars")]
    static async Task OwnCars(Stage stage)
    {
        var cars = stage.Get<ICarModificationProvider>();
        var levels = stage.Get<ILevelDatabaseProvider>().GetMainFunnelLevelDataList();
        var pictures = levels.Select((_, i) => Kit.Car(Theme.InTheMiddle.Line(i / 4, 6, 10).Column(i % 4, 4, 10))).ToList();
        stage.Show(Kit.Layer("Pictures", Sorting.Screen, [Kit.MenuBackground(Theme.PopupBlue), .. pictures]));
        do
        {
            // Drawn before the tuning in the loop's condition, so the first round shows the
            // untouched cars and the last one the fully tuned.
            foreach (var (picture, level) in pictures.Zip(levels)) picture.Sprite = cars.GetPictureOf(level);
            await stage.Step($"Tuned {cars.GetTuningCounts(levels[0]).Completed} times");
        }
        while (levels.Count(level => TuneOnce(level)) > 0);

        bool TuneOnce(LevelData level)
        {
            if (cars.GetFirstAvailableTuningItem(level) is not { } step) return false;
            cars.CompleteTuning(level, step);
            return true;
        }
    }

    /// <summary>What stands for a car's class, for those who drive against the player, and for each kind of tuning.</summary>
    [Stage("CarPictures")]
    static async Task Pictures(Stage stage)
    {
        var cars = stage.Get<CarSpriteHolderSO>();
        var tuning = stage.Get<TuningMappingSO>();
        var tiers = Enum.GetValues<CarTier>();
        BossType[] bosses = [BossType.Razor, BossType.Kira, BossType.Izzy, BossType.Wes];
        var slots = Enum.GetValues<CustomizationType>();
        stage.Show(Kit.Layer(
            "Pictures", Sorting.Screen, Kit.MenuBackground(Theme.PopupBlue), Kit.ScreenTitle("CAR PICTURES"),
            Row(Theme.Page.Strip(290, 130), tiers, tier => cars.GetCarTierBadgeSprite(tier)!),
            Row(Theme.Page.Strip(440, 215), bosses, boss => cars.GetBossSprite(boss)!),
            Kit.Group("Tuning", Theme.Page.Strip(670, 1200), [.. slots.Select((slot, i) => Named(Slot(i), $"{slot}", tuning.GetTuningSprite(slot)))])));
        await stage.Step("Classes, bosses and 42 kinds of tuning");

        static Box Slot(int i) => Box.Fill.Line(i / 6, 7, 8).Column(i % 6, 6, 8);

        static Piece Row<T>(Box place, T[] all, Func<T, Sprite> pictureOf) where T : struct =>
            Kit.Group("Row", place, [.. all.Select((one, i) => Named(Box.Fill.Column(i, 4, 16), $"{one}", pictureOf(one)))]);

        static Piece Named(Box box, string name, Sprite picture) => Kit.Group(
            name, box, Kit.Shape(Box.Fill.WithoutBottom(40), picture), Kit.Label(Box.Fill.BottomPart(36), name, Theme.Tiny));
    }

    /// <summary>
    /// Places four cars to a row and starts them with their level's looks. Place 0 gives (-1.5,
    /// 2.3) times Cell, or (-7.35, 8.97); place 5 gives (-0.5, 1.3), or (-2.45, 5.07).
    /// </summary>
    static CarModificationLoader Park(Stage stage, SceneObject view, LevelData level, int place)
    {
        var inView = new Vector2(place % Columns - (Columns - 1) / 2f, 2.3f - place / Columns) * Cell;
        var car = stage.Park(view, level.CarType, new(inView, 120));
        // Set before Initialize, so that the loader knows its level when it starts. Cars also
        // reads it back from the loader when it tunes.
        car.Loader.LevelData = level;
        car.Loader.Initialize();
        return car.Loader;
    }
}
