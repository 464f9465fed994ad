namespace Hairpin.Game;

/// <summary>How many of the car's tuning steps are done, of how many.</summary>
public sealed class TuningCountIndicator : Component
{
    [Inject] ICarModificationProvider _cars = null!;

    public required Text CounterText { get; init; }

    public void UpdateDisplay()
    {
        var (total, completed) = _cars.GetTuningCounts();
        CounterText.Value = $"{completed}/{total}";
    }

    protected override void Enabled()
    {
        EventManager.StartGame += UpdateDisplay;
        EventManager.OnTuningDataLoaded += UpdateDisplay;
        EventManager.OnTuningApplied += UpdateDisplay;
        UpdateDisplay();
    }

    protected override void Disabled()
    {
        EventManager.StartGame -= UpdateDisplay;
        EventManager.OnTuningDataLoaded -= UpdateDisplay;
        EventManager.OnTuningApplied -= UpdateDisplay;
    }

    void UpdateDisplay(TuningItem applied) => UpdateDisplay();
}
