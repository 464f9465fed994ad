namespace Hairpin.Content;

/// <summary>Lets the player's cars carry cargo.</summary>
static class CarCargo
{
    /// <summary>The truck carries everything on its box, not over the cab.</summary>
    const float MiddleOfBox = -1.1f;

    public static void Fit(CarVisual visual, CarModel model) => visual.Root.Add(new RoadQuestCargoController { Cargo = Load(visual, model) });

    public static RoadQuestCargo Load(CarVisual visual, CarModel model)
    {
        SceneObject[] posts = [.. Enumerable.Range(0, 4).Select(_ => RoadProps.Show("cargo_post"))];
        var rack = new SceneObject("Rack") { Children = { RoadProps.Show("cargo_rack"), posts } };
        var place = model.Marker("roof_load_point") with { Y = 0 };
        if (model.Type == CarType.PS_011) place.Z = MiddleOfBox;
        var cargo = new RoadQuestCargo
        {
            Body = visual.Body.SceneObject,
            BuildPiece = type => RoadProps.Show(CargoPlaces.ModelOf(type)),
            Rack = rack,
            Posts = posts,
            LuggagePrefix = "luggage:",
        };
        visual.Root.Add(new SceneObject("Cargo") { Position = place, Children = { rack } }.With(cargo));
        return cargo;
    }
}
