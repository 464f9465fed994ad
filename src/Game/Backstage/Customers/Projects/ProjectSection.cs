/*
 * Shows one ordered car: its picture, its tuning progress and the objects that belong to its
 * state. Initialization fetches the tuning counts first, since the delivery button, the bar and
 * the text all depend on them. It then derives one state from the flags and switches the objects
 * to it. The inspection button makes the row's car current and restarts the game.
 */
namespace Hairpin.Game;

/// <summary>How far an ordered car is.</summary>
public enum OrderState { Drive, Deliver, LockNext, Lock, DriveNonCompleted, CompletedActive }

/// <summary>The row of one ordered car.</summary>
public sealed class ProjectSection : Component
{
    [Inject] ICarModificationProvider _carModificationProvider = null!;
    [Inject] ILevelDatabaseProvider _levelDatabaseProvider = null!;
    [Inject] CarSpriteHolderSO _carSpriteHolder = null!;

    LevelData? _currentLevelData;
    int _totalTuningCount;
    int _completedTuningCount;

    public required Image CarImage { get; init; }
    public required QVButton InspectionButton { get; init; }

    /// <summary>The delivery button.</summary>
    public required QVButton Button { get; init; }

    public required Text DeliveryButtonCostText { get; init; }
    public required Image ProgressBar { get; init; }
    public required Text ProgressText { get; init; }

    /// <summary>What is seen in each state alone.</summary>
    public required IReadOnlyDictionary<OrderState, SceneObject[]> StateObjects { get; init; }

    public required SceneObject TutorialHighlightObject { get; init; }

    /// <summary>In wrenches.</summary>
    public double DeliveryCost { get; init; }

    public void Initialize(LevelData levelData, bool completed, bool deliverable, bool nextLevel, bool isActive)
    {
        _currentLevelData = levelData;
        CarImage.Sprite = _carSpriteHolder.GetCarSprite(levelData.CarType, levelData.CarVariantType);
        (_totalTuningCount, _completedTuningCount) = _carModificationProvider.GetTuningCounts(levelData);
        ProgressText.Value = $"{_completedTuningCount}/{_totalTuningCount}";
        // Otherwise the cost text and the button keep the settings they had.
        if (deliverable && isActive) SetDeliveryButtonActivity();

        // Completed outranks deliverable, and being next matters only when neither holds. An
        // active car that is neither completed nor deliverable therefore ends as LockNext or Lock.
        var state = (completed, isActive, deliverable) switch
        {
            (true, true, _) => OrderState.CompletedActive,
            (true, false, _) => OrderState.Drive,
            (false, true, true) => OrderState.Deliver,
            (false, false, true) => OrderState.DriveNonCompleted,
            _ => nextLevel ? OrderState.LockNext : OrderState.Lock,
        };
        if (completed) ProgressText.Value = $"{_totalTuningCount}/{_totalTuningCount}";
        // A locked car has an empty bar even if some tuning is done: with 3 of 5 the text says 3/5
        // and the bar stays at 0.
        ProgressBar.FillAmount = completed ? 1 : state is OrderState.Lock or OrderState.LockNext ? 0 : Progress();
        UpdateUIState(state);
    }

    /// <summary>
    /// Compares the counts of the last initialization. A car without any tuning, 0 of 0, counts as
    /// complete.
    /// </summary>
    public bool IsDeliveryButtonActive() => _completedTuningCount == _totalTuningCount;

    public void UpdateUIState(OrderState state)
    {
        // All go off before some go on, because an object may be listed under several states. A
        // state without an entry leaves all of them off.
        foreach (var part in StateObjects.Values.SelectMany(parts => parts)) part.Active = false;
        foreach (var part in StateObjects.GetValueOrDefault(state, [])) part.Active = true;
    }

    public void SetDeliveryButtonActivity()
    {
        DeliveryButtonCostText.SceneObject.Active = IsDeliveryButtonActive();
        DeliveryButtonCostText.Value = FormattableString.Invariant($"{DeliveryCost}");
        // Having exactly the cost is enough: 20 wrenches pay a cost of 20.
        Button.Interactable = IsDeliveryButtonActive() && EventManager.GetWrenchCount() >= DeliveryCost;
    }

    /// <summary>Makes this car the current one.</summary>
    public void OpenGarageForInspection()
    {
        // The car that was current until now goes along as the second argument. The change must
        // precede the restart, which would otherwise begin with the old car.
        _levelDatabaseProvider.SetCurrentLevelForDefault(_currentLevelData, _levelDatabaseProvider.GetCurrentLevelData());
        EventManager.RestartGame?.Invoke();
    }

    protected override void Created() => InspectionButton.Clicked += OpenGarageForInspection;

    /// <summary>
    /// 3 of 4 gives 0.75. The early 0 also keeps 0 of 0 from being divided, and more done than
    /// there is stops at 1.
    /// </summary>
    float Progress() => _completedTuningCount <= 0 ? 0 : MathF.Min(1, (float)_completedTuningCount / _totalTuningCount);
}
