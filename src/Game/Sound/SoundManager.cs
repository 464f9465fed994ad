namespace Hairpin.Game;

/// <summary>Where the rules ask for a sound. Whoever plays them adds itself to the delegates; without it the game is silent.</summary>
public static class SoundManager
{
    [ThreadStatic] public static Action<SoundType>? PlayUISound;
    [ThreadStatic] public static Action<SoundType>? StopUISound;
    [ThreadStatic] public static Action<SoundType>? LoadUISound;
    [ThreadStatic] public static Action<bool>? PlaySkidMarkSound;
    [ThreadStatic] public static Func<SoundType, float, CancellationToken, Task>? FadeInUISound;
    [ThreadStatic] public static Func<SoundType, float, CancellationToken, Task>? FadeOutUISound;

    [field: ThreadStatic] public static bool MuteStatus { get; private set; }

    public static void PlaySound(SoundType soundType)
    {
        if (!MuteStatus && soundType != SoundType.None) PlayUISound?.Invoke(soundType);
    }

    public static void LoadSound(SoundType soundType) => LoadUISound?.Invoke(soundType);

    public static void PlaySkidMark(bool active)
    {
        if (!MuteStatus) PlaySkidMarkSound?.Invoke(active);
    }

    /// <summary>Starts a sound, if it isn't playing, and raises it to its volume over <paramref name="duration"/> seconds.</summary>
    public static Task FadeInSound(SoundType soundType, float duration, CancellationToken token = default) =>
        (MuteStatus ? null : FadeInUISound?.Invoke(soundType, duration, token)) ?? Task.CompletedTask;

    /// <summary>Lowers a sound to nothing over <paramref name="duration"/> seconds and stops it.</summary>
    public static Task FadeOutSound(SoundType soundType, float duration, CancellationToken token = default) =>
        FadeOutUISound?.Invoke(soundType, duration, token) ?? Task.CompletedTask;

    public static void Mute() => SetMuted(true);

    public static void UnMute() => SetMuted(false);

    static void SetMuted(bool muted)
    {
        MuteStatus = muted;
        EventManager.MuteStatusChanged?.Invoke(muted);
    }
}
