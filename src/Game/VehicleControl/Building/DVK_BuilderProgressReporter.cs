using static System.FormattableString;

namespace Hairpin.Game;

/// <summary>Tells a loading bar how far the building of a car has come.</summary>
public sealed class DVK_BuilderProgressReporter
{
    public event Action<float, string>? OnProgressChanged;
    public event Action<string>? OnStageChanged;
    public event Action<DVK_BuilderState>? OnStateChanged;

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; private set; }

    public float ProgressPercentage => Progress * 100;
    public string CurrentStage { get; private set; } = "Idle";
    public DVK_BuilderState CurrentState { get; private set; }

    /// <summary>Whoever is told finds all three values new.</summary>
    public void Update(float progress, string stage, DVK_BuilderState state)
    {
        (Progress, CurrentStage, CurrentState) = (Maths.Clamp01(progress), stage, state);
        OnProgressChanged?.Invoke(Progress, stage);
        OnStageChanged?.Invoke(stage);
        OnStateChanged?.Invoke(state);
    }

    public void UpdateProgress(float progress)
    {
        Progress = Maths.Clamp01(progress);
        OnProgressChanged?.Invoke(Progress, CurrentStage);
    }

    public void UpdateStage(string stage)
    {
        CurrentStage = stage;
        OnStageChanged?.Invoke(stage);
    }

    public void UpdateState(DVK_BuilderState state)
    {
        CurrentState = state;
        OnStateChanged?.Invoke(state);
    }

    public void Reset() => Update(0, "Idle", DVK_BuilderState.Idle);
    public void SetComplete() => Update(1, "Complete", DVK_BuilderState.Complete);
    public void SetError(string message) => Update(Progress, "Error: " + message, DVK_BuilderState.Error);
    public void SetCancelled() => Update(Progress, "Cancelled", DVK_BuilderState.Cancelled);

    public override string ToString() => Invariant($"Progress: {ProgressPercentage:F1}% - Stage: {CurrentStage} - State: {CurrentState}");
}
