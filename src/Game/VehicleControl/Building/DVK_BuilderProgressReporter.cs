namespace Hairpin.Game;

/// <summary>Tells a loading bar how far the building of a car has come.</summary>
public sealed class DVK_BuilderProgressReporter
{
    public event Action<float, string>? OnProgressChanged;
    public event Action<DVK_BuilderState>? OnStateChanged;

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; private set; }

    public string CurrentStage { get; private set; } = "Idle";
    public DVK_BuilderState CurrentState { get; private set; }

    public void Update(float progress, string stage, DVK_BuilderState state)
    {
        Progress = Maths.Clamp01(progress);
        CurrentStage = stage;
        CurrentState = state;
        OnProgressChanged?.Invoke(Progress, stage);
        OnStateChanged?.Invoke(state);
    }

    public void Reset() => Update(0, "Idle", DVK_BuilderState.Idle);
    public void SetComplete() => Update(1, "Complete", DVK_BuilderState.Complete);
    public void SetError(string message) => Update(Progress, "Error: " + message, DVK_BuilderState.Error);
    public void SetCancelled() => Update(Progress, "Cancelled", DVK_BuilderState.Cancelled);
}
