/*
 * Tests looks, paints, prints and tiers in that order, and throws a fault that names the row and
 * column. It returns nothing and changes nothing; the catalogue's constructor calls Run before it
 * builds anything and relies on what was checked here.
 */
namespace Hairpin.Content;

/// <summary>Finds the rows of the cars' sheets that no catalogue can be made of, and throws about the first.</summary>
static class CarLookCheck
{
    /// <summary>
    /// The same slots for which CarVisual.AddPrints can make a handler. A new kind of print has to
    /// be added in both places.
    /// </summary>
    static readonly CustomizationType[] Printed =
        [CustomizationType.Decal, CustomizationType.Flag, CustomizationType.Plate, CustomizationType.WindowSponsor, CustomizationType.TireSponsor];

    public static void Run(IReadOnlyList<CarLook> looks, CarItems items)
    {
        var cars = new HashSet<(CarType, CarVariantType)>();
        foreach (var look in looks)
        {
            RequireModel(look, look.CarType);
            if (!cars.Add((look.CarType, look.CarVariantType)))
                throw Sheet.Fault(look, nameof(look.CarVariantType), $"{look.CarType} has a row for {look.CarVariantType} already");
        }

        // Shared by paints and prints. The slot is part of the pair, so two slots may use the same
        // key.
        var keys = new HashSet<(CustomizationType, string)>();
        foreach (var paint in items.Paints)
        {
            if (CarItems.SurfaceOf(paint.Type) is null)
                throw Sheet.Fault(paint, nameof(paint.Type), $"it must be one of BodyPaint, HoodPaint, WheelPaint, WindowPaint, CaliperPaint, Neon");
            RequireNewKey(paint, paint.Type, paint.Key);
            if (paint.Color == default) throw Sheet.Fault(paint, nameof(paint.Color), $"it needs a colour such as e8452c");
            if (paint.Type == CustomizationType.BodyPaint && paint.AdditiveColor is null)
                throw Sheet.Fault(paint, nameof(paint.AdditiveColor), $"body paint needs a second colour such as e8452c");
        }
        foreach (var print in items.Prints)
        {
            if (!Printed.Contains(print.Type)) throw Sheet.Fault(print, nameof(print.Type), $"it must be one of {string.Join(", ", Printed)}");
            RequireNewKey(print, print.Type, print.Key);
        }
        // Comes last because it has CarItems make the items, which needs paints with a known
        // surface and body paints with a second colour.
        CheckTiers(looks, items);

        void RequireNewKey(object row, CustomizationType type, string key)
        {
            if (!keys.Add((type, key))) throw Sheet.Fault(row, "Key", $"there is a {type} called \"{key}\" already");
        }
    }

    public static void RequireModel(object row, CarType type)
    {
        if (!CarModel.Types.Contains(type)) throw Sheet.Fault(row, nameof(CarType), $"there is no model of {type} in content/models/cars");
    }

    static void CheckTiers(IReadOnlyList<CarLook> looks, CarItems items)
    {
        // Only cars that have a look count, so a tier for a part of any other model is refused.
        var known = looks.Select(look => look.CarType).Distinct().SelectMany(car => items.Of(CarModel.Of(car)))
            .Select(item => (item.CustomizationType, item.Key)).ToHashSet();
        HashSet<(CustomizationType, string)> named = [];
        foreach (var row in items.Tiers)
        {
            foreach (var (tier, key) in row.Items)
            {
                if (!known.Contains((row.TuningType, key))) throw Sheet.Fault(row, $"{tier}", $"no car has a {row.TuningType} called \"{key}\"");
                // The row's car isn't part of the pair, so an item can have one tier in the whole
                // sheet, even if the rows are for different cars.
                if (!named.Add((row.TuningType, key))) throw Sheet.Fault(row, $"{tier}", $"\"{key}\" has a tier already");
            }
        }
    }
}
