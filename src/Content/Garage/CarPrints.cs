using System.Collections.Concurrent;

namespace Hairpin.Content;

/// <summary>The pictures that are printed on cars, and how each kind lies on its surface. tools/cars draws them.</summary>
static class CarPrints
{
    static readonly ConcurrentDictionary<string, Texture> Loaded = new();

    [Assets]
    static IEnumerable<ObjectReference> All() =>
        from car in CarCatalogue.Shared.Customizations.Cars
        from slot in car.Value.Customizations
        from picture in slot.Items.SelectMany(PicturesOf)
        group picture by (Container: ContainerOf(slot.CustomizationType, car.Key), Key: picture) into same
        let file = FileOf(same.Key.Container, same.Key.Key)
        select new ObjectReference(same.Key.Container, same.Key.Key, () => Read(file)) { ReadFiles = () => Read(file) };

    /// <summary>Each car has its own words on its plates.</summary>
    public static string ContainerOf(CustomizationType slot, CarType car) =>
        slot == CustomizationType.Plate ? $"{car}-{slot}" : $"Generic-{slot}";

    /// <summary>On any thread.</summary>
    public static Texture Of(CustomizationType slot, CarType car, string key) => Read(FileOf(ContainerOf(slot, car), key));

    /// <summary>Reads what a car comes with, on any thread.</summary>
    public static void ReadFiles(CarType car)
    {
        foreach (var slot in CarCatalogue.Shared.Customizations.GetCarCustomization(car)?.Customizations ?? [])
        {
            foreach (var id in slot.DefaultItems.Values)
            {
                foreach (var picture in slot.GetItem(Math.Max(id, 1)) is { } item ? PicturesOf(item) : [])
                    Read(FileOf(ContainerOf(slot.CustomizationType, car), picture));
            }
        }
    }

    /// <summary>A wrap reaches from the nose to the tail, and from the middle of the roof down to the ground.</summary>
    public static (Vector2 Tiling, Vector2 Offset) OverTheCar(Bounds body)
    {
        // The flanks end at about three fifths of the height; from there to the middle lie bonnet and roof.
        var (length, round) = (body.Size.Z, body.Max.Y * 0.62f + body.Max.X);
        return (new(-1 / length, 1 / round), new(body.Max.Z / length, 0));
    }

    /// <summary>Upright in the middle of a flat thing that looks ahead.</summary>
    public static (Vector2 Tiling, Vector2 Offset) Across(Bounds thing) => (new(-1 / thing.Size.X, 1 / thing.Size.Y), new(0.5f));

    /// <summary>Round the hub: the tread begins where the picture's circle has a radius of 0.46.</summary>
    public static (Vector2 Tiling, Vector2 Offset) RoundTheHub(float radius) => (new(0.46f / radius), new(0.5f));

    /// <summary>From the pole backwards, on a cloth that hangs beside the car.</summary>
    public static (Vector2 Tiling, Vector2 Offset) OnCloth(Mesh flag, string cloth)
    {
        var corners = flag.Vertices.ToArray().Where(corner => flag.Materials[corner.Slot].Name == cloth).Select(corner => corner.Position).ToList();
        var (rear, front) = (corners.Min(at => at.Z), corners.Max(at => at.Z));
        var (low, high) = (corners.Min(at => at.Y), corners.Max(at => at.Y));
        return (new(-1 / (front - rear), 1 / (high - low)), new(front / (front - rear), high / (high - low)));
    }

    static IEnumerable<string> PicturesOf(CustomizationItemBase item) => item switch
    {
        TextureCustomizationItemBase { IsNothing: false } print => [print.Key],
        BodyRustCustomizationItemBase rust => rust.TextureNames,
        _ => [],
    };

    static string FileOf(string container, string key) =>
        container.Split('-') is ["Generic", var slot] ? $"prints/{slot}/{key}.png" : $"prints/Plate/{container.Split('-')[0]}_{key}.png";

    static Texture Read(string file) => Loaded.GetOrAdd(file, Texture.Read);
}
