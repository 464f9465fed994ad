/*
 * Shows the current car's steps as sections in a scroll list, under a header with the completed
 * count and the player's keys. Initialize rebuilds the list and the header. While the panel is
 * enabled, a change of car, level, tuning data or payment mode leads there through FollowCar,
 * whereas an applied step or a new key balance refreshes only the header or the key text.
 */
namespace Hairpin.Game;

/// <summary>The idle screen's tuning panel: the current car's steps in a row, scrolled to the first that is still open.</summary>
public sealed class TuningPanelController : MiniPanel, IInitializable
{
    /// <summary>
    /// A pool that only grows: sections are reused from the front on each rebuild, and the surplus
    /// is hidden instead of destroyed.
    /// </summary>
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
        RectTransform? firstOpen = null;
        var shown = 0;
        foreach (var step in steps.TuningItemList)
        {
            // A step without cost data takes no section, so shown counts the sections in use, not
            // the steps passed.
            if (_carModification.GetTuningCostData(level, step.ID) is not { } cost) continue;

            if (shown == _sections.Count) _sections.Add(List.Content.SceneObject.Add(BuildSection()).Require<TuningSection>());
            var section = _sections[shown++];
            section.SceneObject.Active = true;
            section.Initialize(step, steps.GetConnectedTuningItem(step), cost);
            if (!_carModification.IsTuningCompleted(step.ID)) firstOpen ??= section.RectTransform;
        }
        // With seven pooled sections and four steps to show, the last three are hidden, or they
        // would still display the previous car.
        foreach (var spare in _sections.Skip(shown)) spare.SceneObject.Active = false;

        if (firstOpen is null) List.NormalizedPosition = Vector2.One;
        else List.CenterOn(firstOpen);
        UpdateHeader();
    }

    /// <summary>
    /// Each subscription here needs its counterpart in Disabled; without it a disabled panel would
    /// go on reacting, and enabling it again would run the handler twice.
    /// </summary>
    protected override void Enabled()
    {
        base.Enabled();
        EventManager.OnTuningApplied += ShowProgress;
        EventManager.OnKeyCurrencyChanged += UpdateKeys;
        EventManager.OnTuningDataLoaded += FollowCar;
        EventManager.LevelIncreased += FollowCar;
        EventManager.CompleteTuning += BuyNext;
        KeyTuningState.OnActiveStateChanged += FollowCar;
    }

    protected override void Disabled()
    {
        base.Disabled();
        EventManager.OnTuningApplied -= ShowProgress;
        EventManager.OnKeyCurrencyChanged -= UpdateKeys;
        EventManager.OnTuningDataLoaded -= FollowCar;
        EventManager.LevelIncreased -= FollowCar;
        EventManager.CompleteTuning -= BuyNext;
        KeyTuningState.OnActiveStateChanged -= FollowCar;
    }

    /// <summary>
    /// These events can also arrive while another panel is current; then the rebuild is skipped.
    /// </summary>
    void FollowCar()
    {
        if (EventManager.CurrentPanelType == PanelType) Initialize();
    }

    void BuyNext()
    {
        if (_shop.NextStep is { } step) _shop.TryBuy(step);
    }

    void ShowProgress(TuningItem step) => UpdateHeader();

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
