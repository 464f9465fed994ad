namespace Hairpin.Game;

/// <summary>The driver's words behind the last summit: what has been done, and why the next car is a small one again.</summary>
public sealed class RoadBeginsAnewTutorial : BaseTutorial
{
    [Inject] ILevelDatabaseProvider _levels = null!;

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.StartGame, Speak);
        wires.On(ref EventManager.MountainSwitchEnded, Speak);
    }

    void Speak()
    {
        if (_levels.TurnOf(_currentLevelID.Value) > LevelDatabaseSO.CarsOnTheRoad) TriggerTutorial();
    }
}
