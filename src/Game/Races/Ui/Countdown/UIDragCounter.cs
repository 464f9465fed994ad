namespace Hairpin.Game;

/// <summary>Counts down to the start of a race in large figures, and starts it with its last word. A pause stops its clock.</summary>
public sealed class UIDragCounter : Component
{
    const float LeadSeconds = 0.75f;
    const float FigureSeconds = 1;
    const float StartWordSeconds = 0.33f;
    const float ShrinkSeconds = 0.25f;
    const float SlideInSeconds = 0.1f;
    const float SlideOutSeconds = 0.12f;

    /// <summary>Half faded, so that it is still seen to leave.</summary>
    const float LeavingAlpha = 0.33f;

    const float Beat = 0.12f;
    const float QuickBeat = 0.08f;

    static readonly Vector2 InPosition = new(250, 0);
    static readonly Vector2 OutPosition = new(-450, 0);

    CancellationTokenSource? _counting;
    CancellationTokenSource? _closing;
    bool _isPaused;
    Look _lookOfA;
    Look _lookOfB;

    /// <summary>The counter of the screen that is there.</summary>
    [field: ThreadStatic] public static UIDragCounter? Instance { get; private set; }

    public required RectTransform TimeCounterRect { get; init; }

    /// <summary>What stands round the figures while they are counted.</summary>
    public required SceneObject TimerArea { get; init; }

    public required UITextEffects TextEffectA { get; init; }
    public required UITextEffects TextEffectB { get; init; }

    /// <summary>All of it is there. Otherwise a count would end cancelled, without a start.</summary>
    public bool CanCount => TimerArea.Lives() && TimeCounterRect.Lives() && TextEffectA.Lives() && TextEffectB.Lives();

    /// <summary>
    /// Ends with the start, for which it calls <paramref name="onRaceStart"/>. A count that is stopped, replaced by another or loses its
    /// screen ends cancelled, and starts nothing.
    /// </summary>
    public async Task RunCountdownUntilRaceStartAsync(CancellationToken token, Action onRaceStart)
    {
        StopCountdown();
        ResetCountdownVisuals();
        SceneObject.Active = true;
        using var counting = CancellationTokenSource.CreateLinkedTokenSource(token, Lifetime);
        _counting = counting;
        try
        {
            await Count(counting.Token);
        }
        catch (OperationCanceledException)
        {
            // Another count may already stand in the same place.
            if (_counting == counting || _counting is null) ResetCountdownVisuals();
            throw;
        }
        finally
        {
            if (_counting == counting) _counting = null;
        }
        onRaceStart();
        Close().Forget();
    }

    public void PauseCountdown() => Pause(true);

    public void ResumeCountdown() => Pause(false);

    /// <summary>The figures vanish; their panel stays as it is.</summary>
    public void StopCountdown()
    {
        _isPaused = false;
        _counting?.Cancel();
        _closing?.Cancel();
        (_counting, _closing) = (null, null);
        if (!CanCount) return;
        Tween.KillAll(TimeCounterRect.Transform);
        TextEffectA.ResetToHidden();
        TextEffectB.ResetToHidden();
    }

    public void Show() => TimeCounterRect.SceneObject.Active = true;

    public void Hide() => TimeCounterRect.SceneObject.Active = false;

    public void ResetCountdownVisuals()
    {
        if (!CanCount) return;
        TimerArea.Active = false;
        Tween.KillAll(TimeCounterRect.Transform);
        TimeCounterRect.Transform.LocalScale = Vector3.Zero;
        Hide();
        foreach (var effect in (UITextEffects[])[TextEffectA, TextEffectB])
        {
            effect.ResetToHidden();
            effect.SceneObject.Active = false;
        }
    }

    protected override void Created()
    {
        Instance ??= this;
        _lookOfA = Look.Of(TextEffectA);
        _lookOfB = Look.Of(TextEffectB);
        ResetCountdownVisuals();
    }

    protected override void Destroyed()
    {
        StopCountdown();
        if (Instance == this) Instance = null;
    }

    async Task Count(CancellationToken token)
    {
        await Stand(LeadSeconds, token);
        Show();
        TimeCounterRect.Transform.LocalScale = Vector3.One;
        TimerArea.Active = true;
        Bring(TextEffectA, _lookOfA, "3", Beat);
        await Stand(FigureSeconds, token);

        SendAway(TextEffectA);
        Bring(TextEffectB, _lookOfB, "2", Beat);
        await Stand(FigureSeconds, token);

        SendAway(TextEffectB);
        Bring(TextEffectA, _lookOfA, "1", Beat);
        await Stand(FigureSeconds, token);

        SendAway(TextEffectA);
        Bring(TextEffectB, _lookOfB, Localization.Translate("Race/Go"), QuickBeat, SoundType.Countdown);
        await Stand(StartWordSeconds, token);
    }

    /// <summary>The start word stays for a moment, and shrinks away.</summary>
    async Task Close()
    {
        using var closing = CancellationTokenSource.CreateLinkedTokenSource(Lifetime);
        _closing = closing;
        try
        {
            await Stand(FigureSeconds, closing.Token);
            await TimeCounterRect.Transform.TweenScale(0, ShrinkSeconds).SetEase(Ease.InSine).Ended(closing.Token);
            ResetCountdownVisuals();
        }
        catch (OperationCanceledException)
        {
            // A newer countdown has taken over the figures.
        }
        finally
        {
            if (_closing == closing) _closing = null;
        }
    }

    static void Bring(UITextEffects effect, Look look, string text, float beat, SoundType sound = SoundType.Counter)
    {
        SoundManager.PlaySound(sound);
        effect.SceneObject.Active = true;
        (effect.ScaleAnimation, effect.ColorAnimation) = look;
        effect.SetScaleTime(beat);
        effect.Initialize();
        effect.SetText(text);
        effect.PlaceText(InPosition);
        effect.AnimatePos(Vector2.Zero, SlideInSeconds, Ease.InSine, fade: 1);
    }

    static void SendAway(UITextEffects effect) => effect.AnimatePos(OutPosition, SlideOutSeconds, Ease.InSine, LeavingAlpha);

    /// <summary>Lets game time pass, but none while the count is paused.</summary>
    async Task Stand(float seconds, CancellationToken token)
    {
        for (float passed = 0; passed < seconds; passed += _isPaused ? 0 : Time.Delta)
        {
            if (!CanCount) throw new OperationCanceledException();
            await Wait.Frame(token);
        }
        if (!CanCount) throw new OperationCanceledException();
    }

    void Pause(bool isPaused)
    {
        if (_isPaused == isPaused || !CanCount) return;
        _isPaused = isPaused;
        Tween.PauseAll(TimeCounterRect.Transform, isPaused);
        TextEffectA.Pause(isPaused);
        TextEffectB.Pause(isPaused);
    }

    /// <summary>Whether an effect beats and flashes. It forgets that whenever it is hidden.</summary>
    readonly record struct Look(bool Beats, bool Flashes)
    {
        public static Look Of(UITextEffects effect) => new(effect.ScaleAnimation, effect.ColorAnimation);
    }
}
