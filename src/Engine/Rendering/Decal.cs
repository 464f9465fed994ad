namespace Hairpin.Engine;

/// <summary>Projects its material's texture along its object's +z on to a mesh, like a sticker. It then moves with that mesh.</summary>
public sealed class Decal : Component
{
    (Mesh? Target, Matrix4x4 Place) _cutFor;
    Mesh? _patch;

    [field: ThreadStatic]
    public static List<Decal> All => field ??= [];

    public required MeshRenderer Target { get; set; }

    /// <summary>Gives <see cref="Material.BaseMap"/> and <see cref="Material.BaseColor"/>.</summary>
    public required Material Material { get; set; }

    /// <summary>Width, height and depth of the box, centred on the object, in which the decal lands.</summary>
    public Vector3 Size { get; set; } = Vector3.One;

    /// <summary>From the target's space to the box's, in which the decal reaches from -0.5 to 0.5.</summary>
    public Matrix4x4 TargetToBox
    {
        get
        {
            Matrix4x4.Invert(Matrix4x4.CreateScale(Size) * Transform.LocalToWorld, out var worldToBox);
            return Target.Transform.LocalToWorld * worldToBox;
        }
    }

    /// <summary>Those triangles of the target that reach into the box and face the projector.</summary>
    public Mesh? Patch
    {
        get
        {
            var place = TargetToBox;
            if (_cutFor.Target != Target.Mesh || Moved(_cutFor.Place, place))
                (_patch, _cutFor) = (Target.Mesh is { } mesh ? Cut(mesh, place) : null, (Target.Mesh, place));
            return _patch;
        }
    }

    protected override void Enabled() => All.Add(this);

    protected override void Disabled() => All.Remove(this);

    static bool Moved(Matrix4x4 before, Matrix4x4 now)
    {
        var change = now - before;
        return change.X.Length() + change.Y.Length() + change.Z.Length() + change.W.Length() > 0.02f;
    }

    static Mesh Cut(Mesh mesh, Matrix4x4 toBox)
    {
        var vertices = mesh.Vertices;
        var indices = mesh.Indices;
        List<Vertex> kept = [];
        for (var i = 0; i < indices.Length; i += 3)
        {
            var a = Vector3.Transform(vertices[indices[i]].Position, toBox);
            var b = Vector3.Transform(vertices[indices[i + 1]].Position, toBox);
            var c = Vector3.Transform(vertices[indices[i + 2]].Position, toBox);
            var outside = Vector3.GreaterThanAny(Vector3.Min(a, Vector3.Min(b, c)), new Vector3(0.5f))
                || Vector3.LessThanAny(Vector3.Max(a, Vector3.Max(b, c)), new Vector3(-0.5f));
            if (!outside && Vector3.Cross(b - a, c - a).Z < 0)
                kept.AddRange([vertices[indices[i]], vertices[indices[i + 1]], vertices[indices[i + 2]]]);
        }
        return new Mesh($"Decal on {mesh.Name}", [.. kept], [.. Enumerable.Range(0, kept.Count)]);
    }
}
