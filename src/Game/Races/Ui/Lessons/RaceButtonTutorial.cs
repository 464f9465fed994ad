namespace Hairpin.Game;

/// <summary>Opens the races against the clock without a word, with the first upgrade after a certain car.</summary>
public sealed class RaceButtonTutorial : UpgradeLevelTutorial
{
    /// <summary>So many levels must be bought for that car; a later one races with its first.</summary>
    const int LevelsOfThatCar = 30;

    protected override void Check()
    {
        var car = _tutorialConditionProvider.GetTutorialConditionValue(TutorialType.RaceButton);
        if (_currentLevelID.Value < car || (_currentLevelID.Value == car && LevelSum != LevelsOfThatCar)) return;
        _isTutorialTriggered = true;
        ShowButton();
        EventManager.CompleteSpesificTutorial?.Invoke(TutorialType.RaceButton);
    }
}

/// <summary>Announces the duels to a well upgraded car. With a later car they are just there.</summary>
public sealed class RivalRaceButtonTutorial : UpgradeLevelTutorial
{
    const int LevelsForDuel = 75;

    protected override void Check()
    {
        var car = _tutorialConditionProvider.GetTutorialConditionValue(TutorialType.RivalRaceButton);
        if (_currentLevelID.Value > car)
        {
            EventManager.CompleteSpesificTutorial?.Invoke(TutorialType.RivalRaceButton);
            _isTutorialTriggered = true;
            ShowButton();
        }
        else if (_currentLevelID.Value == car && LevelSum >= LevelsForDuel)
        {
            _isTutorialTriggered = true;
            TriggerTutorial();
        }
    }
}
