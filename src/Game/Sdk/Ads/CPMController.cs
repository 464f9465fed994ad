namespace Hairpin.Game;

/// <summary>Which unit a kind of clip comes from: the one that pays best, or the one that nearly always has something.</summary>
public enum CPMState { High, Backfill }

/// <summary>Chooses the unit of one kind of clip.</summary>
public sealed class CPMController(string name, CPMState state, Func<string> highKey, Func<string> backfillKey)
{
    CPMState _state = state;

    /// <summary>For tests: the unit that pays best never has anything.</summary>
    public bool RejectFill { get; set; }

    public void High()
    {
        _state = CPMState.High;
        VelloranAPI.WriteLine($"CPMController: {name} is now in HighCPM state. Key: {highKey()}");
    }

    public void Backfill()
    {
        _state = CPMState.Backfill;
        VelloranAPI.WriteLine($"CPMController: {name} is now in Backfill state. Key: {backfillKey()}");
    }

    public string Key() => _state == CPMState.High ? highKey() : backfillKey();

    public CPMState State() => _state;
}
