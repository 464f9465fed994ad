namespace Hairpin.Game;

// How the body looks: it moves towards its dents, or back.
public sealed partial class DVK_Damage
{
    const float GivingWaySeconds = 1;
    const float GivingWayRate = 5;

    /// <summary>For each mesh and wheel, as it was first seen and as the hits so far want it.</summary>
    OriginalMeshVerts[]? originalMeshData, damagedMeshData;

    OriginalWheelPos[]? originalWheelData, damagedWheelData;
    Mesh[] _sharedMeshes = [];

    /// <summary>What lies about of the wheels that came off. A repair takes it away.</summary>
    readonly List<SceneObject> _looseWheels = [];

    /// <summary>The share of the way to its target that everything goes in this frame.</summary>
    float Share => deformationMode == DeformationMode.Fast ? 1 : MathF.Min(Time.Delta * GivingWayRate, 1);

    /// <summary>Gives the car meshes of its own, so that no other car of its kind is dented with it, and notes their shape.</summary>
    public void CheckMeshData()
    {
        if (originalMeshData is not null) return;

        _sharedMeshes = Array.ConvertAll(meshFilters, shown => shown.Mesh!);
        foreach (var shown in meshFilters) shown.Mesh = OwnCopy(shown.Mesh!);
        originalMeshData = Array.ConvertAll(_sharedMeshes, mesh => new OriginalMeshVerts(mesh.CopyPositions()));
        damagedMeshData = Array.ConvertAll(_sharedMeshes, mesh => new OriginalMeshVerts(mesh.CopyPositions()));
    }

    public void CheckWheelData()
    {
        if (originalWheelData is not null) return;

        originalWheelData = Array.ConvertAll(
            wheels, wheel => new OriginalWheelPos(wheel.Transform.LocalPosition, wheel.Transform.LocalRotation));
        damagedWheelData = [.. originalWheelData];
    }

    /// <summary>Moves body and wheels towards what the hits have made of them. For every frame.</summary>
    public void UpdateDamage()
    {
        if (!initialized || deformed || !deformingNow) return;

        CheckMeshData();
        CheckWheelData();
        deformed = true;
        deformationTime += Time.Delta;
        for (var i = 0; i < meshFilters.Length; i++) Bend(i, damagedMeshData![i].meshVerts);
        for (var i = 0; i < wheels.Length; i++) MoveTowards(wheels[i], damagedWheelData![i].wheelPosition);

        if (deformationMode == DeformationMode.Accurate && deformationTime <= GivingWaySeconds) deformed = false;
        else (deformingNow, deformationTime) = (false, 0);
    }

    /// <summary>Moves everything back to its place once a repair is asked for. For every frame.</summary>
    public void UpdateRepair()
    {
        if (!initialized || !repairNow || repaired) return;

        CheckMeshData();
        CheckWheelData();
        repaired = true;
        for (var i = 0; i < meshFilters.Length; i++)
        {
            repaired &= Bend(i, originalMeshData![i].meshVerts) < minimumVertDistanceForDamagedMesh;
            damagedMeshData![i] = new(meshFilters[i].Mesh!.CopyPositions());
        }
        for (var i = 0; i < wheels.Length; i++)
        {
            var (wheel, place) = (wheels[i], originalWheelData![i].wheelPosition);
            MoveTowards(wheel, place);
            repaired &= Vector3.Distance(wheel.Transform.LocalPosition, place) < minimumVertDistanceForDamagedMesh;
            damagedWheelData![i].wheelPosition = wheel.Transform.LocalPosition;
            wheel.Transform.LocalRotation = Quaternion.Identity;
            wheel.SceneObject.Active = true;
            wheel.Inflate();
        }
        _looseWheels.ForEach(static wheel => wheel.Destroy());
        _looseWheels.Clear();
        carController!.ESPBroken = false;
        Array.ForEach(detachableParts, part => part.OnRepair());
        Array.ForEach(lights, light => light.OnRepair());
        repairNow = !repaired;
    }

    static Mesh OwnCopy(Mesh mesh)
    {
        var copy = new Mesh(mesh.Name) { Materials = mesh.Materials };
        copy.Set(mesh.Vertices, mesh.Indices);
        return copy;
    }

    static Vector3[] NormalsOf(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> indices)
    {
        var normals = new Vector3[vertices.Length];
        for (var i = 0; i < indices.Length; i += 3)
        {
            var (a, b, c) = (indices[i], indices[i + 1], indices[i + 2]);
            var face = Vector3.Cross(vertices[b].Position - vertices[a].Position, vertices[c].Position - vertices[a].Position);
            (normals[a], normals[b], normals[c]) = (normals[a] + face, normals[b] + face, normals[c] + face);
        }
        return Array.ConvertAll(normals, Maths.Normalized);
    }

    /// <summary>Returns how far the corner that is furthest off still is from its target.</summary>
    float Bend(int index, Vector3[] targets)
    {
        var (mesh, shared) = (meshFilters[index].Mesh!, _sharedMeshes[index]);
        var vertices = mesh.Vertices.ToArray();
        float furthest = 0;
        for (var i = 0; i < vertices.Length; i++)
        {
            vertices[i].Position = Vector3.Lerp(vertices[i].Position, targets[i], Share);
            furthest = MathF.Max(furthest, Vector3.Distance(vertices[i].Position, targets[i]));
        }
        if (recalculateNormals) Shade(vertices, shared);
        mesh.Set(vertices, mesh.Indices);
        return furthest;
    }

    /// <summary>Turns the authored normals as the faces round them have turned: what isn't dented keeps its smooth edges.</summary>
    static void Shade(Vertex[] vertices, Mesh shared)
    {
        var (before, after) = (NormalsOf(shared.Vertices, shared.Indices), NormalsOf(vertices, shared.Indices));
        for (var i = 0; i < vertices.Length; i++) vertices[i].Normal = (shared.Vertices[i].Normal + after[i] - before[i]).Normalized();
    }

    void MoveTowards(DVK_WheelCollider wheel, Vector3 place) =>
        wheel.Transform.LocalPosition = Vector3.Lerp(wheel.Transform.LocalPosition, place, Share);
}
