namespace Hairpin.Game;

/// <summary>
/// A trailer's hitch, or a car's tow ball. When the two meet, the trailer couples. It needs a <see cref="Trigger"/> that meets others.
/// </summary>
public sealed class DVK_TrailerAttachPoint : DVK_Core
{
    protected override void Enabled() => SceneObject.Require<Trigger>().Entered += Meet;

    protected override void Disabled() => Get<Trigger>()?.Entered -= Meet;

    void Meet(Collider other)
    {
        if (other.Get<DVK_TrailerAttachPoint>() is not null && other.GetInParents<DVK_CarControllerV4>() is { } car)
            GetInParents<ConfigurableJoint>()?.Get<DVK_TruckTrailer>()?.AttachTrailer(car);
    }
}
