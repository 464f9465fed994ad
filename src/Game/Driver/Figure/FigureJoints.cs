namespace Hairpin.Game;

/// <summary>
/// The driver's joints, or a co-pilot's. Whatever he is made of and wears hangs on them: a node X of a model has a child X.JOINT for each.
/// </summary>
public sealed class FigureJoints : Component
{
    public const string Path = "models/driver/figures.glb";

    readonly Dictionary<string, SceneObject> _joints = [];
    readonly string _who;

    /// <param name="who">"Driver", or a co-pilot's name.</param>
    public FigureJoints(string who)
    {
        _who = who;
        Add(Model.Load(Path)["Skeleton"]).With(this, new ShadowCaster());
    }

    public SceneObject this[string joint] => _joints[joint];

    /// <summary>Reads the bodies and all that can be worn, so that a figure can be built and dressed in any frame.</summary>
    public static Task ReadAhead(CancellationToken cancellation)
    {
        string[] paths = [Path, .. ItemObjectContainer.Instance.Paths];
        return Wait.Background(() => Array.ForEach(paths, path => Model.Load(path)), cancellation);
    }

    /// <summary>Hangs a part of the body itself on the joints.</summary>
    public List<SceneObject> HangBody(string part) => Hang(Path, $"{_who}:{part}");

    public List<SceneObject> Hang(string path, string node)
    {
        List<SceneObject> pieces = [];
        foreach (var piece in Model.Load(path)[node].Children)
            pieces.Add(_joints[piece.Name[(node.Length + 1)..]].Add(FigureSurfaces.Show(piece)));
        return pieces;
    }

    SceneObject Add(ModelNode node)
    {
        var joint = _joints[node.Name] = new SceneObject(node.Name) { Position = node.Position };
        joint.Transform.LocalRotation = node.Rotation;
        foreach (var child in node.Children) joint.Add(Add(child));
        return joint;
    }
}
