using static System.FormattableString;

namespace Hairpin.Game;

/// <summary>How the building of a car ended.</summary>
public sealed record DVK_BuildResult
{
    DVK_BuildResult(DVK_BuilderState finalState, float buildDuration) => (FinalState, BuildDuration) = (finalState, buildDuration);

    public DVK_BuilderState FinalState { get; }

    /// <summary>In seconds of real time.</summary>
    public float BuildDuration { get; }

    public bool Success => FinalState == DVK_BuilderState.Complete;
    public string ErrorMessage { get; private init; } = "";
    public DVK_CarControllerV4? SpawnedVehicle { get; private init; }
    public SceneObject? SpawnedGuideCube { get; private init; }

    public static DVK_BuildResult CreateSuccess(DVK_CarControllerV4 vehicle, SceneObject guideCube, float duration) =>
        new(DVK_BuilderState.Complete, duration) { SpawnedVehicle = vehicle, SpawnedGuideCube = guideCube };

    public static DVK_BuildResult CreateFailure(string errorMessage, float duration, DVK_BuilderState finalState) =>
        new(finalState, duration) { ErrorMessage = errorMessage };

    public static DVK_BuildResult CreateCancelled(float duration) =>
        CreateFailure("Build operation was cancelled", duration, DVK_BuilderState.Cancelled);

    public override string ToString() => Success
        ? Invariant($"Build Success - Vehicle: {SpawnedVehicle?.Name}, GuideCube: {SpawnedGuideCube?.Name}, Duration: {BuildDuration:F2}s")
        : Invariant($"Build Failed - State: {FinalState}, Error: {ErrorMessage}, Duration: {BuildDuration:F2}s");
}
