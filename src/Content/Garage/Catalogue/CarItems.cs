/*
 * Lists the items that a car model can wear, out of the sheets, the fixed finishes and the model's
 * own parts. For narrows the tiers down to one car, and Of then joins finishes, paints, prints and
 * parts, so call For first wherever tiers or icons matter. An id is the item's place within its
 * slot, so the order of rows and styles decides it. Tiers and icons are looked up by slot and key,
 * which is why a key may occur only once in a slot.
 */
using static Hairpin.Game.CustomizationType;

namespace Hairpin.Content;

/// <summary>All that cars can wear. Paints, prints and settings fit any car, parts only the model that has them.</summary>
public sealed class CarItems(IReadOnlyList<CarPaint> paints, IReadOnlyList<CarPrint> prints, IReadOnlyList<CustomizationTierData> tiers)
{
    /// <summary>The slots that may stay empty.</summary>
    static readonly CustomizationType[] Accessories =
        [Spoiler, Roofrack, Luggage, Podlight, CustomizationType.Decal, Flag, Neon, HoodPaint, WindowSponsor, TireSponsor];

    /// <summary>How far the tops of the wheels lean towards the car.</summary>
    static readonly (string Key, float Degrees)[] Cambers = [("upright", 0), ("race", 4), ("stance", 8), ("slammed", 13)];

    /// <summary>
    /// Filled as soon as the object is made, before CarLookCheck has seen the rows. If a pair has
    /// two tiers, the first is kept; without DistinctBy, ToDictionary would throw here, before the
    /// check could name the row.
    /// </summary>
    readonly Dictionary<(CustomizationType, string), CustomizationTierType> _tiers = tiers
        .SelectMany(row => row.Items, (row, item) => (Item: (row.TuningType, item.Key), item.Tier))
        .DistinctBy(item => item.Item).ToDictionary(item => item.Item, item => item.Tier);

    public IReadOnlyList<CarPaint> Paints => paints;
    public IReadOnlyList<CarPrint> Prints => prints;
    public IReadOnlyList<CustomizationTierData> Tiers => tiers;

    /// <summary>The material slots that a paint of a type covers.</summary>
    public static string? SurfaceOf(CustomizationType paint) => paint switch
    {
        BodyPaint or HoodPaint => CarSurfaces.Paint,
        WheelPaint => CarSurfaces.Rim,
        WindowPaint => CarSurfaces.Glass,
        CaliperPaint => CarSurfaces.Caliper,
        Neon => "",
        _ => null,
    };

    /// <summary>With the tiers that hold on that car.</summary>
    public CarItems For(CarType car) =>
        new(paints, prints, [.. tiers.Where(row => row.CarType == car), .. tiers.Where(row => row.CarType is null)]);

    /// <summary>
    /// Makes new items at each call. Finishes, paints and most prints don't depend on the model;
    /// flags and parts do.
    /// </summary>
    public IEnumerable<CustomizationItemBase> Of(CarModel model) =>
        [.. Finishes(), .. Painted(), .. Printed(model), .. model.PartSlots.SelectMany(slot => Parts(model, slot))];

    IEnumerable<CustomizationItemBase> Finishes() =>
    [
        new BodyRustCustomizationItemBase
        {
            // IDs start at 1 in each slot, because the catalogue writes 0 where a list doesn't
            // name the slot.
            ID = 1,
            CustomizationType = BodyRust,
            Key = "rusty",
            IsRusted = true,
            TilingAndOffset = new(1.6f),
            Metallic = 0.5f,
            DiffuseTextureName = "rust",
            RoughnessTextureName = "rust_roughness",
            BumpTextureName = "rust_bump",
            AmbientOcclusionTextureName = "rust_occlusion",
            MetallicTextureName = "rust_metal",
        },
        new BodyRustCustomizationItemBase { ID = 2, CustomizationType = BodyRust, Key = "clean", IsRusted = false },
        new MaterialValueCustomizationItem { ID = 1, CustomizationType = RimRust, Key = "rusty", Value = 0.8f },
        new MaterialValueCustomizationItem { ID = 2, CustomizationType = RimRust, Key = "clean", Value = 0 },
        .. Cambers.Select((camber, index) => new SingleValueCustomizationItem
        {
            ID = index + 1,
            CustomizationType = Camber,
            CustomizationTierType = TierOf(Camber, camber.Key),
            Key = camber.Key,
            Icon = IconOf(Camber, camber.Key),
            Value = camber.Degrees,
        }),
        .. CarGlass.Kinds.Select((kind, index) => new MaterialCustomizationBase
        {
            ID = index + 1,
            CustomizationType = WindowMaterial,
            CustomizationTierType = TierOf(WindowMaterial, kind),
            Key = kind,
            Icon = IconOf(WindowMaterial, kind),
            UseBodyPaint = kind == CarGlass.BodyMirrorKind,
        }),
    ];

    /// <summary>
    /// For an accessory, a row for "nothing" goes in front and takes ID 1. The first Neon row of
    /// the sheet therefore gets ID 2, but the first BodyPaint row gets ID 1. A row put in the
    /// middle of the sheet shifts the IDs of its type that follow.
    /// </summary>
    IEnumerable<CustomizationItemBase> Painted() =>
        from type in paints.GroupBy(paint => paint.Type)
        from paint in (Accessories.Contains(type.Key) ? type.Prepend(new() { Type = type.Key, Key = CustomizationItemBase.Nothing }) : type).Index()
        select Paint(paint.Item, paint.Index + 1);

    /// <summary>
    /// Flags are left out for a model without a "flag" slot, where CarVisual would have no cloth to
    /// print on. The test comes before the numbering, so it doesn't change other IDs.
    /// </summary>
    IEnumerable<CustomizationItemBase> Printed(CarModel model) =>
        from type in prints.GroupBy(print => print.Type)
        where type.Key != Flag || model.Slots.ContainsKey("flag")
        from key in WithNothing(type.Key, type.Select(print => print.Key)).Index()
        select new TextureCustomizationItemBase
        {
            ID = key.Index + 1,
            CustomizationType = type.Key,
            CustomizationTierType = TierOf(type.Key, key.Item),
            Key = key.Item,
            Icon = IconOf(type.Key, key.Item),
        };

    /// <summary>
    /// Build is a function, so listing the items makes no scene objects. The item for "nothing" has
    /// none to make, and its Build is null.
    /// </summary>
    IEnumerable<CustomizationItemBase> Parts(CarModel model, CustomizationType slot) =>
        from style in WithNothing(slot, model.StylesOf(slot)).Index()
        select new ObjectCustomizationItemBase
        {
            ID = style.Index + 1,
            CustomizationType = slot,
            CustomizationTierType = TierOf(slot, style.Item),
            Key = style.Item,
            Icon = IconOf(slot, style.Item),
            Build = style.Item == CustomizationItemBase.Nothing ? null : () => CarVisual.Part(model, slot, style.Item),
        };

    /// <summary>
    /// Body paint alone has two layers. The values taken for granted here rest on CarLookCheck,
    /// which refuses a type without a surface and a body paint without a second colour. The row for
    /// "nothing" never gets to the second branch, because BodyPaint is no accessory.
    /// </summary>
    PaintCustomizationBase Paint(CarPaint row, int id) => row.Type != BodyPaint
        ? new SingleColorPaintItem
        {
            ID = id,
            CustomizationType = row.Type,
            CustomizationTierType = TierOf(row.Type, row.Key),
            Key = row.Key,
            Icon = IconOf(row.Type, row.Key),
            Color = row.Color,
            Surface = SurfaceOf(row.Type)!,
            SecondSurface = row.Type == HoodPaint ? CarSurfaces.SecondPaint : null,
        }
        : new DoubleLayerColorPaintItem
        {
            ID = id,
            CustomizationType = BodyPaint,
            CustomizationTierType = TierOf(BodyPaint, row.Key),
            Key = row.Key,
            Icon = IconOf(row.Type, row.Key),
            Color = row.Color,
            AdditiveColor = row.AdditiveColor!.Value,
            Metallic = row.Metallic ?? 0.2f,
            Smoothness = row.Smoothness ?? 0.9f,
            CoatMask = row.CoatMask ?? 0.9f,
            CoatSmooth = row.CoatSmooth ?? 0.95f,
            Surface = CarSurfaces.Paint,
            SecondSurface = CarSurfaces.SecondPaint,
        };

    /// <summary>
    /// An item that no row names gets the default value of the enum, so its tier alone doesn't show
    /// that it is missing from the sheet. IconOf asks for the key itself and can tell.
    /// </summary>
    CustomizationTierType TierOf(CustomizationType slot, string key) =>
        key == CustomizationItemBase.Nothing ? CustomizationTierType.Common : _tiers.GetValueOrDefault((slot, key));

    /// <summary>What has no tier is never chosen, and has no picture.</summary>
    Sprite? IconOf(CustomizationType slot, string key) => _tiers.ContainsKey((slot, key)) ? Sprite.Named($"parts/{slot}_{key}") : null;

    /// <summary>
    /// Decides the IDs of prints and parts: the first spoiler of a model gets 2, after "nothing",
    /// and its first rim gets 1.
    /// </summary>
    static IEnumerable<string> WithNothing(CustomizationType slot, IEnumerable<string> keys) =>
        Accessories.Contains(slot) ? keys.Prepend(CustomizationItemBase.Nothing) : keys;
}
