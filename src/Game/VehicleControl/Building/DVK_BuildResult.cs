namespace Hairpin.Game;

/// <summary>How the building of a car ended. Its duration is in seconds of real time.</summary>
public sealed record DVK_BuildResult(DVK_BuilderState FinalState, float BuildDuration, string ErrorMessage = "")
{
    public bool Success => FinalState == DVK_BuilderState.Complete;
    public DVK_CarControllerV4? SpawnedVehicle { get; init; }
    public SceneObject? SpawnedGuideCube { get; init; }

    public override string ToString() => Success
        ? FormattableString.Invariant(
            $"Build Success - Vehicle: {SpawnedVehicle?.Name}, GuideCube: {SpawnedGuideCube?.Name}, Duration: {BuildDuration:F2}s")
        : FormattableString.Invariant($"Build Failed - State: {FinalState}, Error: {ErrorMessage}, Duration: {BuildDuration:F2}s");
}
