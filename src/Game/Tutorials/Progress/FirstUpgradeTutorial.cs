namespace Hairpin.Game;

/// <summary>Its moment is the third purchase of the first car. A player who was past it when the game ended gets it at the next start.</summary>
public sealed class FirstUpgradeTutorial : UpgradeLevelTutorial
{
    const int FirstMoment = 6;

    protected override void Check()
    {
        if (LevelSum < FirstMoment) return;
        _isTutorialTriggered = true;
        TriggerTutorial();
    }
}
