namespace Hairpin.Game;

/// <summary>A zone that holds cars back, the more the faster they are. It needs a <see cref="Trigger"/>.</summary>
public sealed class DVK_SpeedLimiter : DVK_Core
{
    const float DragPerKmh = 0.02f;

    /// <summary>The drag that each car inside came with.</summary>
    readonly Dictionary<DVK_CarControllerV4, float> defaultDrag = [];

    protected override void Enabled()
    {
        var zone = SceneObject.Require<Trigger>();
        zone.Stayed += HoldBack;
        zone.Exited += LetGo;
    }

    protected override void Disabled()
    {
        if (Get<Trigger>() is { } zone)
        {
            zone.Stayed -= HoldBack;
            zone.Exited -= LetGo;
        }
        foreach (var (car, drag) in defaultDrag) car.Rigid.LinearDamping = drag;
        defaultDrag.Clear();
    }

    void HoldBack(Collider other)
    {
        if (other.GetInParents<DVK_CarControllerV4>() is not { } car) return;

        defaultDrag.TryAdd(car, car.Rigid.LinearDamping);
        car.Rigid.LinearDamping = car.speed * DragPerKmh;
    }

    void LetGo(Collider other)
    {
        if (other.GetInParents<DVK_CarControllerV4>() is { } car && defaultDrag.Remove(car, out var drag)) car.Rigid.LinearDamping = drag;
    }
}
