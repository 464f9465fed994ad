namespace Hairpin.Content;

/// <summary>
/// Gives the road ahead the look of a wall wherever it is too steep for the power that the car has now: a warning sign, and chevrons on the
/// ground. Who buys enough power sees them go.
/// </summary>
sealed class SteepMarks : Component
{
    /// <summary>Metres from chevron to chevron, and the distance behind and ahead of the car in which there are any.</summary>
    const int Spacing = 6, Behind = 12, Ahead = 90;

    /// <summary>Degrees from which a piece has a sign of its own.</summary>
    const float AnnouncedSlope = 17;

    /// <summary>A car creeps, at 4 km/h at most, where the road is less than so many degrees flatter than the steepest that it climbs.</summary>
    const float CreepDegrees = 2.5f;

    /// <summary>From the car's lane, to the driver's right. The sign stands on the other side, where the camera looks.</summary>
    const float ChevronSide = 2.2f, SignSide = -4.4f;

    /// <summary>In a race, where the walls have such marks painted in the middle of the lane, and the rival drives beside it.</summary>
    const float RaceChevronSide = 0, RaceSignSide = -8.2f;

    /// <summary>Metres from the first chevron to the sign: a car that comes to a stand at the one must not hide the other.</summary>
    const float SignAhead = 5;

    /// <summary>Metres along the road in which the sign and a milestone's board would cover each other.</summary>
    const float BoardRoom = 4.5f;

    static readonly Color OnSnow = Color.Hex(0xe8452c), Elsewhere = Color.White;

    [Inject] ILevelSettingsProvider _stats = null!;

    (int Step, double Power) _shown;

    public required SceneObject Sign { get; init; }
    public required SceneObject[] Chevrons { get; init; }
    public required Material Paint { get; init; }

    [Resident(Home.Climb | Home.Race)]
    static SceneObject Build()
    {
        var paint = new Material("Road paint", Shading.Mark);
        var look = Chevron(paint);
        var marks = new SteepMarks
        {
            Paint = paint,
            Sign = RoadProps.Show("steep_sign"),
            Chevrons = [.. Enumerable.Range(0, (Behind + Ahead) / Spacing)
                .Select(_ => new SceneObject("Chevron").With(new MeshRenderer { Mesh = look }))],
        };
        return new("Steep marks") { Components = { marks }, Children = { marks.Chevrons, marks.Sign } };
    }

    protected override void Frame()
    {
        if (DVK_GameInputProvider.CarOnRoad is not { } car || EventManager.MountainManager is not { } mountain) return;
        var now = ((int)(car.Transform.Position.X / Spacing), _stats.GetFinalPower());
        if (now == _shown) return;

        _shown = now;
        Sign.Active = false;
        var first = _shown.Step - Behind / Spacing;
        var follows = IsTooSteep(mountain, (first - 1) * Spacing);
        foreach (var (index, chevron) in Chevrons.Index())
        {
            var x = (first + index) * Spacing;
            var isSteep = IsTooSteep(mountain, x);
            chevron.Active = isSteep;
            if (isSteep) Mark(PieceAt(mountain, x), x, chevron, isFirst: !follows);
            follows = isSteep;
        }
    }

    void Mark(RoadSetInfo info, float x, SceneObject chevron, bool isFirst)
    {
        var piece = RoadPiece.Find(info.AddressableKey)!;
        var isRace = piece.OpponentSpline is not null;
        chevron.Active = piece.TakesPaintAt(x - info.CumulativeStart) && !(isRace && piece.Slope >= AnnouncedSlope);
        Place(chevron, x, isRace ? RaceChevronSide : ChevronSide);
        Paint.SetColor(Material.BaseColor, (info.RoadSetProperties.roadPathType == RoadSetType.Snow ? OnSnow : Elsewhere).WithAlpha(0.9f));
        if (!isFirst || Sign.Active || piece.Slope >= AnnouncedSlope) return;

        Sign.Active = true;
        Place(Sign, PastTheBoards(x + SignAhead), isRace ? RaceSignSide : SignSide);
        Sign.Transform.Rotation = Rotation.Euler(0, RoadProps.FacingTheCamera, 0);
    }

    static float PastTheBoards(float x)
    {
        var boards = Scene.FindAll<MilestoneSign>().Select(board => board.Transform.Position.X);
        return boards.Where(board => MathF.Abs(board - x) < BoardRoom).Select(board => board + BoardRoom).Append(x).Max();
    }

    static RoadSetInfo PieceAt(MountainManager mountain, float x) => mountain.RoadSetInfos[mountain.FindRoadSetInfoIndexForDistance(x)];

    static void Place(SceneObject mark, float x, float side)
    {
        var road = RoadPoint.At(x)!.Value;
        mark.Transform.SetPose(road.Position + road.Facing.Rotate(new(side, 0, 0)), road.Facing);
    }

    static Mesh Chevron(Material paint)
    {
        Vector3[] arm = [new(0, 0.03f, 0.9f), new(0, 0.03f, 1.5f), new(0.7f, 0.03f, 0.6f), new(0.7f, 0.03f, 0)];
        var corners = arm.Concat(arm.Select(corner => corner with { X = -corner.X }));
        Vertex[] vertices = [.. corners.Select(corner => new Vertex(corner, Vector3.UnitY, Color.White))];
        return new("Chevron", vertices, [0, 1, 2, 0, 2, 3, 4, 6, 5, 4, 7, 6], [paint]);
    }

    bool IsTooSteep(MountainManager mountain, float x)
    {
        // Nobody climbs the road before a mountain's foot, or before the line of a race.
        if (x < RaceTelemetryDistance.GetStartDistanceMeters(fallback: 0) || RoadPoint.At(x) is not { } road) return false;

        var left = (float)_stats.GetFinalPower() - mountain.GetTerrainDifficultyAhead(x);
        return MathF.Asin(road.Direction.Y) * Maths.Rad2Deg > CarPresets.SteepestClimb(left) - CreepDegrees;
    }
}
