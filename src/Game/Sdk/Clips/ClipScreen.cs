namespace Hairpin.Game;

/// <summary>Counts a clip down. If a reward is at stake its close button asks first, and the clip waits for the answer.</summary>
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

    public AdKind Kind { get; set; }

    /// <summary>Seconds.</summary>
    public float Watched { get; private set; }

    /// <summary>Null while it plays.</summary>
    public AdOutcome? Outcome { get; private set; }

    /// <summary>Leaves without a reward, and without a question.</summary>
    public void CloseEarly() => Outcome ??= AdOutcome.ClosedEarly;

    protected override void Created()
    {
        Close.Clicked += Kind == AdKind.Rewarded ? () => Question.Active = true : CloseEarly;
        KeepWatching.Clicked += () => Question.Active = false;
        Leave.Clicked += CloseEarly;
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
        if (left == _shownSeconds) return;

        _shownSeconds = left;
        if (Kind == AdKind.Rewarded) Countdown.SetTerm("Clip/RewardIn", left);
        else Countdown.Value = $"{left}";
    }
}
