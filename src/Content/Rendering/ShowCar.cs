/*
 * Keeps a car's visual on the road at the mountain's current distance, posed by calculation alone.
 * Show is the way in: it makes the component, adds it to the visual's root and loads the look of
 * the level's car. After that LateFrame sets the pose from two points of the road and turns the
 * wheels, while SetWear and SwitchLightsOn work on the same object and its children.
 */
namespace Hairpin.Content;

/// <summary>A dressed car that rolls along the road with a stage's camera. It has no physics: it is there to be looked at.</summary>
sealed class ShowCar : Component
{
    readonly MountainManager _mountain;
    readonly CarVisual _visual;
    readonly CarModel _model;

    ShowCar(MountainManager mountain, CarType type)
    {
        _mountain = mountain;
        _visual = new CarVisual(type);
        _model = CarModel.Of(type);
    }

    /// <summary>Metres ahead of the place that the camera follows, and to the right of the lane.</summary>
    public Vector2 Offset { get; set; }

    public MeshRenderer Body => _visual.Body;

    /// <summary>
    /// The level must have a row in the database. The row is set before Initialize, which takes no
    /// argument.
    /// </summary>
    public static ShowCar Show(Stage stage, MountainManager mountain, int level)
    {
        var row = stage.Get<ILevelDatabaseProvider>().GetLevelDataByID(level)!;
        var car = new ShowCar(mountain, row.CarType);
        stage.Show(car._visual.Root.With(car));
        car._visual.Loader.LevelData = row;
        car._visual.Loader.Initialize();
        return car;
    }

    /// <summary>
    /// Reaches the renderers that exist at the time of the call. Dirt goes to the whole part, rust
    /// to its single slots, scaled by their share: rust 1 on a share of 0.5 gives 0.5.
    /// </summary>
    public void SetWear(float rust, float dirt)
    {
        foreach (var part in GetAllInChildren<MeshRenderer>())
        {
            part.Overrides.SetFloat(Material.Dirt, dirt);
            foreach (var (slot, share) in CarSurfaces.Rusting) part.OverridesOf(slot).SetFloat(Material.Rust, rust * share);
        }
    }

    /// <summary>
    /// Each call adds a headlight and two tail lamps, so call it once for a car. The model's box
    /// gives their places: its largest Z is the front, its smallest the rear.
    /// </summary>
    public void SwitchLightsOn()
    {
        var headlights = new Light { Type = LightType.Spot, Intensity = 2.2f, Range = 30 };
        SceneObject.Add(new SceneObject("Headlights") { Position = new(0, 0.8f, _model.Box.Max.Z), Components = { headlights } });
        foreach (var side in (float[])[-0.58f, 0.58f])
        {
            var glare = new Light { Color = Color.Hex(0xff3020), Range = 3, Intensity = 0.8f, FlareSize = 0.9f };
            SceneObject.Add(new SceneObject("Tail lamp") { Position = new(side, 0.75f, _model.Box.Min.Z), Components = { glare } });
        }
    }

    protected override void LateFrame()
    {
        var x = _mountain.CurrentDistance + Offset.X;
        // The first wheel must be a front one and the last a rear one. If either has no road under
        // it, the car keeps its last pose and its wheels stand still for this frame.
        if (OnRoad(x + _model.Wheels[0].Z) is not { } front || OnRoad(x + _model.Wheels[^1].Z) is not { } rear) return;

        var rotation = Rotation.Look(front - rear);
        // The front point lies under the front axle, so the root goes back by that wheel's Z along
        // the car's own direction: with the wheel at 1.3, the root ends up 1.3 behind the point.
        Transform.SetPose(front + rotation.Rotate(new Vector3(Offset.Y, 0, -_model.Wheels[0].Z)), rotation);
        // The angle comes from the whole distance, not from a sum over frames, so skipped frames
        // leave no error. At x = 10 and a radius of 0.4 it is 25 radians, or about 1432 degrees.
        for (var i = 0; i < _model.Wheels.Count; i++)
            _visual.Wheels[i].Transform.LocalRotation = Rotation.Euler(x / _model.Wheels[i].Radius * Maths.Rad2Deg, 0, 0);
    }

    static Vector3? OnRoad(float x) => RoadPoint.At(x)?.Position;
}
