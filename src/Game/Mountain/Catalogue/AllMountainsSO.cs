namespace Hairpin.Game;

/// <summary>The catalogue of all mountains: those of the main road, of weekend events and of races.</summary>
public sealed partial class AllMountainsSO : IExcelDataSO
{
    [Inject] RollScreenAb _rollScreen = null!;

    /// <summary>The main road, whatever mode is loaded.</summary>
    public IReadOnlyList<MountainData> NormalMountainDatas { get; private set; } = [];

    /// <summary>The main road for the roll-screen flow, in which a mountain's last hill ends in a car switch too.</summary>
    public IReadOnlyList<MountainData> mountainDatas_A { get; private set; } = [];

    public IReadOnlyList<MountainData> weekendMountainDatas { get; private set; } = [];
    public IReadOnlyList<MountainData> raceMountainDatas { get; private set; } = [];
    public IReadOnlyList<Reward> VipPoolRewards { get; private set; } = [];
    public int RaceMountainCount => raceMountainDatas.Count;

    /// <summary>The mountains of the mode that is loaded.</summary>
    public IReadOnlyList<MountainData> MountainDatas =>
        EventManager.RaceModeLoaded && raceMountainDatas.Count > 0 ? raceMountainDatas
        : EventManager.WeekendEventLoaded ? weekendMountainDatas
        : mountainDatas_A.Count > 0 && _rollScreen.RollScreenA ? mountainDatas_A
        : NormalMountainDatas;

    /// <summary>The place of an event's mountain in the weekend list; -1 if it has none.</summary>
    public int ResolveWeekendMountainIndex(EventTypes eventType) =>
        eventType == EventTypes.None ? -1 : weekendMountainDatas.ToList().FindIndex(entry => entry.weekendEventRegion == eventType);

    /// <summary>The place of a race's mountain in the race list; -1 if there are no race mountains.</summary>
    public int ResolveRaceMountainIndexByMountainId(int mountainId)
    {
        if (RaceMountainCount == 0) return -1;
        if (mountainId >= 0 && mountainId < RaceMountainCount) return mountainId;

        Log.Warning($"[AllMountainsSO] Race MountainId {mountainId} is out of range for raceMountainDatas " +
            $"(count {RaceMountainCount}); using index 0.");
        return 0;
    }
}
