/*
 * Builds the console rows of the workshop's development pages: one switches marks over an AI
 * course on and off, the others store sample arrays in the preferences and read them back. A row
 * holds functions, not values, so its text is worked out when it is asked for and its actions work
 * on what is stored at that moment. Array readings go through a cache keyed by the raw stored
 * text. The marks keep no flag of their own: whether they are shown is told by their group being
 * found under the course.
 */
using static Hairpin.Game.DVK_PreferenceArrays;

namespace Hairpin.Content;

/// <summary>What the console shows of the workshop while one of its yards is open.</summary>
static class WorkshopRows
{
    /// <summary>
    /// Both the name given to the group of marks and the name by which the next press finds it.
    /// </summary>
    const string Marks = "Marks";

    static readonly Color Way = Color.Hex(0x30c040), Point = Color.Hex(0x00ffff), Zone = Color.Hex(0xff2010);

    /// <summary>By what was stored. Each is read once, because a damaged one writes into the log whenever it is.</summary>
    [field: ThreadStatic]
    static Dictionary<string, string> WhatWasRead => field ??= [];

    [DevPage("Workshop")]
    static IEnumerable<DevRow> Course()
    {
        if (Scene.Find<DVK_AIWaypointsContainer>() is not { } course) yield break;
        yield return new("Course and brake zones", () => $"{course.waypoints.Count} waypoints",
            new DevAction("show or hide", () => ShowOrHide(course)));
    }

    /// <summary>Arrays as the kit stores them: one of each kind, which can be written, damaged and read again after a restart.</summary>
    [DevPage("Workshop")]
    static IEnumerable<DevRow> Arrays()
    {
        // Without the kit's object in the scene the page gets no rows. The samples mix fixed
        // values with a random one, so storing again usually changes what the row shows.
        return Scene.Find<DVK_AIO>() is null ? [] :
        [
            Array("Ints", key => GetIntArray(key), key => SetIntArray(key, [7, -1, (int)Any()])),
            Array("Floats", key => GetFloatArray(key), key => SetFloatArray(key, [0.5f, Any()])),
            Array("Bools", key => GetBoolArray(key), key => SetBoolArray(key, [true, false, Any() > 4])),
            Array("Strings", key => GetStringArray(key), key => SetStringArray(key, ["a|b", "ไทย", $"{Any()}"])),
            Array("Vectors", key => GetVector2Array(key), key => SetVector2Array(key, [new(1, Any())])),
            Array("Places", key => GetVector3Array(key), key => SetVector3Array(key, [new(1, 2, Any())])),
            Array("Turns", key => GetQuaternionArray(key).Select(turn => turn.AsVector4()), key => SetQuaternionArray(key, [new(0, 0, 1, Any())])),
            Array("Colours", key => GetColorArray(key).Select(Parts), key => SetColorArray(key, [new(0, 0.5f, 1, Any())])),
        ];

        // A number from 0 to 9 with one decimal, such as 7.3. The whole-number sample cuts it to
        // 7, and the last of the bools is true from 4.1 on.
        static float Any() => MathF.Round(Chance.Range(0f, 9), 1);

        static Vector4 Parts(Color color) => new(color.R, color.G, color.B, color.A);
    }

    /// <summary>
    /// Ties one reader and one writer to one key. The kind is both the row's title and the end of
    /// the key, so "Ints" is kept under "WorkshopInts", and two rows of one kind would overwrite
    /// each other.
    /// </summary>
    static DevRow Array<T>(string kind, Func<string, IEnumerable<T>> read, Action<string> store)
    {
        var key = $"Workshop{kind}";
        return new(kind, Shown,
            new("store", () => store(key)),
            new("log kind", () => ShowArrayType(key)),
            new("damage", () => Preferences.SetString(key, "?" + Preferences.GetString(key))),
            new("forget", () => Preferences.DeleteKey(key)));

        string Shown()
        {
            if (!Preferences.HasKey(key)) return "none";

            // Key and raw text together name the reading. Storing other values or damaging the
            // text makes a new name, and so exactly one new read, while an unchanged text is
            // answered from the cache.
            var stored = $"{key} {Preferences.GetString(key)}";
            if (!WhatWasRead.TryGetValue(stored, out var values)) WhatWasRead[stored] = values = string.Join(", ", read(key));
            // A reading without values is shown as "empty", to tell it from a key that isn't
            // there.
            return values.Length > 0 ? values : "empty";
        }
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
        // Lifted by one unit, so that balls and lines float above the waypoints.
        var points = course.waypoints.Select(waypoint => waypoint.Transform.Position + Vector3.UnitY).ToList();
        // Pairs each point with the next and the last with the first: A, B, C give A-B, B-C and
        // C-A. It needs at least one waypoint.
        foreach (var (waypoint, (from, to)) in course.waypoints.Zip(points.Zip([.. points.Skip(1), points[0]])))
        {
            Mark(from, StageShapes.Ball(0.5f, Color.White), Point);
            Mark(from, StageShapes.Ball(waypoint.radius, Color.White), Point.WithAlpha(0.07f));
            // The box is as long in Z as the gap between two points. It is put halfway and then
            // turned to the next point, so it reaches from one to the other.
            Mark((from + to) / 2, StageShapes.Box(new(0.1f, 0.1f, Vector3.Distance(from, to)), Color.White), Way).LookAt(to);
        }
        foreach (var zone in Scene.FindAll<DVK_AIBrakeZone>())
            Mark(zone.Transform.Position, StageShapes.Box(zone.Get<Trigger>()!.Size, Color.White), Zone.WithAlpha(0.25f));

        Transform Mark(Vector3 position, Mesh mesh, Color color)
        {
            // The colour is set on the material, so marks of different colours can't share one.
            var material = new Material("Mark", Shading.Unlit);
            material.SetColor(Material.BaseColor, color);
            return marks.Add(new SceneObject("Mark") { Position = position }.With(new MeshRenderer { Mesh = mesh, Material = material })).Transform;
        }
    }
}
