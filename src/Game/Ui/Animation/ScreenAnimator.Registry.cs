/*
 * Keeps a list of the enabled animators, to which Enabled adds and from which Disabled removes,
 * and looks them up there. Calls for one animator go through Find, calls for a group through
 * InGroup. The group plays add InTurn, which awaits one animator before it starts the next, while
 * stopping and continuing reach the whole group within the call.
 */
using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

// Reaching the enabled animators by their id or their group. A group plays one after another; an unknown name is no error.
public sealed partial class ScreenAnimator
{
    public string AnimatorId { get; init; } = "";
    public string Group { get; init; } = "";

    /// <summary>
    /// Thread-static, so an animator is found only on the thread that enabled it; the list is made
    /// at first use because a static initializer would run for one thread only.
    /// </summary>
    [field: ThreadStatic]
    static List<ScreenAnimator> Running => field ??= [];

    public static bool TryGet(string id, [NotNullWhen(true)] out ScreenAnimator? animator) => (animator = Find(id)) is not null;

    public static Task PlayByIdAsync(string id, PlayMode mode, CancellationToken token = default) =>
        Find(id)?.PlayAsync(mode, token) ?? Task.CompletedTask;

    public static Task ShowByIdAsync(string id, CancellationToken token = default) => Find(id)?.ShowAsync(token) ?? Task.CompletedTask;

    public static Task HideByIdAsync(string id, CancellationToken token = default) => Find(id)?.HideAsync(token) ?? Task.CompletedTask;

    public static void StopById(string id) => Find(id)?.Stop();

    public static void ContinueById(string id) => Find(id)?.Continue();

    public static Task PlayGroupAsync(string group, PlayMode mode, CancellationToken token = default) =>
        InTurn(group, animator => animator.PlayAsync(mode, token));

    public static Task ShowGroupAsync(string group, CancellationToken token = default) => InTurn(group, each => each.ShowAsync(token));

    public static Task HideGroupAsync(string group, CancellationToken token = default) => InTurn(group, each => each.HideAsync(token));

    public static void StopGroup(string group) => InGroup(group).ForEach(animator => animator.Stop());

    public static void ContinueGroup(string group) => InGroup(group).ForEach(animator => animator.Continue());

    /// <summary>
    /// Of several enabled animators with the same id, the one enabled last answers. The empty
    /// default id matches none.
    /// </summary>
    static ScreenAnimator? Find(string id) => Running.FindLast(each => id != "" && each.AnimatorId == id);

    static List<ScreenAnimator> InGroup(string group) => Running.FindAll(each => group != "" && each.Group == group);

    static async Task InTurn(string group, Func<ScreenAnimator, Task> play)
    {
        foreach (var animator in InGroup(group))
        {
            // InGroup returned a copy, so a play may enable or disable animators meanwhile; one
            // disabled before its turn is passed over.
            if (animator.IsRunning) await play(animator);
        }
    }
}
