namespace Hairpin.Game;

/// <summary>Tells the hub where the game is heard from: the camera that shows it.</summary>
public sealed class AudioListenerHolder : Component
{
    protected override void Listen(Wires wires) => wires.On(ref EventManager.GetAudioListener, GetAudioListener);

    public Component GetAudioListener() => Camera.Current!;
}

/// <summary>Plays a sound each time that the screen on its object is shown.</summary>
public sealed class ScreenOpenSound(SoundType soundType) : Component, IInitializable
{
    public void Initialize() => SoundManager.PlaySound(soundType);
}

/// <summary>Gives the button on its object a sound. A <see cref="QVButton"/> has one by itself.</summary>
public sealed class ButtonSound(SoundType soundType = SoundType.Button) : Component
{
    protected override void Started()
    {
        if (Get<Button>() is { } button) button.Clicked += () => SoundManager.PlaySound(soundType);
    }
}
