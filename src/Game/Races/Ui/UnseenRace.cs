namespace Hairpin.Game;

/// <summary>Holds the race while the player can't see it: the window is minimised, another has the focus, or the network is lost.</summary>
public sealed class UnseenRace : Component
{
    [Inject] RacePause _pause = null!;

    static bool IsUnseen => Application.IsPaused || !Application.HasFocus || EventManager.IsScreenActive(ScreenType.Connection);

    protected override void Frame()
    {
        if (!IsUnseen) _pause.ResumeRace(this);
        else if (EventManager.GameStarted) _pause.PauseRace(this);
    }

    protected override void Disabled() => _pause.ResumeRace(this);
}
