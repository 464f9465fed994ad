namespace Hairpin.Content;

/// <summary>A template for every piece in pieces.json. Its marks are the children of "Marks".</summary>
static class RoadTemplates
{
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
            Vegetation = root.Add(Props("Vegetation", new(piece, PropGroup.Vegetation))),
            Props = root.Add(Props("Props", new(piece, PropGroup.Things))),
            JapanEvent = Event(root, piece, "JapanEventProps", RollScreenEnvironmentType.Sakura),
            AmericanEvent = Event(root, piece, "AmericanEventProps", RollScreenEnvironmentType.Desert),
            RoadReward = Mark("reward").Add(new RoadReward { VisualOf = RewardVisuals.Of }),
            PickupPoint = Mark("pickup").Transform,
            DropPoint = Mark("drop").Transform,
            FeatureSign = Mark("feature").Add(Hidden("feature_sign")),
            FeatureHighlight = Mark("feature").Add(Hidden("halo")),
            Prepare = scenery => RoadPieceModel.Of(piece).Prepare(scenery),
        };
        root.Add(piece.OpponentSpline is { } rival
            ? new RaceRoadSet(parts, root.Add(Lane("OpponentLane", rival, piece)).Require<Spline>())
            : new RoadSet(parts));
        RoadEnds.AddTo(root, marks);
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

    static SceneObject Props(string name, RoadSetRollScreenEnvironment props) => new(name) { Components = { props } };

    static EventDressing Event(SceneObject root, RoadPiece piece, string name, RollScreenEnvironmentType looksLike)
    {
        var props = root.Add(Props(name, new(piece, PropGroup.All, looksLike)));
        props.Active = false;
        return new(new(name, Shading.Scenery) { Palette = Environments.SceneryOf(looksLike, isNight: false).Palette }, props);
    }

    static SceneObject Hidden(string model) =>
        new(model) { Active = false, Angles = new(0, RoadProps.FacingTheCamera, 0), Children = { RoadProps.Show(model) } };
}
