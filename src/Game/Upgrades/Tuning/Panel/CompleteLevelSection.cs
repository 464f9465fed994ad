namespace Hairpin.Game;

/// <summary>The last card of the tuning screen: the car is complete once all its steps are.</summary>
public sealed class CompleteLevelSection : Component
{
    [Inject] ICarModificationProvider _carModification = null!;

    /// <summary>What completing costs in bolts.</summary>
    public double CompleteCost { get; init; }

    /// <summary>The player has pressed the button of a complete car, and no lesson is in the way.</summary>
    public Action? CarCompleted;

    public required Text CostText { get; init; }
    public required QVButton Button { get; init; }
    public required SceneObject TutorialHighlightObject { get; init; }

    public bool IsAvailable =>
        EventManager.GetWrenchCount() >= CompleteCost && _carModification.IsAllTuningCompleted(_carModification.GetCurrentLevelData()!);

    public void Initialize()
    {
        UpdateButtonActivity();
        CostText.Value = CurrencyFormatter.FormatPrice(CompleteCost);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnWrenchCountChanged, UpdateButtonActivity);
        wires.On(ref EventManager.OnTuningApplied, OnTuningApplied);
        wires.On(ref Button.Clicked, OnButtonClick);
    }

    void OnButtonClick()
    {
        if (IsAvailable) CompleteCar().Forget();
        else CostText.Punch(0.18f);
    }

    async Task CompleteCar()
    {
        await Wait.Until(() => !EventManager.IsTutorialRunning, Lifetime);
        CarCompleted?.Invoke();
    }

    void OnTuningApplied(TuningItem step) => Initialize();

    void UpdateButtonActivity() => Button.State = IsAvailable ? ControlState.Normal : ControlState.TooExpensive;
}
