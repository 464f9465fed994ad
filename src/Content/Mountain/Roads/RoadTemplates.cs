namespace Hairpin.Content;

/// <summary>A template for every piece in pieces.json. Its marks are the children of "Marks".</summary>
static class RoadTemplates
{
    /// <summary>What stands at gentle places during a weekend event, where the main road has the signs of its features.</summary>
    static readonly Dictionary<EnvironmentType, string> EventSigns = new()
    {
        [EnvironmentType.Tokyo] = "neon_board",
        [EnvironmentType.America] = "billboard",
    };

    /// <summary>Degrees. Steeper pieces have sights of their own, which a sign would hide.</summary>
    const float GentleSlope = 6;

    [Assets]
    static IEnumerable<ObjectReference> All() =>
        RoadPiece.All.Select(piece => ObjectReference.Template(RoadSetPrefabLoader.ContainerKey, piece.Key, () => Build(piece)));

    static SceneObject Build(RoadPiece piece)
    {
        var root = new SceneObject(piece.Key);
        var marks = root.Add(new SceneObject("Marks"));
        foreach (var (name, position) in piece.Marks) marks.Add(new SceneObject(name) { Position = position });

        SceneObject Mark(string name) => marks.Find(name)!;

        var parts = new RoadSetParts
        {
            StartPoint = root.Add(new SceneObject("Start")).Transform,
            EndPoint = root.Add(new SceneObject("End") { Position = new(piece.Length, piece.Rise, 0) }).Transform,
            Spline = root.Add(Lane("Lane", piece.Spline, piece)).Require<Spline>(),
            Ground = root.Add(new SceneObject("Ground") { Components = { new RoadPieceBody(piece) } }),
            Environment = root.Add(Scenery(root, piece, Mark("feature"))),
            RoadReward = Mark("reward").Add(new RoadReward { VisualOf = RewardVisuals.Of }),
            QuestPoint = root.Add(CargoPlaces.Build(Mark("pickup"), Mark("drop"))),
            FeatureSign = _ => Mark("feature").Add(FacingTheCamera("feature_sign")),
            FeatureHighlight = _ => Mark("feature").Add(FacingTheCamera("halo")),
            Prepare = scenery => RoadPieceModel.Of(piece).Prepare(scenery),
        };
        var roadSet = root.Add(piece.OpponentSpline is { } rival
            ? new RaceRoadSet(parts, root.Add(Lane("OpponentLane", rival, piece)).Require<Spline>())
            : new RoadSet(parts));
        root.Add(new RollScreenRoadBlendMaterial(roadSet));
        if (piece.OpponentSpline is null) RoadEnds.AddTo(root, marks);
        else RaceLines.AddTo(marks);
        return root;
    }

    static SceneObject Lane(string name, Vector3[] points, RoadPiece piece) => new(name)
    {
        Components = { new Spline(points), new RoadWidthController() },
        Children =
        {
            piece.Widths.Select(width => new SceneObject("Width")
            {
                Position = new(width[0], 0, 0),
                Components = { new RoadWidthSegment { MinZ = width[1], MaxZ = width[2] } },
            }),
        },
    };

    static RoadEnvironmentController Scenery(SceneObject root, RoadPiece piece, SceneObject signPlace) => new()
    {
        BaseTrees = root.Add(Props("Vegetation", new(piece, PropGroup.Vegetation))),
        BaseProps = root.Add(Props("Props", new(piece, PropGroup.Things))),
        Themes =
        [
            .. from sign in EventSigns
               where piece.Slope <= GentleSlope
               let board = signPlace.Add(FacingTheCamera(sign.Value))
               select new EventThemeOverride($"{sign.Key}", board, replaceTrees: false, replaceProps: false),
        ],
    };

    static SceneObject Props(string name, RoadSetRollScreenEnvironment props) => new(name) { Components = { props } };

    static SceneObject FacingTheCamera(string model) =>
        new(model) { Angles = new(0, RoadProps.FacingTheCamera, 0), Children = { RoadProps.Show(model) } };
}
