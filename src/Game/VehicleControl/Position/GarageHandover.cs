namespace Hairpin.Game;

/// <summary>Lends the player's car to the garage, and puts it back exactly where it stood.</summary>
public sealed class GarageHandover : Component
{
    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;

    Place? _onTheRoad;

    sealed record Place(SceneObject? Parent, Vector3 Position, Quaternion Rotation, bool IsKinematic);

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnGarageOpened, Lend);
        wires.On(ref EventManager.OnGarageClosed, TakeBack);
    }

    void Lend()
    {
        if (_onTheRoad is not null || DVK_GameInputProvider.CurrentCarController is not { } car) return;
        _isReverse.Value = false;
        _onTheRoad = new(car.SceneObject.Parent, car.Rigid.Position, car.Rigid.Rotation, car.Rigid.IsKinematic);
        car.Rigid.IsKinematic = true;
        EventManager.SetGaragePlayerCar?.Invoke(car.SceneObject);
    }

    void TakeBack()
    {
        var place = _onTheRoad;
        _onTheRoad = null;
        if (place is null || DVK_GameInputProvider.CurrentCarController is not { } car) return;
        car.SceneObject.SetParent(place.Parent);

        // It sleeps while the garage shows another car.
        car.SceneObject.Active = true;
        DVK.Transport(car, place.Position, place.Rotation);
        car.Rigid.IsKinematic = place.IsKinematic;
        EventManager.ResetCamera?.Invoke();
    }
}
