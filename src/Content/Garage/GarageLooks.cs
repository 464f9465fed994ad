/*
 * Parks one body twelve times in a grid and dresses the copies, so that the catalogue's parts can
 * be judged together. Show first gives each car random parts, then strips it to the defaults and
 * puts on the words of its entry in Looks. Park places a car and returns its controller; ItemOf
 * turns a word into an item of this body's catalogue. The order of Looks decides the place in the
 * grid.
 */
namespace Hairpin.Content;

/// <summary>What the catalogue can make of a single body.</summary>
static class GarageLooks
{
    const int Columns = 3;

    static readonly Vector2 Cell = new(5.1f, 3.9f);

    /// <summary>
    /// One text per car, in words of the form slot=key. The slot must be a name of
    /// CustomizationType and the key must exist for the body of Show, or ItemOf throws. Words are
    /// put on from left to right.
    /// </summary>
    static readonly string[] Looks =
    [
        "",
        "BodyRust=clean Hood=plain BodyPaint=poppy Decal=stripes Rim=five Spoiler=duck FrontBumper=sport RearBumper=sport Plate=black",
        "BodyRust=clean BodyPaint=gold Rim=crown Spoiler=rockets Exhaust=horn Hood=gold_blower Plate=gold TireSponsor=gold WindowPaint=gold",
        "BodyRust=clean Hood=plain BodyPaint=army Decal=camo Roofrack=basket Luggage=expedition Podlight=row Rim=beadlock Fender=chunky Flag=bear",
        "BodyRust=clean Hood=plain BodyPaint=black_opal Decal=galaxy Neon=violet Rim=star WheelPaint=violet WindowMaterial=mirror Spoiler=fins Camber=stance",
        "BodyRust=clean BodyPaint=raven Decal=flames Hood=gold_blower Exhaust=organ Rim=deep_dish TireSponsor=flames WindowSponsor=flames Fender=wide",
        "BodyRust=clean Hood=plain BodyPaint=sky Luggage=suitcase Roofrack=bars Rim=wire TireSponsor=white_wall WindowSponsor=uphill Flag=peak HoodPaint=white",
        "BodyRust=clean Hood=plain BodyPaint=jade Decal=scales Spoiler=big_wing Rim=crown WindowMaterial=aurora WindowSponsor=teeth Podlight=crown",
        "BodyRust=clean Hood=plain BodyPaint=pearl Decal=zebra Rim=disc WheelPaint=red Spoiler=wing Neon=red Skirt=sport Fender=wide",
        "BodyRust=clean Hood=plain BodyPaint=flamingo Decal=splash Rim=star WheelPaint=pink Neon=pink Luggage=treasure CaliperPaint=lime",
        "BodyRust=clean Hood=plain BodyPaint=chrome Rim=fan Spoiler=big_wing FrontBumper=sport RearBumper=sport Skirt=sport HoodPaint=black Camber=race",
        "BodyRust=clean Hood=scoop BodyPaint=postbox Decal=tartan Spoiler=fins Podlight=row Rim=wire "
            + "Plate=yellow WindowPaint=amber Exhaust=organ Fender=chunky",
    ];

    /// <summary>One body in twelve looks: the first is as it was found.</summary>
    [Stage("Looks")]
    static async Task Show(Stage stage)
    {
        const CarType Body = CarType.PS_002;
        var catalogue = stage.Get<ICarModificationProvider>().GetSelectedCarCustomization(Body)!;
        var view = stage.Show(new("View") { Angles = new(18, -40, 0) });
        // The cars stand 120 deep, just beyond the near plane at 100. So narrow a field from so
        // far away shows them nearly without perspective, and fog would cover them at that
        // distance.
        view.Add(new Camera { FieldOfView = 8.6f, NearClip = 100, Atmosphere = new() { FogDensity = 0 } });
        var level = stage.Get<ILevelDatabaseProvider>().GetMainFunnelLevelDataList().First(row => row.CarType == Body);
        // The list makes Park run for all twelve before the first step is shown; a lazy query
        // would park nothing until the loop below.
        var cars = Looks.Index().Select(look => Park(look.Index)).ToList();
        await stage.Step("One body, dressed by chance");

        foreach (var (car, look) in cars.Zip(Looks))
        {
            // The defaults go on first, or slots that the look doesn't name would keep their
            // random parts. The empty first look has no words and so stops here.
            car.ApplyDefaultCustomizations(level);
            foreach (var word in look.Split(' ', StringSplitOptions.RemoveEmptyEntries)) car.ApplyCustomizationsOnStart(ItemOf(word.Split('=')));
        }
        await stage.Step("And in twelve looks", seconds: 5);

        CustomizationController Park(int place)
        {
            // Centres three columns and four rows. Place 0 gives (-1, 1.5) times Cell, or (-5.1,
            // 5.85); place 11 gives (1, -1.5), or (5.1, -5.85). The row comes from a whole-number
            // division.
            var inView = new Vector2(place % Columns - (Columns - 1) / 2f, 1.5f - place / Columns) * Cell;
            var car = stage.Park(view, Body, new(inView, 120));
            car.Loader.LevelData = level;
            car.Loader.CustomizationController.ApplyRandomCustomizations(level);
            return car.Loader.CustomizationController;
        }

        // "Rim=five" arrives as "Rim" and "five". Single throws if the key is missing or stands
        // twice in the slot, so a mistake in Looks stops the stage.
        CustomizationItemBase ItemOf(string[] word) =>
            catalogue.GetItemsByType(Enum.Parse<CustomizationType>(word[0])).Single(item => item.Key == word[1]);
    }
}
