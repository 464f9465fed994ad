namespace Hairpin.Content;

/// <summary>What the console shows of the workshop while one of its yards is open.</summary>
static class WorkshopRows
{
    const string Marks = "Marks";

    static readonly Color Way = Color.Hex(0x30c040), Point = Color.Hex(0x00ffff), Zone = Color.Hex(0xff2010);

    [DevPage("Workshop")]
    static IEnumerable<DevRow> Course()
    {
        if (Scene.Find<DVK_AIWaypointsContainer>() is not { } course) yield break;
        yield return new("Course and brake zones", () => $"{course.waypoints.Count} waypoints",
            new DevAction("show or hide", () => ShowOrHide(course)));
    }

    /// <summary>Arrays as the kit stores them: written, read back, and damaged.</summary>
    [DevPage("Workshop")]
    static IEnumerable<DevRow> Arrays()
    {
        const string key = "WorkshopSample";
        if (Scene.Find<DVK_AIO>() is null) yield break;
        yield return new("Stored floats", () => string.Join(", ", DVK_PreferenceArrays.GetFloatArray(key)),
            new DevAction("store three", () => DVK_PreferenceArrays.SetFloatArray(key, [1, 0.5f, Chance.Range(0f, 1)])),
            new DevAction("log the kind", () => DVK_PreferenceArrays.ShowArrayType(key)),
            new DevAction("forget", () => Preferences.DeleteKey(key)));
    }

    /// <summary>Balls for the waypoints, faint ones as far as they reach, lines between them, and red boxes for the zones.</summary>
    internal static void ShowOrHide(DVK_AIWaypointsContainer course)
    {
        if (course.SceneObject.Find(Marks) is { } shown)
        {
            shown.Destroy();
            return;
        }

        var marks = course.SceneObject.Add(new SceneObject(Marks));
        var points = course.waypoints.Select(waypoint => waypoint.Transform.Position + Vector3.UnitY).ToList();
        foreach (var (waypoint, (from, to)) in course.waypoints.Zip(points.Zip([.. points.Skip(1), points[0]])))
        {
            Mark(from, StageShapes.Ball(0.5f, Color.White), Point);
            Mark(from, StageShapes.Ball(waypoint.radius, Color.White), Point.WithAlpha(0.07f));
            Mark((from + to) / 2, StageShapes.Box(new(0.1f, 0.1f, Vector3.Distance(from, to)), Color.White), Way).LookAt(to);
        }
        foreach (var zone in Scene.FindAll<DVK_AIBrakeZone>())
            Mark(zone.Transform.Position, StageShapes.Box(zone.Get<Trigger>()!.Size, Color.White), Zone.WithAlpha(0.25f));

        Transform Mark(Vector3 position, Mesh mesh, Color color)
        {
            var material = new Material("Mark", Shading.Unlit);
            material.SetColor(Material.BaseColor, color);
            return marks.Add(new SceneObject("Mark") { Position = position }.With(new MeshRenderer { Mesh = mesh, Material = material })).Transform;
        }
    }
}
