namespace Hairpin.Game;

/// <summary>
/// The clock of somebody who comes by the road now and then, waits for a while beside it, and goes. It runs only while the player has the
/// drive to himself, and two never wait at once.
/// </summary>
public abstract class RewardedOfferTimer : Component
{
    const float SecondsBetweenSaves = 5;

    /// <summary>Whether the upgrades have answered the last <see cref="EventManager.CheckAnyUpgradeAffordable"/> with a yes.</summary>
    [ThreadStatic] public static bool AnyUpgradeAffordable;

    float _pause, _savedPause;

    /// <summary>Seconds between two visits, and for how long he waits.</summary>
    protected abstract float PauseSeconds { get; }
    protected abstract float WaitSeconds { get; }

    /// <summary>Under this key the pause outlives the session: else somebody who plays for a few minutes at a time would meet nobody.</summary>
    protected abstract string SaveKey { get; }

    /// <summary>Whether the player has come far enough to be visited.</summary>
    protected abstract bool IsKnown { get; }

    protected virtual bool MayCome => !EventManager.IsAnyOfferActive;

    public bool IsWaiting { get; private set; }

    /// <summary>The seconds for which he still waits.</summary>
    public float TimeLeft { get; private set; }

    public float ShareLeft => TimeLeft / WaitSeconds;

    /// <summary>What statistics call his clip.</summary>
    public abstract string Placement { get; }

    /// <summary>Ends his visit, at once if somebody else takes his place.</summary>
    public void SendAway(bool isReplaced = false)
    {
        if (!IsWaiting) return;
        IsWaiting = EventManager.IsAnyOfferActive = false;
        Left(isReplaced);
    }

    protected abstract void Come();

    protected abstract void Waits();

    protected abstract void Left(bool isReplaced);

    protected void Arrive()
    {
        IsWaiting = EventManager.IsAnyOfferActive = true;
        StartWaiting();
        SavePause(0);
    }

    protected void StartWaiting() => TimeLeft = WaitSeconds;

    protected override void Created() => _pause = _savedPause = Math.Clamp(Preferences.GetFloat(SaveKey), 0, PauseSeconds);

    protected override void Listen(Wires wires) => wires.On(ref EventManager.ClearAllOffers, () => SendAway(isReplaced: true));

    protected override void Frame()
    {
        if (EventManager.OffersPaused()) return;
        if (IsWaiting)
        {
            TimeLeft -= Time.Delta;
            if (TimeLeft > 0) Waits();
            else SendAway();
        }
        else if (IsKnown)
        {
            _pause += Time.Delta;
            if (_pause >= PauseSeconds && MayCome) Come();
            else if (_pause >= _savedPause + SecondsBetweenSaves) SavePause(Math.Min(_pause, PauseSeconds));
        }
    }

    void SavePause(float seconds)
    {
        _pause = _savedPause = seconds;
        Preferences.SetFloat(SaveKey, seconds);
    }
}
