namespace Hairpin.Game;

/// <summary>
/// The driving screen as a whole. A new player sees only money and the upgrades; the foot with its panels comes in when there is
/// something to tune, and stays.
/// </summary>
public sealed class IdleScreenController_B : Component, IInitializable
{
    const string FootOpenKey = "IdleFootOpen";
    const float SlideSeconds = 0.35f;

    [Inject] ICarModificationProvider _cars = null!;
    [Inject("ReachedMaxLevelID")] GenericParameter<int> _reachedMaxLevelID = null!;

    bool _isFootOpen;

    /// <summary>Everything at the lower edge; it lies <see cref="FootHeight"/> lower while there is no foot.</summary>
    public required RectTransform Lower { get; init; }

    public required SceneObject Foot { get; init; }
    public required float FootHeight { get; init; }
    public required SceneObject TuningButtonNotification { get; init; }

    bool HasMetTuning => TuningButtonNotification.Active || _reachedMaxLevelID.Value > 1 || EventManager.GetKeyCurrency() >= 1;

    public void Initialize()
    {
        Tween.KillAll(Lower);
        Foot.Active = _isFootOpen = Preferences.HasKey(FootOpenKey);
        Lower.AnchoredPosition = new(0, _isFootOpen ? 0 : -FootHeight);
        Refresh();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnSoftCurrencyChanged, Refresh);
        wires.On(ref EventManager.OnKeyCurrencyChanged, Refresh);
        wires.On(ref EventManager.OnPanelChanged, Refresh);
        wires.On(ref EventManager.OnTuningApplied, Refresh);
    }

    void Refresh<T>(T whatChanged) => Refresh();

    void Refresh()
    {
        TuningButtonNotification.Active = _cars.IsAnyTuningAvailable();
        if (!_isFootOpen && HasMetTuning)
            OpenFoot();
    }

    void OpenFoot()
    {
        Preferences.SetInt(FootOpenKey, 1);
        Foot.Active = _isFootOpen = true;
        SlideUp(WhileEnabled).Forget();
    }

    async Task SlideUp(CancellationToken token)
    {
        // Not under a finger that is buying: the card would slide away from it.
        await Wait.Until(() => !EventSystem.PressBeganOnInterface, token);
        _ = Lower.TweenAnchoredPosition(Vector2.Zero, SlideSeconds).SetEase(Ease.OutBack);
    }
}
