/*
 * Puts a cube and a car on an oval lane and lets the cube lead. Build gives DVK_GameBuilder a
 * template for each, and Hunt spawns the cube before the car, since Send needs the cube to steer
 * by. Circling then moves the cube by its gap to the player's car. A swapped car goes through Send
 * as well, because the steering parts hang on the car itself. Chase plays this through as a stage.
 */
namespace Hairpin.Content;

/// <summary>A car runs after a cube that circles the yard. It can be sent back to its start, or swapped for another one at full speed.</summary>
static class GuideYard
{
    public const string Name = "Chase";

    static readonly CarType First = CarType.PS_003, Second = CarType.PS_006;

    public static SceneObject Build()
    {
        var hunt = new Hunt();
        return Yard.Build(
            Name, new(260, 260),
            YardShapes.Lane(Circling.Way, 12, isRound: true),
            new SceneObject("Hunt").With(new DVK_GameBuilder
            {
                defaultVehiclePrefab = new Template($"{First}", () => YardCar.Build(First)),
                defaultGuideCubePrefab = new Template("Cube", Cube),
            }),
            new SceneObject("Hunter").With(hunt),
            Yard.Panel("The car follows the cube by itself",
                ("To the start", Theme.Purple, () => DVK_GameBuilder.Instance.RespawnVehicle()),
                ("Swap cars", Theme.Yellow, hunt.Swap)));
    }

    static SceneObject Cube() => new SceneObject("Cube").With(
        YardShapes.Box(new(2), "gold"), new DVK_SteeringGuideCube { AutoRegister = false }, new Circling());

    /// <summary>Lays the trail: the cube goes round the lane, flees from a hunter, and waits for one who falls behind.</summary>
    sealed class Circling : Component
    {
        /// <summary>
        /// The pace is 13 times (30 - gap) / 15, with that factor held between 0 and 1.6: 13 m/s at
        /// a gap of 15, 20.8 at 6 or nearer, none from 30 on.
        /// </summary>
        const float Speed = 13, Fastest = 1.6f, LostAt = 30, FleesAt = 15;

        public static readonly Vector3[] Way = YardShapes.Oval(straight: 60, radius: 45);

        /// <summary>
        /// Distance covered since the start, with all laps in it.
        /// </summary>
        float _gone;

        protected override void Frame()
        {
            // Without a player's car the cube measures to itself, so the gap is 0 and it runs at
            // its fastest.
            var hunter = DVK_SceneManager.Instance.ActivePlayerVehicle?.Transform ?? Transform;
            var gap = Vector3.Distance(hunter.Position, Transform.Position);
            _gone += Speed * Maths.Clamp((LostAt - gap) / (LostAt - FleesAt), 0, Fastest) * Time.Delta;
            var left = _gone;
            // Takes side after side off the distance until the rest fits into one, and goes round
            // again for further laps. With sides of 10 and 25 to go, it ends halfway along the
            // third.
            for (var i = 0; ; i = (i + 1) % Way.Length)
            {
                var (from, to) = (Way[i], Way[(i + 1) % Way.Length]);
                var length = Vector3.Distance(from, to);
                if (left < length)
                {
                    Transform.Position = Vector3.Lerp(from, to, left / length);
                    return;
                }
                left -= length;
            }
        }
    }

    /// <summary>Sets each new car on the cube's trail.</summary>
    sealed class Hunt : Component
    {
        bool _isFirst = true;

        public void Swap()
        {
            // The field is flipped before it is read: it starts true, so the first press brings
            // Second and the next one First.
            var type = (_isFirst = !_isFirst) ? First : Second;
            if (DVK_GameBuilder.Instance.SwitchVehicle(new Template($"{type}", () => YardCar.Build(type))) is { } car) Send(car);
        }

        protected override void Started()
        {
            var builder = DVK_GameBuilder.Instance;
            builder.SpawnDefaultGuideCube();
            // Twelve short of where the cube sets out, so the gap is under 15 and the cube flees
            // from the beginning.
            var start = Circling.Way[0] - 12 * Vector3.UnitX;
            if (builder.SpawnVehicle(builder.defaultVehiclePrefab, start, Rotation.Euler(0, 90, 0)) is { } car) Send(car);
        }

        static void Send(DVK_CarControllerV4 car)
        {
            var eye = car.SceneObject.Add(new SceneObject("Look at"));
            var placement = eye.Add(new DVK_LookAtSteeringSystem());
            placement.Initialize(car, eye.Transform, provider: null);
            placement.Enable();
            car.OverrideInputs(new() { throttleInput = 0.6f });
            var steering = car.SceneObject.Add(new DVK_GuideCubeSteeringSystem());
            steering.Initialize(car, DVK_GameBuilder.Instance.CurrentGuideCube!.Transform, car.Transform);
            steering.Enable();
        }
    }

    [Stage("Chase")]
    static async Task Chase(Stage stage)
    {
        Yard.Show(stage, Build);
        await stage.Step("after the cube", 0);
        var builder = DVK_GameBuilder.Instance;
        var car = builder.CurrentVehicle!;
        // Asks the builder anew at each call, since a swap replaces CurrentVehicle.
        float Gap() => Vector3.Distance(builder.CurrentVehicle!.Transform.Position, builder.CurrentGuideCube!.Transform.Position);
        var ahead = car.GetInChildren<DVK_LookAtSteeringSystem>()!;
        bool IsUnderway() => car.speed > 20 && ahead.Transform.LocalPosition.Z > 0.8f;
        stage.Check(await Wait.Until(IsUnderway, limitSeconds: 15), "the car follows it, and at speed looks further ahead");
        await Wait.Seconds(4);
        stage.Check(Gap() < 40, $"it keeps up, {Gap():0} m behind");

        // Noted before the tap, because the new car is measured against the old one: after 50 km/h
        // it must do more than 30.
        var (place, speed) = (car.Transform.Position, car.speed);
        await StageFinger.Tap("Swap cars");
        await stage.Step("another car takes over", 0.2);
        var next = builder.CurrentVehicle!;
        stage.Check(next != car && next.speed > speed * 0.6f, $"it goes on at {next.speed:0} km/h after {speed:0}");
        stage.Check(Vector3.Distance(next.Transform.Position, place) < 20, "from the same place");

        await Wait.Seconds(3);
        builder.RespawnVehicle();
        await stage.Step("back to the start", 0.1);
        stage.Check(Vector3.Distance(next.Transform.Position, builder.SpawnPosition) < 2 && next.speed < 10, "it stands where the first one began");
    }
}
