namespace Hairpin.Game;

/// <summary>A gate that puts a car somewhere else. It needs a <see cref="Trigger"/>.</summary>
public sealed class DVK_Teleporter : DVK_Core
{
    public required Transform spawnPoint { get; init; }

    protected override void Enabled() => SceneObject.Require<Trigger>().Entered += Send;

    protected override void Disabled() => Get<Trigger>()?.Entered -= Send;

    void Send(Collider other)
    {
        if (!other.IsTrigger && other.GetInParents<DVK_CarControllerV4>() is { } car)
            DVK.Transport(car, spawnPoint.Position, spawnPoint.Rotation);
    }
}
