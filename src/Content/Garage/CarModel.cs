using System.Collections.Concurrent;
using System.Text;
using Newtonsoft.Json;

namespace Hairpin.Content;

/// <summary>One car body as tools/cars made it: its sizes, the styles of its slots, and its meshes. Shared by all games.</summary>
public sealed class CarModel
{
    /// <summary>What the names of a bumper's markers hold.</summary>
    public const string ExhaustMarker = ".exhaust_point", PlateMarker = ".plate_point";

    /// <summary>What the names of all luggage begin with.</summary>
    public const string LuggagePrefix = "luggage:";

    /// <summary>What is there to be printed on, and always the same shape.</summary>
    public const string PlateNode = "plate:plate", FlagNode = "flag:pennant";

    /// <summary>Where a wheel stands and how big it is.</summary>
    /// <param name="Name">fl, fr, rl, rr; a middle axle has ml and mr.</param>
    public sealed record Wheel(string Name, float X, float Z, float Radius, float Width)
    {
        public Vector3 Hub => new(X, Radius, Z);
        public bool IsFront => Name[0] == 'f';
    }

    sealed record Size(float Rear, float Front, float HalfWidth, float Low, float High);

    sealed record Facts(Wheel[] Wheels, Size Box, Dictionary<string, string[]> Slots);

    static readonly ConcurrentDictionary<CarType, CarModel> Loaded = new();

    readonly Facts _facts;
    readonly Lazy<Model> _model;
    readonly Lazy<Mesh> _body;

    CarModel(CarType type)
    {
        Type = type;
        _facts = ContentFiles.Read($"models/cars/{type}.json", file => JsonConvert.DeserializeObject<Facts>(Encoding.UTF8.GetString(file)));
        _model = new(() => CarSurfaces.Finish(Model.Read($"models/cars/{type}.glb")));
        _body = new(() => CarSurfaces.WithEachIndicator(Model["body"].Mesh!));
    }

    /// <summary>The bodies of the main road's cars.</summary>
    public static IReadOnlyList<CarType> RoadTypes { get; } =
        [.. Enum.GetValues<CarType>().Where(type => $"{type}".StartsWith("PS_", StringComparison.Ordinal))];

    /// <summary>All bodies that there are models of: those of the main road, then those of the weekends.</summary>
    public static IReadOnlyList<CarType> Types { get; } =
    [
        .. RoadTypes,
        CarType.EC_J001, CarType.EC_J002, CarType.EC_J003, CarType.EC_A001, CarType.EC_A002, CarType.EC_A003,
    ];

    public CarType Type { get; }

    /// <summary>Front to rear, left before right.</summary>
    public IReadOnlyList<Wheel> Wheels => _facts.Wheels;

    /// <summary>The body without wheels and parts. The ground is at y = 0.</summary>
    public Bounds Box =>
        new(new(-_facts.Box.HalfWidth, _facts.Box.Low, _facts.Box.Rear), new(_facts.Box.HalfWidth, _facts.Box.High, _facts.Box.Front));

    /// <summary>The styles of each slot, the stock one first. A part's node is named "slot:style".</summary>
    public IReadOnlyDictionary<string, string[]> Slots => _facts.Slots;

    /// <summary>The slots whose items are parts of the model.</summary>
    public IEnumerable<CustomizationType> PartSlots =>
        Slots.Keys.Select(TypeOf).Except([CustomizationType.Plate, CustomizationType.Flag]);

    /// <summary>Meshes and markers. The first use reads the file, so leave that to <see cref="ReadFiles"/>.</summary>
    public Model Model => _model.Value;

    /// <summary>The body, with a slot for the indicators of each side.</summary>
    public Mesh Body => _body.Value;

    public static CarModel Of(CarType type) => Loaded.GetOrAdd(type, static type => new(type));

    /// <summary>"roof_rack" is <see cref="CustomizationType.Roofrack"/>.</summary>
    public static CustomizationType TypeOf(string slot) => Enum.Parse<CustomizationType>(slot.Replace("_", ""), ignoreCase: true);

    /// <summary>Reads the meshes and the prints that the car comes with, on any thread.</summary>
    public void ReadFiles()
    {
        _ = Body;
        CarPrints.ReadFiles(Type);
    }

    /// <summary>centre_of_mass, look_at_point, roof_load_point, or earn_point_ with left or right and _start or _end.</summary>
    public Vector3 Marker(string name) => Model[name].Position;

    public IReadOnlyList<string> StylesOf(CustomizationType type) => Slots[SlotOf(type)];

    public ModelNode Part(CustomizationType type, string style) => Model[$"{SlotOf(type)}:{style}"];

    string SlotOf(CustomizationType type) => Slots.Keys.First(slot => TypeOf(slot) == type);
}
