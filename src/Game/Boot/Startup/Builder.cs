namespace Hairpin.Game;

/// <summary>Builds the road at the start if the mode switcher's introduction hasn't reached the <see cref="SceneLoader"/>.</summary>
public sealed class Builder : Component
{
    protected override void Started() => EventManager.RegisterBuilder?.Invoke(this);

    /// <summary>False if there is no mode switcher at all.</summary>
    public bool BuildForIdle()
    {
        if (Scene.Find<ModeSwitcher>() is not { } modeSwitcher) return false;
        modeSwitcher.SwitchModeAsync(GameMode.Idle, transition: true, forceRebuild: false).Forget();
        return true;
    }
}
