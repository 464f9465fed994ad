namespace Hairpin.Content;

/// <summary>Lets the player's cars carry cargo.</summary>
static class CarCargo
{
    /// <summary>
    /// In metres from the car's middle. Between its bars and its tailgate the pickup has just the room for a rack; the truck's box has a wing.
    /// </summary>
    static readonly Dictionary<CarType, float> MiddlesOfBeds = new() { [CarType.PS_006] = -1.76f, [CarType.PS_011] = -0.8f };

    /// <summary>Returns what the load stands on.</summary>
    public static SceneObject Fit(CarVisual visual, CarModel model)
    {
        var cargo = Load(visual, model);
        visual.Root.Add(new RoadQuestCargoController { Cargo = cargo });
        return cargo.SceneObject;
    }

    public static RoadQuestCargo Load(CarVisual visual, CarModel model)
    {
        SceneObject[] posts = [.. Enumerable.Range(0, 4).Select(_ => RoadProps.Show("cargo_post"))];
        var rack = new SceneObject("Rack") { Active = false, Children = { RoadProps.Show("cargo_rack"), posts } };
        var place = model.Marker("roof_load_point") with { Y = 0 };
        if (MiddlesOfBeds.TryGetValue(model.Type, out var middle)) place.Z = middle;
        var cargo = new RoadQuestCargo
        {
            Body = visual.Body.SceneObject,
            BuildPiece = type => RoadProps.Show(CargoPlaces.ModelOf(type)),
            Rack = rack,
            Posts = posts,
            LuggagePrefix = CarModel.LuggagePrefix,
        };
        visual.Root.Add(new SceneObject("Cargo") { Position = place, Children = { rack } }.With(cargo));
        return cargo;
    }
}
