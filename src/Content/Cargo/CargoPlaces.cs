namespace Hairpin.Content;

/// <summary>The places beside the road at which cargo is taken and left: each kind has its own two, which are found in every land.</summary>
static class CargoPlaces
{
    /// <summary>From the middle of a place, which stands back from the road, to the cargo that lies before it.</summary>
    static readonly Vector3 BesideRoad = new(0, 0.05f, 0);

    static readonly Vector3 BackFromRoad = new(0, 0, 1.5f);

    public static readonly IReadOnlyList<RoadQuestType> Kinds = [.. Enum.GetValues<RoadQuestType>().Where(kind => kind != RoadQuestType.None)];

    /// <summary>The name of a cargo among the models of tools/roads/props.</summary>
    public static string ModelOf(RoadQuestType cargo) => $"cargo_{cargo.ToString().ToLowerInvariant()}";

    public static RoadQuestPoint Build(SceneObject pickup, SceneObject drop) => new()
    {
        Visuals = Kinds.ToDictionary(
            kind => kind, kind => new MountainEventVisuals(Place(pickup, kind, isPickup: true), Place(drop, kind, isPickup: false))),
    };

    static RoadQuestVisual Place(SceneObject mark, RoadQuestType cargo, bool isPickup)
    {
        var name = isPickup ? "pickup" : "drop";
        return mark.Add(new SceneObject($"{cargo}") { Active = false }).Add(new RoadQuestVisual
        {
            Build = place =>
            {
                place.Add(new SceneObject("Place") { Position = BackFromRoad, Children = { RoadProps.Show($"{ModelOf(cargo)}_{name}") } });
                var load = place.Add(new SceneObject("Load") { Position = BesideRoad, Angles = new(0, 90, 0), Children = { RoadProps.Show(ModelOf(cargo)) } });
                var halo = place.Add(RoadProps.Show("halo"));
                return isPickup ? new([load], [], halo) : new([], [load], halo);
            },
        });
    }
}
