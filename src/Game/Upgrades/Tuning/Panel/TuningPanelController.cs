namespace Hairpin.Game;

/// <summary>The idle screen's tuning panel: the current car's steps in a row, scrolled to the first that is still open.</summary>
public sealed class TuningPanelController : MiniPanel, IInitializable
{
    const float ScrollSeconds = 0.4f;

    /// <summary>Whoever clicks twice does so sooner.</summary>
    const float CalmSeconds = 1;

    /// <summary>Until a player has seen where the cards are now. What he presses sooner he has aimed at another card.</summary>
    const float ReactionSeconds = 0.3f;

    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] TuningShop _shop = null!;
    [Inject] IFunnelEconomyContext _economy = null!;
    [Inject] ILevelSettingsProvider _stats = null!;

    /// <summary>
    /// From when on the next step comes to the middle, even under a pointer that rests on the list: at once, a second click would buy another
    /// step.
    /// </summary>
    double? _movesOnAt;

    double _standsStillAt;

    public required TuningList Steps { get; init; }

    public required Text Title { get; init; }

    /// <summary>The player's keys; shown only while tuning is paid in them.</summary>
    public required SceneObject TotalKeyObject { get; init; }

    public required Text TotalKeyText { get; init; }

    /// <summary>The keys collected towards more income; shown unless the parts themselves raise it.</summary>
    public required SceneObject MultiplierKeyObject { get; init; }

    public required Text MultiplierKeyText { get; init; }

    ScrollRect List => Steps.List;

    public void Initialize()
    {
        UpdateVariantObjects();
        UpdateTotalKeyText();
        if (!Steps.Fill(this)) return;

        Tween.KillAll(this);
        _movesOnAt = null;
        CenterOnFirstOpenStep();
        UpdateTitle();
    }

    protected override void Frame()
    {
        if (_movesOnAt is { } calm && !Pointer.IsDown && (Time.Now >= calm || !List.IsPointedAt)) GlideToFirstOpenStep();
        Steps.Cards.BlocksRaycasts = Time.Now >= _standsStillAt;
    }

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnTuningApplied, ShowProgress);
        wires.On(ref EventManager.OnKeyCurrencyChanged, UpdateTotalKeyText);
        wires.On(ref EventManager.OnWrenchAnimCompleted, UpdateTotalKeyText);
        wires.On(ref EventManager.OnTuningDataLoaded, RefillIfOpen);
        wires.On(ref EventManager.LevelIncreased, RefillIfOpen);
        wires.On(ref EventManager.CompleteTuning, BuyNext);
        wires.On(ref KeyTuningState.OnActiveStateChanged, RefillIfOpen);
        wires.On(ref Localization.LanguageChanged, RefillIfOpen);
    }

    void RefillIfOpen()
    {
        if (EventManager.CurrentPanelType == PanelType) Initialize();
    }

    void BuyNext()
    {
        if (_shop.NextStep is { } step) _shop.TryBuy(step);
    }

    void CenterOnFirstOpenStep()
    {
        if (Steps.FirstOpenSection is { } open) List.CenterOn(open.RectTransform);
        else List.NormalizedPosition = Vector2.One;
    }

    void ShowProgress(TuningItem step)
    {
        UpdateTitle();
        // The next step comes to the middle, unless the player sees it already or has scrolled ahead.
        var isOutOfSight = Steps.FirstOpenSection is { } next && !List.Shows(next.RectTransform);
        _movesOnAt = isOutOfSight && _shop.NextStep?.ID > step.ID ? Time.Now + CalmSeconds : null;
    }

    void GlideToFirstOpenStep()
    {
        (_movesOnAt, _standsStillAt) = (null, Time.Now + ScrollSeconds + ReactionSeconds);
        var from = List.Content.AnchoredPosition;
        CenterOnFirstOpenStep();
        var to = List.Content.AnchoredPosition;
        List.SetContentPosition(from);
        Tween.KillAll(this);
        Tween.Value(0, 1, ScrollSeconds, way => List.SetContentPosition(Vector2.Lerp(from, to, way))).SetTarget(this);
    }

    void UpdateTitle()
    {
        var (total, completed) = _carModification.GetTuningCounts();
        Title.SetTerm("Tuning/Title", completed, total);
    }

    void UpdateVariantObjects()
    {
        TotalKeyObject.Active = KeyTuningState.IsActive;
        MultiplierKeyObject.Active = KeyTuningState.ActiveVariant != KeyTuningVariant.B;
    }

    void UpdateTotalKeyText()
    {
        TotalKeyText.Value = $"{EventManager.GetKeyCurrency():0}";
        var step = _stats.GetMultiplierKeyCount();
        MultiplierKeyText.Value = $"{_economy.KeyMultiplierAmount % step}/{step}";
    }
}
