using System.ComponentModel.DataAnnotations;

namespace Hairpin.Game;

/// <summary>A load to carry along a hill; also the saved form of the one that is on the roof.</summary>
[SavedRecord]
public class RoadQuestData
{
    /// <summary>Longer than any mountain.</summary>
    const double Furthest = 1e6;

    /// <summary>In the sheets metres from the hill's start; once on the road, from the foot of the mountain.</summary>
    [Range(0, Furthest)]
    public double startDistance { get; set; }

    [Range(0, Furthest)]
    public double endDistance { get; set; }

    public RoadQuestType eventType { get; set; } = RoadQuestType.None;
    public List<Reward> rewards { get; init; } = [];

    public void Reset()
    {
        startDistance = 0;
        endDistance = 0;
        eventType = RoadQuestType.None;
        rewards.Clear();
    }
}

/// <summary>A load that takes something from the car while it is carried.</summary>
[SavedRecord]
public sealed class RoadQuestDataB : RoadQuestData
{
    public RoadQuestTradeoffType tradeoffType { get; init; }

    /// <summary>Horsepower for the power trade-off, else a share of 0 to 1.</summary>
    public double tradeoffAmount { get; init; }
}

/// <summary>Saves the cargo that is on the roof.</summary>
public sealed class RoadQuestParameter(RoadQuestData defaultValue) : JsonParameter<RoadQuestData>(defaultValue)
{
    /// <summary>A cargo that has lost the place where it is to be left is lost.</summary>
    public override bool TrySalvage(string text) => base.TrySalvage(text) && Value.endDistance > Value.startDistance;

    protected override RoadQuestData Parse(string text) => base.Parse(text) ?? throw new FormatException("The record is missing.");
}

/// <summary>The last cargo that was offered: whatever was promised with it must still hold after a restart.</summary>
/// <param name="mountain">Counted like the parameter "CurrentMountain".</param>
/// <param name="distance">Of its pick-up, from the foot of that mountain.</param>
/// <param name="isAnswered">Accepted or declined. Until then it is offered again.</param>
[SavedRecord]
public sealed record RoadQuestOffer(int mountain, double distance, bool isVip, bool isAnswered, List<Reward> rewards)
{
    /// <summary>None if the saved text has lost them.</summary>
    public List<Reward> rewards { get; init; } = rewards ?? [];

    /// <summary>Metres by which a place may differ when the road is laid anew.</summary>
    public const double Tolerance = 1;

    /// <summary>Where the cargo was declined, or delivered; null until then.</summary>
    public RoadQuestPlace? place { get; init; }

    public bool IsAt(double pickup) => Math.Abs(distance - pickup) < Tolerance;
}

/// <summary>What stands beside the road for a cargo.</summary>
/// <param name="distance">From the foot of the mountain.</param>
[SavedRecord]
public sealed record RoadQuestPlace(RoadQuestType cargo, bool isPickup, double distance)
{
    public bool IsAt(double trigger) => Math.Abs(distance - trigger) < RoadQuestOffer.Tolerance;
}
