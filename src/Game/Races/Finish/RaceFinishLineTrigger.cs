namespace Hairpin.Game;

/// <summary>Tells the finish line who comes into the <see cref="Trigger"/> beside it.</summary>
public sealed class RaceFinishLineTrigger : Component
{
    public required RaceFinishLine Owner { get; init; }

    protected override void Created() => SceneObject.Require<Trigger>().Entered += Owner.OnVehicleTriggerEnter;
}
