namespace Hairpin.Game;

/// <summary>Says when offers on the driving screen stand still: while the player is busy with something else.</summary>
public interface IOfferStateService
{
    bool ShouldPause { get; }

    event Action<bool> OnShouldPauseChanged;
}

/// <inheritdoc cref="IOfferStateService"/>
public sealed class OfferStateService : IOfferStateService, ITickable
{
    public event Action<bool>? OnShouldPauseChanged;

    public bool ShouldPause { get; private set; }

    static bool IsPlayerBusy => EventManager.IsGarageOpened
        || EventManager.RecentMainScreen != ScreenType.Idle
        || EventManager.IsTutorialRunning
        || EventManager.RecentPopupScreen != ScreenType.None
        || EventManager.CurrentPanelType == PanelType.Tuning;

    /// <summary>Looks at once, and not only with the next frame.</summary>
    public void ForceRecompute()
    {
        if (IsPlayerBusy == ShouldPause) return;
        ShouldPause = !ShouldPause;
        OnShouldPauseChanged?.Invoke(ShouldPause);
    }

    void ITickable.Tick() => ForceRecompute();
}
