/*
 * Pairs each mode's current and maximum distance with their save keys in a slot, and forwards
 * reads and saves to the slot that the global mode flags select at that moment. Nothing is cached,
 * so a parameter kept by a caller goes on belonging to the old slot after a mode change.
 */
namespace Hairpin.Game;

/// <summary>Chooses the distance slot by the mode that is loaded. The values themselves are shared parameters.</summary>
public sealed class HillDistanceParameterContext(
    [Inject("CurrentDistance")] GenericParameter<float> mainCurrent,
    [Inject("MaxDistance")] GenericParameter<float> mainMax,
    [Inject("WeekendCurrentDistance")] GenericParameter<float> weekendCurrent,
    [Inject("WeekendMaxDistance")] GenericParameter<float> weekendMax,
    [Inject("RaceCurrentDistance")] GenericParameter<float> raceCurrent,
    [Inject("RaceMaxDistance")] GenericParameter<float> raceMax) : IHillDistanceParameters
{
    readonly Slot _main = new("CurrentDistance", mainCurrent, "MaxDistance", mainMax);
    readonly Slot _weekend = new("WeekendCurrentDistance", weekendCurrent, "WeekendMaxDistance", weekendMax);
    readonly Slot _race = new("RaceCurrentDistance", raceCurrent, "RaceMaxDistance", raceMax);

    public GenericParameter<float> Current => Active.Current;
    public GenericParameter<float> Max => Active.Max;
    public GenericParameter<float> WeekendMax => _weekend.Max;
    public GenericParameter<float> MainMax => _main.Max;
    public GenericParameter<float> RaceMax => _race.Max;
    public bool IsUsingWeekendSlot => EventManager.WeekendEventLoaded;

    /// <summary>
    /// A race goes first: if both flags are set, the race slot is active although
    /// IsUsingWeekendSlot is still true.
    /// </summary>
    Slot Active => EventManager.RaceModeLoaded ? _race : IsUsingWeekendSlot ? _weekend : _main;

    public void SaveActiveDistanceParameters()
    {
        // While suppressed, the values stay in memory only.
        if (EventManager.SuppressHillDistanceDiskSave) return;
        SaveSystem.SaveParameterAsset(Active.CurrentKey, Current);
        SaveSystem.SaveParameterAsset(Active.MaxKey, Max);
    }

    /// <summary>
    /// Each key must name the parameter beside it, or a save would overwrite another slot's value.
    /// </summary>
    sealed record Slot(string CurrentKey, GenericParameter<float> Current, string MaxKey, GenericParameter<float> Max);
}
