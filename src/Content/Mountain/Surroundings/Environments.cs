using System.Collections.Concurrent;

namespace Hairpin.Content;

/// <summary>Reads content/environments/environments.json. An environment names only what differs from "base".</summary>
static class Environments
{
    static readonly Lazy<Catalogue> File = new(() => RoadFiles.ReadJson<Catalogue>("environments/environments.json"));
    static readonly Lazy<string[]> Slots = new(() => RoadFiles.ReadJson<string[]>("models/roads/slots.json"));
    static readonly ConcurrentDictionary<(RollScreenEnvironmentType Type, bool IsNight), EnvironmentSettings> Known = new();
    static readonly ConcurrentDictionary<(EnvironmentType Type, bool IsNight), EnvironmentSettings> KnownWeekends = new();

    public static IReadOnlyDictionary<RoadSetType, RoadSetTextures> Surfaces => File.Value.Surfaces;
    public static Evening Evening => File.Value.Evening;
    public static IReadOnlyCollection<EnvironmentType> WeekendLands => File.Value.Weekends.Keys;

    /// <summary>The lands of weekends that the main road borrows.</summary>
    public static IReadOnlyList<EnvironmentType> IdleLands => File.Value.Idle.Except(WeekendLands).Any()
        ? throw new ReadableException("In content/environments/environments.json, \"idle\" names a land that \"weekends\" doesn't have.")
        : File.Value.Idle;

    /// <summary>The skies, and what stands on the horizon of each land.</summary>
    public static Model Horizons => Model.Load("models/roads/backdrop.glb.gz");

    /// <summary>The slots of the road's models whose names begin like this.</summary>
    public static HashSet<byte> SlotsOf(string kind) =>
        [.. Slots.Value.Index().Where(slot => slot.Item.StartsWith(kind, StringComparison.Ordinal)).Select(slot => (byte)slot.Index)];

    /// <summary>All slots of the road's models and of the garage's, still without colours.</summary>
    public static Palette NewPalette() => new(Slots.Value);

    public static EnvironmentSettings SceneryOf(RollScreenEnvironmentType type, bool isNight) =>
        Known.GetOrAdd((type, isNight), static key => Compose([File.Value.Base, File.Value.Environments[key.Type]], key.IsNight));

    /// <summary>The land of a weekend event. It may build on one of the main road's.</summary>
    public static EnvironmentSettings WeekendOf(EnvironmentType type, bool isNight) => KnownWeekends.GetOrAdd((type, isNight), static key =>
    {
        var land = File.Value.Weekends[key.Type];
        Layer[] below = land.Like is { } like ? [File.Value.Base, File.Value.Environments[like]] : [File.Value.Base];
        return Compose([.. below, land], key.IsNight);
    });

    /// <summary>A new one at every call, because a weather changes while it is shown.</summary>
    public static Weather WeatherOf(EnvironmentPropType type) => File.Value.Weathers[type] with { };

    static EnvironmentSettings Compose(Layer[] layers, bool isNight)
    {
        T Last<T>(Func<Layer, T?> pick) => layers.Select(pick).Last(value => value is not null)!;
        Dictionary<string, T> Merged<T>(Func<Layer, Dictionary<string, T>> pick) =>
            layers.SelectMany(pick).GroupBy(entry => entry.Key).ToDictionary(role => role.Key, role => role.Last().Value);

        var palette = NewPalette();
        foreach (var (slot, color) in Merged(layer => layer.Colours)) palette[slot] = color;
        if (isNight)
        {
            foreach (var (slot, color) in Merged(layer => layer.NightColours)) palette[slot] = color;
            foreach (var (slot, glow) in Merged(layer => layer.NightGlow)) palette.SetGlow(slot, glow);
        }

        var atmosphere = new Atmosphere
        {
            Palette = palette,
            IsNight = isNight,
            Sky = Backdrop(isNight ? ["sky", "stars", "clouds"] : ["sky", "clouds"]),
            Horizon = Backdrop(Last(layer => layer.Backdrop)),
        };
        atmosphere = layers.Aggregate(atmosphere, (lit, layer) => (isNight ? layer.Night : layer.Day).LayOver(lit));
        var weather = Last(layer => layer.Weather);
        return new()
        {
            Lighting = new(atmosphere, isNight ? [.. weather, EnvironmentPropType.FrontLight] : weather),
            Evening = layers.Aggregate(Evening, (usual, layer) => layer.Evening.LayOver(usual)),
            Surfaces = Last(layer => layer.Surfaces is [var path, var vegetation] ? new RoadSetProperties(path, vegetation) : null),
            Models = Merged(layer => layer.Props),
            Shares = Merged(layer => layer.Share),
        };
    }

    static Mesh[] Backdrop(string[] names) =>
        [.. names.SelectMany(name => Horizons.Nodes.Where(node => node.Name.StartsWith(name, StringComparison.Ordinal))).Select(node => node.Mesh!)];

    sealed record Catalogue(
        Layer Base,
        Evening Evening,
        Dictionary<RollScreenEnvironmentType, Layer> Environments,
        Dictionary<EnvironmentType, Layer> Weekends,
        EnvironmentType[] Idle,
        Dictionary<RoadSetType, RoadSetTextures> Surfaces,
        Dictionary<EnvironmentPropType, Weather> Weathers);

    sealed record Layer
    {
        public RollScreenEnvironmentType? Like { get; init; }
        public Dictionary<string, Color> Colours { get; init; } = [];
        public Dictionary<string, Color> NightColours { get; init; } = [];
        public Dictionary<string, float> NightGlow { get; init; } = [];
        public Dictionary<string, string[]> Props { get; init; } = [];
        public Dictionary<string, float> Share { get; init; } = [];
        public RoadSetType[]? Surfaces { get; init; }
        public string[]? Backdrop { get; init; }
        public EnvironmentPropType[]? Weather { get; init; }
        public Lights Day { get; init; } = new();
        public Lights Night { get; init; } = new();
        public Dusk Evening { get; init; } = new();
    }

    /// <summary>What a land's evening has of its own.</summary>
    sealed record Dusk
    {
        public Vector3? SunTint { get; init; }
        public Vector3? SkyTint { get; init; }
        public Vector3? Fog { get; init; }
        public Dictionary<string, Color> Colours { get; init; } = [];

        public Evening LayOver(Evening usual) => usual with
        {
            SunTint = SunTint ?? usual.SunTint,
            SkyTint = SkyTint ?? usual.SkyTint,
            Fog = Fog ?? usual.Fog,
            Colours = usual.Colours.Concat(Colours).GroupBy(colour => colour.Key).ToDictionary(slot => slot.Key, slot => slot.Last().Value),
        };
    }

    sealed record Lights
    {
        public Vector3? Sun { get; init; }
        public Vector3? Sky { get; init; }
        public Vector3? Ground { get; init; }
        public Vector3? Fog { get; init; }
        public Vector3? FogSun { get; init; }
        public Vector3? Lamp { get; init; }
        public float? FogDensity { get; init; }

        public Atmosphere LayOver(Atmosphere below) => below with
        {
            Sun = Sun ?? below.Sun,
            SkyLight = Sky ?? below.SkyLight,
            GroundLight = Ground ?? below.GroundLight,
            Fog = Fog ?? below.Fog,
            SunlitFog = FogSun ?? below.SunlitFog,
            Lamplight = Lamp ?? below.Lamplight,
            FogDensity = FogDensity ?? below.FogDensity,
        };
    }
}
