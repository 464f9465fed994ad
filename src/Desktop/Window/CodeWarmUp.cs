using System.Reflection;
using System.Runtime.CompilerServices;
using Hairpin.Game;

namespace Hairpin.Desktop;

/// <summary>
/// Compiles the game's code and the solver's on a spare core. Otherwise .NET does it when each method is first called, and the frame
/// of the first purchase or the first new part stutters.
/// </summary>
static class CodeWarmUp
{
    const BindingFlags Declared =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    public static void Start() => new Thread(Run) { IsBackground = true, Priority = ThreadPriority.Lowest, Name = "Warm-up" }.Start();

    public static void Run()
    {
        // The writer of records makes code of its own for each kind that it meets; these are first met in mid-game.
        RecordJson.Write<List<SerializableTuningItem>>([new(0, "")]);
        RecordJson.Write<List<SerializableCustomizationItem>>([new(0, "")]);
        RecordJson.Write<List<SerializableTutorialData>>([new("", true)]);
        RecordJson.Write<List<FeatureType>>([FeatureType.None]);

        // Collections of enums are compiled for each enum. These are first changed by the first purchase of tuning.
        new HashSet<TutorialType>().Add(default);
        new List<FeatureType>().Add(default);
        new Dictionary<CustomizationType, CustomizationItemBase>().Remove(default);

        // These are first made by the shop, all in the frame that opens it.
        var shelves = new Dictionary<ShopSectionType, SceneObject?> { [default] = null }.Values;
        _ = shelves.Select(shelf => (Piece)shelf).Concat(shelves.ToList().Select(shelf => (Piece)shelf).ToArray()).ToArray();
        _ = new OrderedDictionary<CardUpgradeType, List<CardUpgradeData>> { [default] = [] }.Select(upgrade => upgrade.Key).ToArray();

        // .NET comes without compiled code for this, and it is first needed for a bend in the road.
        Quaternion.CreateFromYawPitchRoll(0.1f, 1, 100);

        var methods =
            from room in new[] { typeof(EventManager), typeof(GameHost), typeof(GameLoop), typeof(Jitter2.World) }
            from type in room.Assembly.GetTypes()
            where !type.IsSubclassOf(typeof(Delegate))
            from method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared))
            where !method.IsAbstract && !method.ContainsGenericParameters
            select method;
        foreach (var method in methods)
        {
            // An override or an interface's method has no entry point until somebody asks for one, and without one it is skipped.
            method.MethodHandle.GetFunctionPointer();
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }
}
