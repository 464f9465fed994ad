namespace Hairpin.Game;

/// <summary>Lends the player's car to the garage, and puts it back exactly where it stood.</summary>
public sealed class GarageHandover : Component
{
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;

    Place? _onTheRoad;

    sealed record Place(SceneObject? Parent, Vector3 Position, Quaternion Rotation);

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnGarageOpened, Lend);
        wires.On(ref EventManager.OnGarageClosed, TakeBack);
        wires.On(ref EventManager.OnGarageOpenedForNewDivision, Hold);
        wires.On(ref EventManager.NewGarageUnlockedYet, Hold);
    }

    void Lend()
    {
        if (_onTheRoad is not null || DVK_GameInputProvider.CurrentCarController is not { } car) return;
        Hold();
        _levels.LastPlayedLevelData = _levels.GetCurrentLevelData();
        EventManager.SetGaragePlayerCar?.Invoke(car.SceneObject);
    }

    /// <summary>For a garage of other cars it stays where it is, and must not roll away.</summary>
    void Hold()
    {
        if (_onTheRoad is not null || DVK_GameInputProvider.CurrentCarController is not { } car) return;
        _isReverse.Value = false;
        _onTheRoad = new(car.SceneObject.Parent, car.Rigid.Position, car.Rigid.Rotation);
        car.Rigid.IsKinematic = true;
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
        car.Rigid.IsKinematic = false;
        EventManager.ResetCamera?.Invoke();
    }
}
