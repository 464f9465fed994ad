namespace Hairpin.Game;

/// <summary>Sets a developer down at the start of any hill, as if the road before it had just been driven.</summary>
public sealed class ProgressJump
{
    /// <summary>Behind the start, so that the car drives onto the hill.</summary>
    const float RunUp = 5;

    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject] AllMountainsSO _mountains = null!;
    [Inject] ClimbedMountain _climbed = null!;
    [Inject("CurrentMountain")] GenericParameter<int> _mountain = null!;
    [Inject("ReachedMaxLevelID")] GenericParameter<int> _reachedLevel = null!;
    [Inject("carID")] GenericParameter<int> _carID = null!;
    [Inject("LastDrivenCarID")] GenericParameter<int> _lastDrivenCar = null!;

    public int MountainCount => _mountains.NormalMountainDatas.Count;
    public int Mountain => _mountain.Value;

    public int HillCount => _climbed.HillsPerMountain;

    /// <summary>Counted from 1, as the player sees it.</summary>
    public int Hill => _climbed.HillOf(_levels.GetCurrentLevelID());

    /// <summary>Changes the car with the hill, and builds the drive anew.</summary>
    public void GoTo(int mountain, int hill)
    {
        var level = _climbed.FirstLevelOf(mountain) + hill - 1;
        _levels.SetCurrentLevelData(_levels.GetLevelDataByID(level), _levels.GetCurrentLevelData());
        _reachedLevel.Value = level - 1;
        _mountain.Value = mountain;
        _carID.Value = _lastDrivenCar.Value = level;

        // The first hill begins behind the intro, which belongs to it.
        var start = hill == 1 ? 0 : _mountains.NormalMountainDatas[mountain].mountainSO.StartOf(hill) - RunUp;
        _hillDistance.Max.Value = _hillDistance.Current.Value = start;
        _levels.UnlockCurrentLevel();
        ModeSwitcher.Instance?.SwitchModeAsync(GameMode.Idle, transition: true, forceRebuild: true).Forget();
    }
}
