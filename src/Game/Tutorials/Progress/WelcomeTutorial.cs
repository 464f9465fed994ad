namespace Hairpin.Game;

/// <summary>The guide's first words, as soon as a new player is on the road.</summary>
public sealed class WelcomeTutorial : BaseTutorial
{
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
        if (!EventManager.GameStarted || _isTutorialTriggered) return;
        _isTutorialTriggered = true;
        TriggerTutorial();
    }
}
