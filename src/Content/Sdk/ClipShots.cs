namespace Hairpin.Content;

/// <summary>
/// Films the game's cars on its roads. Each shot has a stretch of road, a car and a camera of its own, far from the road on which the player
/// drives. What the next clip shows is drawn and read beforehand.
/// </summary>
sealed class ClipShots(
    ILevelDatabaseProvider levels, [Inject("totalRewardedCount")] GenericParameter<int> clipsSeen)
{
    static readonly Vector3 FarFromTheRoad = new(0, -4000, 0);

    const float MetresPerSecond = 13;
    const float Seconds = 3;

    /// <summary>The road before and behind the place that is shown.</summary>
    const string Approach = "RP_Base";

    /// <summary>No bridge: its railing hides the car.</summary>
    static readonly string[] Places = ["RP_03", "RP_026", "RP_06", "RP_07", "RP_014", "RP_017", "RP_018", "RP_024", "RP_025"];

    /// <summary>Where the camera stands and what it looks at, seen from the car: metres to its right, up and ahead.</summary>
    static readonly (Vector3 From, Vector3 To, Vector3 Target, bool Rides)[] Moves =
    [
        (new(5.4f, 1.2f, 6.2f), new(5.6f, 2, 3.4f), new(0, 1.1f, 0), Rides: true),
        (new(4.2f, 0.9f, 0), new(4.2f, 1.3f, 0), new(0, 0.8f, 0), Rides: false),
        (new(2.4f, 2.6f, -8), new(3.8f, 5, -7.6f), new(0, 1.6f, 1), Rides: true),
    ];

    IReadOnlyList<Take> _takes = [];

    sealed record Take(LevelData Level, EnvironmentSettings Scenery, RoadPiece[] Road, Action<Text> Name);

    /// <summary>
    /// Takes a land and a car that the player doesn't know yet and one of all cars, each in turn, and returns the work of reading their files,
    /// for any thread. It happens beside the drive, and so leaves the drive's dice alone.
    /// </summary>
    public Action DrawNext()
    {
        var all = levels.GetMainFunnelLevelDataList();
        // However many there were: a number from a damaged saved game chooses as well as any.
        var clip = (int)((uint)clipsSeen.Value % 10_000);
        // The very next car stays a surprise for the roll.
        List<LevelData> ahead = [.. all.Where(level => level.LevelID > levels.GetReachedMaxLevelID() + 1)];
        List<LevelData> newLands =
        [
            .. ahead.DistinctBy(level => level.RollScreenEnvironmentType)
                .ExceptBy(all.Except(ahead).Select(level => level.RollScreenEnvironmentType), level => level.RollScreenEnvironmentType),
        ];
        List<Take> takes = [NewLand(), NewCar(), AnyCar(shot: 2)];
        return () =>
        {
            foreach (var take in takes)
            {
                CarModel.Of(take.Level.CarType).ReadFiles();
                foreach (var piece in take.Road) RoadPieceModel.Of(piece).PropsIn(take.Scenery, PropGroup.All, dressing: 0);
            }
            _takes = takes;
        };

        Take NewLand()
        {
            if (newLands.Count == 0) return AnyCar(shot: 0);
            var level = newLands[clip % newLands.Count];
            return Film(level, shot: 0, text => text.SetTerm("Clip/Soon", Localization.Translate($"Roll/{level.RollScreenEnvironmentType}")));
        }

        Take NewCar()
        {
            if (ahead.Count == 0) return AnyCar(shot: 1);
            var level = ahead[5 * clip % ahead.Count];
            return Film(level, shot: 1, text => text.SetTerm("Clip/Soon", level.CarName));
        }

        Take AnyCar(int shot) => Film(all[(7 * clip + 4 * shot) % all.Count], shot, text => text.Term = $"Clip/Caption{(clip + shot) % 3 + 1}");

        Take Film(LevelData level, int shot, Action<Text> name)
        {
            string[] road = [Approach, Places[(4 * clip + 2 * shot) % Places.Length], Approach];
            var scenery = Environments.SceneryOf(level.RollScreenEnvironmentType, isNight: false);
            return new(level, scenery, [.. road.Select(key => RoadPiece.Find(key)!)], name);
        }
    }

    public IReadOnlyList<ClipScene.Shot> Film()
    {
        if (_takes.Count == 0) DrawNext()();
        return [.. _takes.Select((take, index) => Film(take, Moves[index]))];
    }

    static ClipScene.Shot Film(Take take, (Vector3 From, Vector3 To, Vector3 Target, bool Rides) move)
    {
        var set = new SceneObject("Clip") { Active = false, Position = FarFromTheRoad };
        var points = new List<Vector3>();
        var start = Vector3.Zero;
        foreach (var piece in take.Road)
        {
            set.Add(Land(piece, take.Scenery, start));
            points.AddRange(piece.Spline.Skip(points.Count > 0 ? 1 : 0).Select(point => start + point));
            start += new Vector3(piece.Length, piece.Rise, 0);
        }
        var lane = new Spline(points);
        set.Add(new SceneObject("Lane").With(lane));

        var visual = new CarVisual(take.Level.CarType);
        visual.Loader.LevelData = take.Level;
        AtTheWheel.Seat(visual.Root, CarModel.Of(take.Level.CarType).Model);
        var wheels = CarModel.Of(take.Level.CarType).Wheels;
        set.Add(visual.Root);
        var camera = new Camera { FieldOfView = 56, FarClip = 220, Atmosphere = take.Scenery.Lighting.Atmosphere, Priority = 1000 };
        var eye = set.Add(new SceneObject("Camera").With(camera));

        var middle = take.Road[0].Length + take.Road[1].Length / 2;
        var isDressed = false;
        return new(set, share =>
        {
            if (!isDressed) visual.Loader.ApplyRandomCustomizations();
            isDressed = true;
            var way = (share - 0.5f) * Seconds * MetresPerSecond;
            var car = Pose(middle + way);
            visual.Root.Transform.SetPose(car.Position, car.Rotation);
            for (var i = 0; i < wheels.Count; i++)
                visual.Wheels[i].Transform.LocalRotation = Rotation.Euler(way / wheels[i].Radius * Maths.Rad2Deg % 360, 0, 0);

            var (stand, turn) = move.Rides ? car : Pose(middle);
            var from = stand + turn.Rotate(Vector3.Lerp(move.From, move.To, share));
            var target = car.Position + car.Rotation.Rotate(move.Target);
            eye.Transform.SetPose(from, Rotation.Look(target - from));
        }, take.Name);

        (Vector3 Position, Quaternion Rotation) Pose(float distance) =>
            (lane.PositionAtDistance(distance), Rotation.Look(lane.TangentAtDistance(distance)));
    }

    static SceneObject Land(RoadPiece piece, EnvironmentSettings scenery, Vector3 start)
    {
        var model = RoadPieceModel.Of(piece);
        var land = new SceneObject(piece.Key) { Position = start };
        foreach (var part in model.Parts) land.Add(new MeshRenderer { Mesh = part });
        land.Add(new PropRenderer { Props = model.PropsIn(scenery, PropGroup.All, dressing: 0), Palette = scenery.Palette });
        return land;
    }
}
