using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>A scene as a content pack describes it: which of the game's templates stand where.</summary>
sealed record PackScene(
    [property: JsonProperty(Required = Required.Always)] IReadOnlyList<PackScene.Thing> Objects)
{
    /// <summary>One object. Whatever a file says, it is a place and a size in which a game can go on.</summary>
    public sealed record Thing
    {
        const float FurthestMetres = 10_000, Smallest = 0.01f, Largest = 100;

        /// <summary>A container path, a slash and a key: "MountainRoads-RoadSets/RP_01".</summary>
        [JsonProperty(Required = Required.Always)]
        public required string Asset { get; init; }

        /// <summary>In metres: right, up and ahead.</summary>
        public float[] Position { get; init; } = [0, 0, 0];

        /// <summary>In degrees.</summary>
        public float[] Angles { get; init; } = [0, 0, 0];

        public float Scale { get; init; } = 1;

        public SceneObject Place(SceneObject instance)
        {
            instance.Transform.LocalPosition = Vector(Position, FurthestMetres);
            instance.Transform.LocalEulerAngles = Vector(Angles, 360);
            if (Scale is not (>= Smallest and <= Largest)) throw new ReadableException($"{Asset} can't have a scale of {Scale}.");
            instance.Transform.LocalScale = new(Scale);
            return instance;
        }

        Vector3 Vector(float[] numbers, float limit) =>
            numbers is [var x, var y, var z] && numbers.All(number => MathF.Abs(number) <= limit)
                ? new(x, y, z)
                : throw new ReadableException($"{Asset} can't stand at {string.Join(", ", numbers)}.");
    }

    /// <summary>Loads every template beside the frames, and then builds the sleeping objects. They hold their templates.</summary>
    public async Task<List<SceneObject>> Build(CancellationToken token)
    {
        List<SceneObject> built = [];
        List<(string Container, string Key)> held = [];
        try
        {
            foreach (var thing in Objects)
            {
                var address = AddressOf(thing);
                var template = await ProjectBuilder.LoadGameAssetAsync<Template>(address.Container, address.Key, token);
                token.ThrowIfCancellationRequested();
                if (template is null) throw new ReadableException($"The asset {thing.Asset} can't be loaded.");
                held.Add(address);
                built.Add(thing.Place(template.Build().With(new HeldAsset(address))));
            }
            return built;
        }
        catch
        {
            // The assets of a scene that was never enabled aren't released by its components.
            foreach (var (container, key) in held) ProjectBuilder.ReleaseGameAsset(container, key);
            throw;
        }
    }

    /// <summary>A pack furnishes scenes. It starts no modes.</summary>
    static (string Container, string Key) AddressOf(Thing thing) => thing.Asset.Split('/') is [var container, var key]
        && container != BuilderManager.Templates && ProjectBuilder.HasGameAsset(container, key)
            ? (container, key)
            : throw new ReadableException($"There is no asset {thing.Asset} to build a scene of.");
}
