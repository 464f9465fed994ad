/*
 * Writes the tuning progress to its label, such as 3/10, reading both counts afresh from the
 * provider on enabling and at each signal.
 */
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

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.StartGame, UpdateDisplay);
        wires.On(ref EventManager.OnTuningDataLoaded, UpdateDisplay);
        wires.On(ref EventManager.OnTuningApplied, UpdateDisplay);
    }

    protected override void Enabled() => UpdateDisplay();

    /// <summary>
    /// Gives the signal the signature it needs; the applied item itself isn't used.
    /// </summary>
    void UpdateDisplay(TuningItem applied) => UpdateDisplay();
}
