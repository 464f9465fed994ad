namespace Hairpin.Game;

/// <summary>
/// What has the player's eyes beside the screens of the <see cref="ScreenLoader"/>: a panel of a screen, or something that a lesson has
/// lifted. While anybody holds it, nothing opens by itself.
/// </summary>
public static class Foreground
{
    [field: ThreadStatic]
    static Dictionary<Component, CancellationTokenRegistration> Holders => field ??= [];

    public static bool IsHeld => Holders.Count > 0;

    /// <summary>Until the holder releases it, is disabled or is destroyed.</summary>
    public static void Hold(Component holder)
    {
        if (holder.IsRunning && !Holders.ContainsKey(holder)) Holders[holder] = holder.WhileEnabled.Register(() => Release(holder));
    }

    public static void Release(Component holder)
    {
        if (Holders.Remove(holder, out var untilDisabled)) untilDisabled.Unregister();
    }
}
