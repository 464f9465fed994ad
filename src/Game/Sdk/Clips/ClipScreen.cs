namespace Hairpin.Game;

/// <summary>Counts a clip down. Its close button asks first, and the clip waits for the answer.</summary>
public sealed class ClipScreen : Component
{
    /// <summary>A stalled or minimised window is not being watched.</summary>
    const float LongestFrame = 0.25f;

    int _shownSeconds;

    public required ClipScene Scene { get; init; }
    public required Text Countdown { get; init; }
    public required Action<float> ShowProgress { get; init; }
    public required Button Close { get; init; }
    public required SceneObject Question { get; init; }
    public required Button KeepWatching { get; init; }
    public required Button Leave { get; init; }

    /// <summary>Seconds.</summary>
    public float Watched { get; private set; }

    /// <summary>Null while it plays.</summary>
    public AdOutcome? Outcome { get; private set; }

    protected override void Created()
    {
        Close.Clicked += () => Question.Active = true;
        KeepWatching.Clicked += () => Question.Active = false;
        Leave.Clicked += () => Outcome ??= AdOutcome.ClosedEarly;
    }

    protected override void Started() => Show();

    protected override void Frame()
    {
        if (Question.Active || Application.IsPaused || Outcome is not null) return;
        Watched = MathF.Min(Watched + MathF.Min(Time.UnscaledDelta, LongestFrame), Scene.Seconds);
        Show();
        if (Watched == Scene.Seconds) Outcome = AdOutcome.Completed;
    }

    void Show()
    {
        Scene.ShowAt(Watched);
        ShowProgress(Watched / Scene.Seconds);
        var left = (int)MathF.Ceiling(Scene.Seconds - Watched);
        if (left != _shownSeconds) Countdown.SetTerm("Clip/RewardIn", _shownSeconds = left);
    }
}
