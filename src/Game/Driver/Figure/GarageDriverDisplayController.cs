namespace Hairpin.Game;

/// <summary>Lets the driver wait in the garage once the player has met him.</summary>
public sealed class GarageDriverDisplayController : Component
{
    [Inject] IGameSettingsProvider _gameSettings = null!;

    public required SceneObject DriverDisplay { get; init; }

    /// <summary>Makes the figure, which nobody needs before.</summary>
    public required Func<SceneObject> Build { get; init; }

    protected override void Enabled()
    {
        DriverDisplay.Active = _gameSettings.IsTutorialSkipped() || EventManager.IsTutorialCompleted(TutorialType.InventoryInside);
        if (DriverDisplay.Active && DriverDisplay.Children.Count == 0) DriverDisplay.Add(Build());
    }
}
