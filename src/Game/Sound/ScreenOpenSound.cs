namespace Hairpin.Game;

/// <summary>Plays a sound each time that the screen on its object is shown.</summary>
public sealed class ScreenOpenSound(SoundType soundType) : Component, IInitializable
{
    public void Initialize() => SoundManager.PlaySound(soundType);
}
