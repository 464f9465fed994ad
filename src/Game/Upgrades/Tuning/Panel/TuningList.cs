namespace Hairpin.Game;

/// <summary>The cards of the current car's tuning steps in a row. A card that was made once is used again for another car.</summary>
public sealed class TuningList : Component
{
    [Inject] ICarModificationProvider _carModification = null!;

    readonly List<TuningSection> _sections = [];

    public required Func<SceneObject> BuildSection { get; init; }
    public required ScrollRect List { get; init; }

    /// <summary>Holds the cards.</summary>
    public CanvasGroup Cards { get; } = new();

    public TuningSection? FirstOpenSection => _sections.Find(section => section.IsRunning && !section.IsCompleted);

    /// <summary>Shows the steps that have a price, and returns whether there are any. Without a car it stays as it is.</summary>
    /// <param name="host">Who complains in the log.</param>
    public bool Fill(Component host)
    {
        if (_carModification.GetCurrentLevelData() is not { } level)
        {
            Log.Error($"[{host.GetType().Name}] Initialize failed: current level data is null.");
            return false;
        }
        var steps = _carModification.GetSelectedCarTuningItems(level);
        var shown = 0;
        foreach (var step in steps.TuningItemList)
        {
            if (_carModification.GetTuningCostData(level, step.ID) is not { } cost)
            {
                Log.Warning($"[{host.GetType().Name}] Missing tuning cost data. LevelID: {level.LevelID}, TuningID: {step.ID}");
                continue;
            }
            if (shown == _sections.Count) AddSection();
            var section = _sections[shown++];
            section.SceneObject.Active = true;
            section.Initialize(step, steps.GetConnectedTuningItem(step), cost);
        }
        foreach (var spare in _sections.Skip(shown)) spare.SceneObject.Active = false;
        return shown > 0;
    }

    protected override void Created() => List.Content.SceneObject.Add(Cards);

    /// <summary>While a part flies to the car, the next one can't be bought; it looks as it will be.</summary>
    protected override void Frame() => Cards.Interactable = !EventManager.ApplyingTuning;

    void AddSection()
    {
        var section = List.Content.SceneObject.Add(BuildSection()).Require<TuningSection>();
        _sections.Add(section);
        if (_sections.Count > 1) return;
        GameUtilities.AddTutorial(
            section.SceneObject, TutorialType.FirstTuning, section.Button, section.SceneObject, buttonID: 1, section.TutorialHighlightObject);
    }
}
