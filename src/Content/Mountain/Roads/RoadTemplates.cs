namespace Hairpin.Content;

/// <summary>A template for every piece in pieces.json. Its marks are the children of "Marks".</summary>
static class RoadTemplates
{
    /// <summary>The middle of the sign's board.</summary>
    const float BoardHeight = 1.55f;

    /// <summary>A feature opens where its piece begins. All pieces have the same verge there.</summary>
    static readonly Vector3 BesideTheStart = new(0.5f, 0.2f, 5.2f);

    /// <summary>What stands at gentle places during a weekend event, where the main road has the signs of its features.</summary>
    static readonly Dictionary<EnvironmentType, string> EventSigns = new()
    {
        [EnvironmentType.Tokyo] = "neon_board",
        [EnvironmentType.America] = "billboard",
    };

    /// <summary>Degrees. A sign would hide the sights of a steeper piece, and on flatter ones the first milestone, or who cheers at a hill's end.</summary>
    const float FlatSlope = 4, GentleSlope = 6;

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
            FinishLine = Mark("finish").Transform,
            Ground = root.Add(new SceneObject("Ground") { Components = { new RoadPieceBody(piece) } }),
            Environment = root.Add(Scenery(root, piece, Mark("feature"))),
            RoadReward = Mark("reward").Add(new RoadReward { VisualOf = RewardVisuals.Of }),
            QuestPoint = root.Add(CargoPlaces.Build(Mark("pickup"), Mark("drop"))),
            FeatureSign = feature => root.Add(SignOf(feature, BesideTheStart)),
            FeatureHighlight = _ => root.Add(FacingTheCamera("halo", BesideTheStart)),
            Prepare = scenery => RoadPieceModel.Of(piece).Prepare(scenery),
        };
        var roadSet = root.Add(piece.OpponentSpline is { } rival
            ? new RaceRoadSet(parts, root.Add(Lane("OpponentLane", rival, piece)).Require<Spline>())
            : new RoadSet(parts));
        root.Add(new RollScreenRoadBlendMaterial(roadSet));
        if (piece.Lookout is [var from, var to])
            root.Add(new SceneObject("Lookout") { Position = new(from, 0, 0), Components = { new Lookout { Length = to - from } } });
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
               where piece.Slope is > FlatSlope and <= GentleSlope && !piece.IsPlanked
               let board = FacingTheCamera(sign.Value, Vector3.Zero)
               let things = signPlace.Add(sign.Key == EnvironmentType.Tokyo ? CherryGrove.Round(board, piece.Slope) : board)
               select new EventThemeOverride($"{sign.Key}", things, replaceTrees: false, replaceProps: false),
        ],
    };

    static SceneObject Props(string name, RoadSetRollScreenEnvironment props) => new(name) { Components = { props } };

    static SceneObject FacingTheCamera(string model, Vector3 place) =>
        new(model) { Position = place, Angles = new(0, RoadProps.FacingTheCamera, 0), Children = { RoadProps.Show(model) } };

    /// <summary>A board with the picture and the name of what opens here.</summary>
    static SceneObject SignOf(FeatureType feature, Vector3 place)
    {
        var sign = FacingTheCamera("feature_sign", place);
        if (Enum.GetValues<UnlockType>().FirstOrDefault(type => type.GetFeatureType() == feature) is not (> 0 and var unlock)) return sign;

        var icon = Kit.Icon(Box.Fill.Middle(150, 150), "gift");
        icon.Sprite = UISpriteMappingSO.Instance.GetSpriteByUnlockType(unlock);
        var name = Kit.Label(Box.Fill.Middle(420, 64).Move(0, -118), $"Generic/{unlock}", Theme.Title.Sized(54));
        var face = new SceneObject("Face") { Position = new(0, BoardHeight, 0) };
        sign.Add(face.With(new Canvas { MetresPerUnit = 0.0085f }).Holding(icon, name));
        return sign;
    }
}
