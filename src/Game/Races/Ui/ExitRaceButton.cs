namespace Hairpin.Game;

/// <summary>Makes the button on its object lead out of the race at once.</summary>
public sealed class ExitRaceButton : Component
{
    protected override void Created() => SceneObject.Require<Button>().Clicked += OnExitClicked;

    public void OnExitClicked() => RaceDoors.Leave(nameof(ExitRaceButton));
}
