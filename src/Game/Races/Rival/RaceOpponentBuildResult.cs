using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

/// <summary>A rival that stands on the road, with all that drives it, or why there is none.</summary>
public sealed record RaceOpponentBuildResult
{
    [MemberNotNullWhen(true, nameof(Vehicle), nameof(OpponentInputProvider), nameof(SteeringInputProvider), nameof(AntiStuckController))]
    public bool Success => ErrorMessage is null;

    public string? ErrorMessage { get; init; }
    public DVK_CarControllerV4? Vehicle { get; init; }
    public SceneObject? GuideCube { get; init; }
    public SplineFollower? GuideSplineController { get; init; }
    public DVK_InputAggregator? InputAggregator { get; init; }
    public DVK_OpponentInputProvider? OpponentInputProvider { get; init; }
    public DVK_OpponentSteeringInputProvider? SteeringInputProvider { get; init; }
    public OpponentAntiStuckController? AntiStuckController { get; init; }

    /// <summary>None where nobody gets tired.</summary>
    public OpponentStaminaWorldIndicator? StaminaWorldIndicator { get; init; }
}
