namespace Hairpin.Game;

/// <summary>A tap on any button below its object ends the drift and overtake combos.</summary>
public sealed class IdleScreenButtonDetector : Component
{
    [Inject("DriftComboCount")] GenericParameter<int> _driftComboCount = null!;
    [Inject("OvertakeComboCount")] GenericParameter<int> _overtakeComboCount = null!;

    Button[] _buttons = [];

    protected override void Enabled()
    {
        _buttons = [.. SceneObject.GetAllInChildren<Button>(includeInactive: true)];
        foreach (var button in _buttons)
            button.Clicked += EndCombos;
    }

    protected override void Disabled()
    {
        foreach (var button in _buttons)
            button.Clicked -= EndCombos;
    }

    void EndCombos() => _driftComboCount.Value = _overtakeComboCount.Value = 0;
}
