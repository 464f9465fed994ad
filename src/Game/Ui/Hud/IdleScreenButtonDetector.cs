namespace Hairpin.Game;

/// <summary>A tap on any button below its object ends the drift and overtake combos.</summary>
public sealed class IdleScreenButtonDetector : Component
{
    [Inject("DriftComboCount")] GenericParameter<int> _driftComboCount = null!;
    [Inject("OvertakeComboCount")] GenericParameter<int> _overtakeComboCount = null!;

    List<Button> _buttons = [];

    /// <summary>Finds those that its object holds now.</summary>
    public void GetButtons() => _buttons = SceneObject.GetAllInChildren<Button>(includeInactive: true);

    protected override void Enabled()
    {
        GetButtons();
        foreach (var button in _buttons) button.Clicked += EndCombos;
    }

    protected override void Disabled()
    {
        foreach (var button in _buttons) button.Clicked -= EndCombos;
    }

    void EndCombos() => _driftComboCount.Value = _overtakeComboCount.Value = 0;
}
