namespace Hairpin.Game;

/// <summary>Tells what the running road quest takes from the car. Nothing is bound under it until there are road quests.</summary>
public interface IRoadQuestTradeoffs
{
    /// <summary>The running quest of the loaded mode, if it has a trade-off.</summary>
    RoadQuestDataB? ActiveTradeoff { get; }
}
