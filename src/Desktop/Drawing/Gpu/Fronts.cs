namespace Hairpin.Desktop;

/// <summary>
/// Finds the triangles of a mesh that turn their fronts to an eye. A graphics card drops the others in passing; in software each of their
/// corners costs as much as one that is seen.
/// </summary>
sealed class Fronts(Mesh mesh)
{
    /// <summary>How far an eye may move, in metres, before they are looked for anew.</summary>
    const float Slack = 0.5f;

    readonly List<Vector3> _eyes = [];

    /// <summary>How many triangles were found last.</summary>
    public int Count { get; private set; }

    /// <summary>Whether what was found last is still all that any of the eyes sees.</summary>
    /// <param name="eyes">In the mesh's space.</param>
    public bool HoldFor(ReadOnlySpan<Vector3> eyes)
    {
        if (eyes.Length != _eyes.Count)
            return false;

        for (var i = 0; i < eyes.Length; i++)
        {
            if (Vector3.DistanceSquared(eyes[i], _eyes[i]) > Slack * Slack)
                return false;
        }
        return true;
    }

    /// <inheritdoc cref="HoldFor"/>
    public void Find(ReadOnlySpan<Vector3> eyes, List<int> indices)
    {
        _eyes.Clear();
        _eyes.AddRange(eyes);
        indices.Clear();
        var planes = mesh.Planes;
        for (var i = 0; i < planes.Length; i++)
        {
            if (Faces(planes[i], eyes))
                indices.AddRange(mesh.Indices.Slice(i * 3, 3));
        }
        Count = indices.Count / 3;
    }

    static bool Faces(Vector4 plane, ReadOnlySpan<Vector3> eyes)
    {
        foreach (var eye in eyes)
        {
            if (Vector4.Dot(plane, new(eye, 1)) > -Slack)
                return true;
        }
        return false;
    }
}
