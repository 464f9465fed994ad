namespace Hairpin.Game;

/// <summary>Tells what the cargo on the roof takes from the car.</summary>
public interface IRoadQuestTradeoffs
{
    /// <summary>The cargo of the loaded mode, if it costs something. Never in a race.</summary>
    RoadQuestDataB? ActiveTradeoff { get; }
}
