namespace Hairpin.Game;

/// <summary>The end of a hill: the next car and the rewards.</summary>
public sealed class CarSwitchPopup : EndPopup
{
    [Inject] EndRewards _rewards = null!;
    [Inject] ILevelDatabaseProvider _levelDatabase = null!;
    [Inject("carUnlockCount")] GenericParameter<int> _carUnlockCount = null!;

    public required Image CarImage { get; init; }
    public required Text CarName { get; init; }

    /// <summary>Points at the button, the first time only.</summary>
    public required SceneObject NavigationObject { get; init; }

    public override void Initialize()
    {
        Title.SetTerm("HillComplete/HillComplete", _rewards.Hill);
        NavigationObject.Active = _carUnlockCount.Value == 1 && !EventManager.WeekendEventLoaded;
        Show(_rewards.MissedKeys > 0 ? [new(RewardType.Key, _rewards.MissedKeys), .. _rewards.OfHill] : _rewards.OfHill);
        if (_levelDatabase.GetNextLevelData() is not { } next) return;
        CarImage.Sprite = next.FreshPicture;
        CarName.Value = next.CarName.ToUpperInvariant();
    }

    protected override void Claim() => EventManager.OnCarSwitchNeeded?.Invoke();
}
