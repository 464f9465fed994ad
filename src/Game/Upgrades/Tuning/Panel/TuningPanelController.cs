namespace Hairpin.Game;

/// <summary>The idle screen's tuning panel: the current car's steps in a row, scrolled to the first that is still open.</summary>
public sealed class TuningPanelController : MiniPanel, IInitializable
{
    const float ScrollSeconds = 0.4f;

    readonly List<TuningSection> _sections = [];

    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] TuningShop _shop = null!;

    public required Func<SceneObject> BuildSection { get; init; }
    public required ScrollRect List { get; init; }
    public required Text Title { get; init; }

    /// <summary>The player's keys; shown only while tuning is paid in them.</summary>
    public required SceneObject TotalKeyObject { get; init; }

    public required Text TotalKeyText { get; init; }

    public void Initialize()
    {
        var level = _carModification.GetCurrentLevelData()!;
        var steps = _carModification.GetSelectedCarTuningItems(level);
        var shown = 0;
        foreach (var step in steps.TuningItemList)
        {
            if (_carModification.GetTuningCostData(level, step.ID) is not { } cost) continue;

            if (shown == _sections.Count) AddSection();
            var section = _sections[shown++];
            section.SceneObject.Active = true;
            section.Initialize(step, steps.GetConnectedTuningItem(step), cost);
        }
        foreach (var spare in _sections.Skip(shown)) spare.SceneObject.Active = false;

        Tween.KillAll(this);
        CenterOnFirstOpenStep();
        UpdateHeader();
    }

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnTuningApplied, ShowProgress);
        wires.On(ref EventManager.OnKeyCurrencyChanged, UpdateKeys);
        wires.On(ref EventManager.OnTuningDataLoaded, RefillIfOpen);
        wires.On(ref EventManager.LevelIncreased, RefillIfOpen);
        wires.On(ref EventManager.CompleteTuning, BuyNext);
        wires.On(ref KeyTuningState.OnActiveStateChanged, RefillIfOpen);
        wires.On(ref Localization.LanguageChanged, RefillIfOpen);
    }

    void AddSection()
    {
        var section = List.Content.SceneObject.Add(BuildSection()).Require<TuningSection>();
        _sections.Add(section);
        if (_sections.Count > 1) return;
        GameUtilities.AddTutorial(
            section.SceneObject, TutorialType.FirstTuning, section.Button, section.SceneObject, buttonID: 1, section.TutorialHighlightObject);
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
        if (_sections.Find(section => section.IsRunning && !section.IsCompleted) is { } open) List.CenterOn(open.RectTransform);
        else List.NormalizedPosition = Vector2.One;
    }

    void ShowProgress(TuningItem step)
    {
        UpdateHeader();
        // Whoever buys in order finds the next step in the middle; whoever has scrolled ahead is left there.
        if (_shop.NextStep?.ID != step.ID + 1) return;

        var from = List.Content.AnchoredPosition;
        CenterOnFirstOpenStep();
        var to = List.Content.AnchoredPosition;
        List.SetContentPosition(from);
        Tween.KillAll(this);
        Tween.Value(0, 1, ScrollSeconds, way => List.SetContentPosition(Vector2.Lerp(from, to, way))).SetTarget(this);
    }

    void UpdateHeader()
    {
        var (total, completed) = _carModification.GetTuningCounts();
        Title.SetTerm("Tuning/Title", completed, total);
        UpdateKeys();
    }

    void UpdateKeys()
    {
        TotalKeyObject.Active = KeyTuningState.IsActive;
        TotalKeyText.Value = $"{EventManager.GetKeyCurrency():0}";
    }
}
