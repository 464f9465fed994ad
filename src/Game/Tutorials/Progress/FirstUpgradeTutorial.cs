namespace Hairpin.Game;

/// <summary>Its moment is the third purchase of the first car. A player who was past it when the game ended gets it at the next start.</summary>
public sealed class FirstUpgradeTutorial : BaseTutorial
{
    /// <summary>Of all three upgrades, which start at 1.</summary>
    const int LevelSum = 6;

    [Inject("StaminaUpgradeLevel")] GenericParameter<int> _stamina = null!;
    [Inject("PowerUpgradeLevel")] GenericParameter<int> _power = null!;
    [Inject("IncomeUpgradeLevel")] GenericParameter<int> _income = null!;

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnUpgraded, OnUpgraded);
        wires.On(ref EventManager.StartGame, OnUpgraded);
    }

    void OnUpgraded()
    {
        if (!EventManager.GameStarted || _isTutorialTriggered || _stamina.Value + _power.Value + _income.Value < LevelSum) return;
        _isTutorialTriggered = true;
        TriggerTutorial();
    }
}
