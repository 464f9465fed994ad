namespace Hairpin.Game;

/// <summary>The guide's first words, as soon as a new player is on the road. Before them comes the roll that shows him his first car.</summary>
public sealed class WelcomeTutorial : BaseTutorial
{
    [Inject] RollScreenAb _rollScreen = null!;

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.StartGame, OnStartGame);
    }

    protected override void Started()
    {
        base.Started();
        OnStartGame();
    }

    void OnStartGame()
    {
        if (!EventManager.GameStarted || _isTutorialTriggered || EventManager.IsTutorialCompleted(TutorialType)) return;
        _isTutorialTriggered = true;
        if (_rollScreen.RollScreenA && RollScreenCarRevealAction.Instance is { } reveal) reveal.TriggerFirstCarRollScreen(TriggerTutorial);
        else TriggerTutorial();
    }
}
