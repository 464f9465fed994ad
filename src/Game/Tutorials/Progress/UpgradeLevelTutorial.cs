namespace Hairpin.Game;

/// <summary>A lesson whose moment depends on how far the car is upgraded.</summary>
public abstract class UpgradeLevelTutorial : BaseTutorial
{
    [Inject("StaminaUpgradeLevel")] GenericParameter<int> _stamina = null!;
    [Inject("PowerUpgradeLevel")] GenericParameter<int> _power = null!;
    [Inject("IncomeUpgradeLevel")] GenericParameter<int> _income = null!;

    /// <summary>Of all three upgrades, which start at 1.</summary>
    protected int LevelSum => _stamina.Value + _power.Value + _income.Value;

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnUpgraded, OnUpgraded);
        wires.On(ref EventManager.StartGame, OnUpgraded);
    }

    protected override void Started()
    {
        base.Started();
        OnUpgraded();
    }

    /// <summary>The player drives, has this lesson before him, and may have just come to its moment.</summary>
    protected abstract void Check();

    void OnUpgraded()
    {
        if (EventManager.GameStarted && !_isTutorialTriggered && !EventManager.IsTutorialCompleted(TutorialType)) Check();
    }
}
