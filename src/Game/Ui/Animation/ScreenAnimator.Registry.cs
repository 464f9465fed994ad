using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

// Reaching the enabled animators by their id or their group. An unknown name is no error.
public sealed partial class ScreenAnimator
{
    public string AnimatorId { get; init; } = "";
    public string Group { get; init; } = "";

    [field: ThreadStatic]
    static List<ScreenAnimator> Running => field ??= [];

    public static bool TryGet(string id, [NotNullWhen(true)] out ScreenAnimator? animator) =>
        (animator = Running.FindLast(each => id != "" && each.AnimatorId == id)) is not null;

    public static List<ScreenAnimator> InGroup(string group) => Running.FindAll(each => group != "" && each.Group == group);

    public static Task PlayByIdAsync(string id, PlayMode mode, CancellationToken token = default) =>
        TryGet(id, out var animator) ? animator.PlayAsync(mode, token) : Task.CompletedTask;

    /// <summary>Plays the animators of a group one after another.</summary>
    public static async Task PlayGroupAsync(string group, PlayMode mode, CancellationToken token = default)
    {
        foreach (var animator in InGroup(group))
        {
            if (animator.IsRunning)
                await animator.PlayAsync(mode, token);
        }
    }
}
