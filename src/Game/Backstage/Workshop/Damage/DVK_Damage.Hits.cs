/*
 * Spreads one impact over the car: the four Damage methods each take an impulse and measure from
 * the shared contactPoint, which must be set before they are called. Mesh and wheel hits add up in
 * damagedMeshData and damagedWheelData and are measured against the original data. Parts and lamps
 * are handed a share of the impulse through their own OnCollision. A wheel pushed beyond the limit
 * is replaced by a loose copy with its own physics.
 */
namespace Hairpin.Game;

// What one hit does to the body, the wheels, the parts and the lamps round its contact point.
public sealed partial class DVK_Damage
{
    /// <summary>For each mesh, built when it is first hit.</summary>
    DVK_Octree?[] octrees = [];

    public void DamageMesh(float impulse)
    {
        if (carController is not { } car || meshFilters.Length == 0) return;

        // Must come before the loop, which indexes the damaged and original data without null
        // checks.
        CheckMeshData();
        // A changed number of meshes drops all the trees, since they are matched to meshes by
        // index.
        if (octrees.Length != meshFilters.Length) octrees = new DVK_Octree?[meshFilters.Length];

        // Away from the middle of the car: what is pushed against it goes in.
        var outward = car.Transform.InverseTransformPoint(contactPoint).Normalized();
        for (var i = 0; i < meshFilters.Length; i++)
        {
            if (meshFilters[i] is not { IsRunning: true, Mesh: { } mesh } shown) continue;

            octrees[i] ??= new DVK_Octree(mesh);
            var point = shown.Transform.InverseTransformPoint(contactPoint);
            // Both points are in the mesh's own space. If even the nearest vertex is out of reach,
            // the walk over all vertices in Dent is spared.
            if (Vector3.Distance(NearestVertexWithOctree(i, point), point) <= damageRadius)
                Dent(damagedMeshData![i].meshVerts, originalMeshData![i].meshVerts, point, outward * (impulse * damageMultiplier / 10));
        }
    }

    /// <summary>
    /// An index out of range, or a mesh whose tree isn't built yet, gives zero and a warning.
    /// DamageMesh builds the tree before it asks.
    /// </summary>
    public Vector3 NearestVertexWithOctree(int meshIndex, Vector3 point)
    {
        if (octrees.ElementAtOrDefault(meshIndex) is { } octree) return octree.FindNearestVertex(point);

        Log.Warning("Invalid Octree or mesh index.");
        return Vector3.Zero;
    }

    public void DamageWheel(float impulse)
    {
        if (carController is not { } car || wheels.Length == 0) return;

        CheckWheelData();
        var outward = (contactPoint - car.Transform.Position).Normalized();
        for (var i = 0; i < wheels.Length; i++)
        {
            var wheel = wheels[i];
            var share = ShareOf(DistanceSquaredTo(BoundsOf(wheel)), wheelDamageRadius);
            // ShareOf falls to 0.5 at the radius and stays there beyond it, so this leaves out
            // wheels that the hit doesn't reach.
            if (!wheel.IsRunning || share <= 0.5f) continue;

            var mount = wheel.Transform.Parent!;
            var push = outward * (wheelDamageMultiplier * impulse / 30 * share);
            // The push is in world space but the stored position is in the parent's, so the point
            // goes out to the world, is moved, and comes back.
            var target = mount.InverseTransformPoint(mount.TransformPoint(damagedWheelData![i].wheelPosition) - push);
            damagedWheelData[i].wheelPosition = target;
            // With maximumDamage at 0 or below there is no limit, so no wheel comes off here.
            var isTooFar = maximumDamage > 0 && Vector3.Distance(target, originalWheelData![i].wheelPosition) > maximumDamage;
            if (isTooFar && wheelDetachment) DetachWheel(wheel);
        }
    }

    /// <summary>The wheel stops working, and one that looks like it rolls away.</summary>
    public void DetachWheel(DVK_WheelCollider wheel)
    {
        if (carController is not { } car || !wheel.IsRunning) return;

        var model = wheel.wheelModel;
        var loose = CopyOf(model.SceneObject);
        // CopyOf takes over only the local pose, and the copy has no parent, so it is put where
        // the model stands in the world.
        loose.Transform.SetPose(model.Position, model.Rotation);
        loose.Layer = DVK_Core.Settings.DetachablePartLayer;
        // Turns the real wheel off and marks the car as no longer repaired.
        wheel.SceneObject.Active = repaired = false;
        if (DVK_GetBounds.GetBiggestMesh(loose.Transform) is { Mesh: { } mesh } tyre)
        {
            var middle = mesh.Bounds.Center;
            // The hull's points are shifted to centre on the mesh's middle, so its object must
            // stand at that middle for the shape to cover the tyre. Its rotation is set before it
            // gets a parent, while local and world are the same.
            var shape = new SceneObject("Mesh Collider") { Layer = loose.Layer, Position = tyre.Transform.TransformPoint(middle) };
            shape.Transform.LocalRotation = tyre.Transform.Rotation;
            shape.SetParent(loose, keepWorldPose: true);
            shape.Add(new HullCollider { Points = [.. mesh.CopyPositions().Select(point => point - middle).Distinct()] });
        }
        // Starts with the car's velocity, so the wheel travels on instead of stopping dead.
        loose.Add(new Rigidbody { Mass = 20, LinearDamping = 0.01f, AngularDamping = 0.1f, Velocity = car.Rigid.Velocity });
        Scene.Active.Add(loose);
        _looseWheels.Add(loose);
        car.ESPBroken = true;
    }

    public void DamagePart(float impulse)
    {
        if (carController is null) return;

        foreach (var part in detachableParts)
        {
            if (!part.IsRunning) continue;

            // Distance to a collider counts from the nearest point of its bounds, so a long part
            // can be hit at its end; without one, it counts from the part's origin.
            if (part.partCollider is not { } collider)
            {
                if (Vector3.Distance(part.Transform.Position, contactPoint) < partDamageRadius) part.OnCollision(impulse);
            }
            else if (DistanceSquaredTo(collider.Bounds) is var away && away <= partDamageRadius * partDamageRadius)
            {
                part.OnCollision(partDamageMultiplier * impulse * ShareOf(away, partDamageRadius));
            }
        }
    }

    public void DamageLight(float impulse)
    {
        if (carController is null) return;

        foreach (var light in lights)
        {
            var away = Vector3.DistanceSquared(light.Transform.Position, contactPoint);
            // Squared distances suit ShareOf. Halfway to the radius, a lamp gets 1 - 0.5 * 0.25 =
            // 0.875 of the scaled impulse.
            if (light.IsRunning && away < lightDamageRadius * lightDamageRadius)
                light.OnCollision(lightDamageMultiplier * impulse * ShareOf(away, lightDamageRadius));
        }
    }

    /// <summary>Half of a hit still arrives at the edge of its radius.</summary>
    static float ShareOf(float distanceSquared, float radius) => 1 - 0.5f * Maths.Clamp01(distanceSquared / (radius * radius));

    /// <summary>
    /// A box round the hub, so that a hit is measured to the tyre's outside, not to its centre.
    /// </summary>
    static Bounds BoundsOf(DVK_WheelCollider wheel) =>
        new Bounds(wheel.WheelCollider.HubPosition, wheel.WheelCollider.HubPosition).Grown(wheel.WheelCollider.Radius);

    /// <summary>All that is seen of an object, without its abilities.</summary>
    static SceneObject CopyOf(SceneObject look)
    {
        var copy = new SceneObject(look.Name) { Position = look.Transform.LocalPosition, Scale = look.Transform.LocalScale };
        copy.Transform.LocalRotation = look.Transform.LocalRotation;
        if (look.Get<MeshRenderer>() is { Mesh: { } mesh } shown)
        {
            var twin = copy.Add(new MeshRenderer { Mesh = mesh, Material = shown.Material });
            twin.Overrides.CopyFrom(shown.Overrides);
            foreach (var material in mesh.Materials) twin.OverridesOf(material.Name).CopyFrom(shown.OverridesOf(material.Name));
        }
        // Children that are switched off are left out, so hidden pieces don't appear on the copy.
        foreach (var child in look.Children.Where(child => child.Active)) copy.Add(CopyOf(child));
        return copy;
    }

    void Dent(Vector3[] damaged, Vector3[] original, Vector3 point, Vector3 push)
    {
        for (var i = 0; i < damaged.Length; i++)
        {
            var away = Vector3.Distance(damaged[i], point);
            if (away > damageRadius) continue;

            // Fades evenly to nothing at the radius: a vertex halfway out takes half the push. It
            // adds to earlier dents, as the array is changed in place.
            damaged[i] -= push * (1 - away / damageRadius);
            var way = damaged[i] - original[i];
            // Caps the total shift, not this hit's: with a limit of 0.5, a vertex 0.8 from its
            // original place is pulled back to 0.5 in the same direction.
            if (maximumDamage > 0 && way.Length() > maximumDamage) damaged[i] = original[i] + way.Normalized() * maximumDamage;
        }
    }

    float DistanceSquaredTo(Bounds bounds) => Vector3.DistanceSquared(bounds.ClosestPoint(contactPoint), contactPoint);
}
