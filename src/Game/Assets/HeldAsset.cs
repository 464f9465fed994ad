namespace Hairpin.Game;

/// <summary>Owns the reference that was taken to make its object, and gives it back when that object goes, whichever way.</summary>
public sealed class HeldAsset : Component
{
    readonly (string Container, string Key) _address;

    public HeldAsset((string Container, string Key) address)
    {
        _address = address;
        ProjectBuilder.Own(this);
    }

    protected override void Destroyed()
    {
        if (ProjectBuilder.Settle(this)) ProjectBuilder.ReleaseGameAsset(_address.Container, _address.Key);
    }
}
