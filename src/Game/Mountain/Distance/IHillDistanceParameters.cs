namespace Hairpin.Game;

/// <summary>
/// How far the car has come, in metres of world x. The main road, a weekend event and a race each have a slot of their own, so that
/// none disturbs another's progress.
/// </summary>
public interface IHillDistanceParameters
{
    /// <summary>Where the car is. The slot is chosen at every call: see <see cref="HillDistanceModeSubscription"/>.</summary>
    GenericParameter<float> Current { get; }

    /// <summary>The furthest point that it has reached.</summary>
    GenericParameter<float> Max { get; }

    GenericParameter<float> WeekendMax { get; }
    GenericParameter<float> MainMax { get; }
    GenericParameter<float> RaceMax { get; }
    bool IsUsingWeekendSlot { get; }

    void SaveActiveDistanceParameters();
}
