namespace Hairpin.Game;

/// <summary>A button that leads to another garage: the present one closes behind the transition and opens with other cars.</summary>
public abstract class GarageSwitchButton : Component
{
    const float FadeSeconds = 0.1f;

    [Inject] protected ILevelDatabaseProvider _levelDatabaseProvider = null!;

    bool _isInteractable = true;
    bool _isReloading;
    Tween? _tween;

    public required QVButton Button { get; init; }
    public required Image Face { get; init; }
    public required Sprite ActiveSprite { get; init; }
    public required Sprite InactiveSprite { get; init; }

    /// <summary>Fades the whole button.</summary>
    public required CanvasGroup CanvasGroup { get; init; }

    public void Show()
    {
        CanvasGroup.SetVisible(true);
        CanvasGroup.Alpha = 0;
        FadeTo(1);
    }

    public void Hide(bool isInstant)
    {
        CanvasGroup.BlocksRaycasts = CanvasGroup.Interactable = false;
        if (isInstant) CanvasGroup.Alpha = 0;
        else FadeTo(0);
    }

    protected override void Created() => Button.Clicked += () => ReloadGarage().Forget();

    protected override void Destroyed() => _tween?.Kill();

    protected void SetInteractable(bool isInteractable)
    {
        _isInteractable = isInteractable;
        Face.Sprite = isInteractable ? ActiveSprite : InactiveSprite;
    }

    /// <summary>Which car is the current one in the garage that opens.</summary>
    protected virtual void ChooseCar()
    {
    }

    void FadeTo(float alpha)
    {
        _tween?.Kill();
        _tween = Tween.To(() => CanvasGroup.Alpha, value => CanvasGroup.Alpha = value, alpha, FadeSeconds).SetTarget(CanvasGroup).SetUnscaled();
    }

    async Task ReloadGarage()
    {
        if (!_isInteractable || _isReloading) return;
        _isReloading = true;
        try
        {
            await GarageExit.CloseBehindTransition(Lifetime);
            ChooseCar();
            EventManager.LoadParameterAssets?.Invoke();
            EventManager.Place.Garage = GarageVisit.Inside;
            EventManager.OnGarageOpenedForNewDivision?.Invoke();
        }
        finally
        {
            _isReloading = false;
        }
    }
}

/// <summary>Goes to a garage of the main road, and shows its first car.</summary>
public sealed class GarageChangeButton : GarageSwitchButton
{
    int _garageID;

    public required Text LabelText { get; init; }

    /// <summary>The garage that the player is in can't be chosen.</summary>
    public void Setup(int garageID)
    {
        _garageID = garageID;
        LabelText.SetTerm("Garage/Number", garageID);
        SetInteractable(_levelDatabaseProvider.GetCurrentGarageID() != garageID);
    }

    protected override void ChooseCar() =>
        _levelDatabaseProvider.SetCurrentLevelData(
            _levelDatabaseProvider.GetGarageFirstLevelData(_garageID), _levelDatabaseProvider.GetCurrentLevelData());
}

/// <summary>Goes to the customers' garage.</summary>
public sealed class CustomerGarageJoinButton : GarageSwitchButton
{
    public void Setup() => SetInteractable(true);
}
