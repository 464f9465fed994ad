using System.Reflection;
using static Hairpin.Game.EventManager;

namespace Hairpin.Game;

/// <summary>
/// Puts the hub into the state of a load that is about to begin, also when the game comes back to its first scene. It only assigns:
/// nobody is told, and nothing is saved. What it forgets of a feature is marked there, as <see cref="TransientAttribute"/>.
/// </summary>
[Order(-1000)]
public sealed class StaticBooleanSetter : Component
{
    static readonly FieldInfo[] Transient =
    [
        .. typeof(EventManager).GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(field => field.IsDefined(typeof(TransientAttribute))),
    ];

    protected override void Created()
    {
        GameStarted = false;
        IsStartupLoading = true;
        StartupProgress = 0;
        LoadingProgressRunner.EnsureExists();

        // Until the quests are loaded.
        QuestPanelActivity = false;

        foreach (var field in Transient) field.SetValue(null, null);
    }
}
