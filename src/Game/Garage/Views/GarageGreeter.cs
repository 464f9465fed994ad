namespace Hairpin.Game;

/// <summary>Shows the garage's welcome to a player whom a quest has led there for the first time.</summary>
public sealed class GarageGreeter : Component
{
    [Inject] GameLoopSettingsSO _gameLoopSettings = null!;

    bool _isAwaited;

    public required Func<SceneObject> Build { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.CheckGarageWelcomeReward, Await);
        wires.On(ref EventManager.OnGarageOpened, Greet);
    }

    /// <summary>Still on the road: a quest leads to the garage.</summary>
    void Await() => _isAwaited = !_gameLoopSettings.ArcadeGarageOpenedBefore;

    void Greet()
    {
        if (!_isAwaited) return;
        _isAwaited = false;
        Scene.Active.Add(Build()).Require<GarageWelcomeScreenController>().Show();
    }
}
