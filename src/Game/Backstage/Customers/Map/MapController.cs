namespace Hairpin.Game;

/// <summary>The map of all garages behind the order screen. For a new order a plane flies from the present garage home.</summary>
public sealed class MapController : Component
{
    [Inject] ILevelDatabaseProvider _levelDatabaseProvider = null!;

    /// <summary>In the order of their garages.</summary>
    public required IReadOnlyList<StatePoint> StatePoints { get; init; }

    public required PlaneController PlaneController { get; init; }
    public required Transform HomePoint { get; init; }

    /// <summary>Numbers the garages.</summary>
    public void SetStateIDTexts()
    {
        foreach (var (index, point) in StatePoints.Index()) point.SetStateID(index + 1);
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnOrderMapOpened, Initialize);

    void Initialize()
    {
        var current = _levelDatabaseProvider.GetCurrentGarageID();
        foreach (var (index, point) in StatePoints.Index()) point.Show(index + 1 - current);
        if (StatePoints.ElementAtOrDefault(current - 1) is not { } start) return;
        PlaneController.Initialize(start.Transform);
        if (!EventManager.OrderMapOpenedForInspect) PlaneController.Move(start.Transform, HomePoint);
    }
}

/// <summary>A garage on the map.</summary>
public sealed class StatePoint : Component
{
    [Inject] ICustomerDataProvider _customerDataProvider = null!;

    public required SceneObject LockedIcon { get; init; }
    public required SceneObject UnlockedIcon { get; init; }
    public required SceneObject CurrentStateIcon { get; init; }
    public required Text StateIDText { get; init; }
    public required Image CustomerIcon { get; init; }

    /// <summary>Below 0 for a garage that the player has left behind, 0 for his own, above 0 for one still to come.</summary>
    public void Show(int distance)
    {
        LockedIcon.Active = distance > 0;
        UnlockedIcon.Active = distance < 0;
        CurrentStateIcon.Active = distance == 0;
        if (distance == 0 && _customerDataProvider.GetCustomerData() is { } customer) CustomerIcon.Sprite = customer.CustomerSprite;
    }

    public void SetStateID(int id)
    {
        StateIDText.Value = $"{id}";
        SceneObject.Name = $"State {id}";
    }

    protected override void Started() => StateIDText.SceneObject.Active = false;
}
