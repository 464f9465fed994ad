namespace Hairpin.Game;

// Puts the cargo back on the roof after a restart, and tells the developer console where cargo waits.
public sealed partial class MountainManager
{
    /// <summary>Metres by which a cargo must lie ahead to count as still to come.</summary>
    const float AheadOfCar = 5;

    [Inject] RoadQuestHelper _mainCargo = null!;
    [Inject] RoadQuestWeekendHelper _weekendCargo = null!;
    [Inject] RoadQuestMode _cargoMode = null!;

    RoadQuestSpawner? _cargoes;

    /// <summary>The first burden of the mountain for such a cargo.</summary>
    public RoadQuestDataB? FindMatchingBQuestData(RoadQuestType eventType) =>
        MountainSO?.MountainSegments.SelectMany(hill => hill.mountainEventsB).FirstOrDefault(quest => quest.eventType == eventType);

    /// <summary>Metres from the mountain's foot to each pick-up, the nearest first.</summary>
    public List<float> GetAllQuestWorldDistances() =>
        [.. Enumerable.Range(0, MountainSO?.MountainSegments.Count ?? 0).SelectMany(PickUpsOf).Order()];

    /// <summary>Those that lie ahead on the hill that holds a distance.</summary>
    public List<float> GetRemainingQuestsOnCurrentHill(float currentDist) => MountainSO is null
        ? []
        : [.. PickUpsOf(GetMountainSegmentSoIndexAtDistance(currentDist)).Where(pickUp => pickUp > currentDist + AheadOfCar).Order()];

    IEnumerable<float> PickUpsOf(int hillIndex)
    {
        var hill = MountainSO!.MountainSegments[hillIndex];
        return from quest in _cargoMode.CargoesOf(hill)
            let pickUp = hill.GetActualEventPos((float)quest.startDistance, quest.eventType, isPickup: true)
            where pickUp >= 0
            select GetSegmentCumulativeStart(hillIndex) + pickUp;
    }

    void RestoreCargo()
    {
        if (EventManager.RaceModeLoaded || _cargoes is null) return;
        if (EventManager.WeekendEventLoaded) CheckForSavedEventWeekend();
        else CheckForSavedEvent();
        _mainCargo.ForgetProximityOfBoot();
    }

    /// <summary>A cargo whose drop the car has passed is forgotten. One that has come to a summit can't get any further, and is paid.</summary>
    void CheckForSavedEvent()
    {
        var saved = _mainCargo.Saved;
        if (saved.eventType == RoadQuestType.None) return;
        if (_mainCargo.IsOnNewMountain) RoadQuestReward.Deliver(_mainCargo);
        else if (_hillDistance.Max.Value >= saved.endDistance) _mainCargo.Clear();
        else PutBack(_mainCargo, RoadQuestState.LoadTradeoff());
    }

    void CheckForSavedEventWeekend()
    {
        if (_weekendCargo.Saved.eventType != RoadQuestType.None) PutBack(_weekendCargo, null);
    }

    void PutBack(RoadQuestState cargo, RoadQuestDataB? burden)
    {
        var saved = cargo.Saved;
        if (_cargoMode.HasTradeoffs) burden ??= FindMatchingBQuestData(saved.eventType);
        if (_cargoes!.SpawnEvent(saved) is { } quest) quest.Restore(burden);
        else cargo.Suspend();
    }
}
