namespace Hairpin.Game;

/// <summary>Before the garage's door: the player starts, and the truck with the next customer comes.</summary>
public sealed class StartJourneyScreenController : Component, IInitializable
{
    public required QVButton StartJourneyButton { get; init; }

    public void Initialize()
    {
    }

    protected override void Created() => StartJourneyButton.Clicked += () => StartJourney().Forget();

    async Task StartJourney()
    {
        StartJourneyButton.SceneObject.Active = false;
        EventManager.GarageFrontOpened?.Invoke();
        await Wait.Until(() => !EventManager.IsTutorialRunning, Lifetime);
        EventManager.ActivateTruckAnimation?.Invoke();
    }
}

/// <summary>Brings a customer's truck to its place whenever one is called, and tells that it has arrived.</summary>
public sealed class TruckAnimation : Component
{
    const float Seconds = 1.2f;

    Vector3? _place;

    /// <summary>How far away it starts.</summary>
    public Vector3 Way { get; init; } = new(-16, 0, 0);

    protected override void Listen(Wires wires) => wires.On(ref EventManager.ActivateTruckAnimation, Drive);

    void Drive()
    {
        _place ??= Transform.LocalPosition;
        Tween.KillAll(Transform);
        Transform.LocalPosition = _place.Value + Way;
        _ = Transform.TweenLocalPosition(_place.Value, Seconds).SetEase(Ease.OutCubic).OnComplete(() => EventManager.TruckArrived = true);
    }
}
