namespace Hairpin.Game;

/// <summary>Owns the reference that was taken to make its object, and gives it back when that object goes, whichever way.</summary>
public sealed class HeldAsset((string Container, string Key) address) : Component
{
    protected override void Destroyed() => ProjectBuilder.ReleaseGameAsset(address.Container, address.Key);
}
