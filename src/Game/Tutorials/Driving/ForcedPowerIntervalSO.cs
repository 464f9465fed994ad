namespace Hairpin.Game;

/// <summary>A stretch of road, in metres from the mountain's foot, on which a lesson decides how strong the car is.</summary>
public sealed record ForcedPowerIntervalSO
{
    public float PreTriggerDistance { get; init; } = 30;
    public float MiddleTriggerDistance { get; init; } = 40;

    /// <summary>Where the lesson begins at the latest.</summary>
    public float TriggerDistance { get; init; } = 50;

    /// <summary>The power at both ends of the first part.</summary>
    public Vector2 PreMidInterval { get; init; }

    /// <summary>The power at both ends of the second part.</summary>
    public Vector2 MiddleTriggerInterval { get; init; }

    /// <summary>So many seconds of full throttle in the second part begin the lesson too: the car is stuck.</summary>
    public float ThrottleDurationForTrigger { get; init; } = 3;

    /// <summary>None where the car has its own power.</summary>
    public float? PowerAt(float distance)
    {
        if (distance < PreTriggerDistance || distance > TriggerDistance) return null;
        var (from, to, ramp) = distance < MiddleTriggerDistance
            ? (PreTriggerDistance, MiddleTriggerDistance, PreMidInterval)
            : (MiddleTriggerDistance, TriggerDistance, MiddleTriggerInterval);
        return Maths.Lerp(ramp.X, ramp.Y, Maths.InverseLerp(from, to, distance));
    }
}
