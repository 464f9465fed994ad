/*
 * Shows the waiting chests as figures in the garage. CreateChests runs when the component is
 * enabled and when a garage event comes, and builds the figures anew from the queue instead of
 * changing single ones. A chest that is queued in between appears with the next such call.
 */
using Hairpin.Game.ChestSystem;

namespace Hairpin.Game;

/// <summary>A closed chest in the garage.</summary>
public sealed class ChestObject : Component
{
    public ChestType ChestType { get; private set; }

    public void Initialize(ChestType type)
    {
        ChestType = type;
        SceneObject.Require<ChestFigure>().Show(type);
    }
}

/// <summary>The chests that wait stand in the garage, the oldest first, for as many as there is room.</summary>
public sealed class ChestAreaController : Component
{
    [Inject] ChestManager _chestManager = null!;

    readonly List<SceneObject> _chestObjects = [];

    public required IReadOnlyList<SceneObject> chestPoints { get; init; }

    public void CreateChests()
    {
        foreach (var chest in _chestObjects) chest.Destroy();
        _chestObjects.Clear();
        // Zip ends with the shorter list: of 5 chests at 3 points the 3 oldest are shown.
        foreach (var (point, type) in chestPoints.Zip(_chestManager.GetAllQueuedChests()))
        {
            var chest = new ChestObject();
            _chestObjects.Add(point.Add(new SceneObject($"{type}").With(new ChestFigure(), chest)));
            // Needs the ChestFigure on the same object, so it comes after both are attached.
            chest.Initialize(type);
        }
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnGarageOpened, CreateChests);
        wires.On(ref EventManager.OnGarageOpenedForNewDivision, CreateChests);
    }

    protected override void Enabled() => CreateChests();
}
