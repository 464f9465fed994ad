namespace Hairpin.Game;

/// <summary>Tells the hub where the game is heard from: the camera that shows it.</summary>
public sealed class AudioListenerHolder : Component
{
    protected override void Listen(Wires wires) => wires.On(ref EventManager.GetAudioListener, GetAudioListener);

    public Component GetAudioListener() => Camera.Current!;
}
