namespace Hairpin.Game;

/// <summary>Swings the needle of the prize dial, fast at one end and slow at the other. The zone under it is the factor.</summary>
public sealed class WinArrowRotator : Component
{
    const float FastestSwing = 1.3f;
    const float SlowestSwing = 0.25f;

    /// <summary>The zones from the smallest angle up. What lies outside counts as the last one.</summary>
    public static readonly IReadOnlyList<(float From, float To, int Multiplier)> Zones =
        [(135, 172.21f, 5), (172.21f, 239.28f, 4), (239.28f, 307.28f, 3), (307.28f, 329, 2)];

    [Inject("WinSpinMultiplier")] GenericParameter<float> _spinMultiplier = null!;

    CancellationTokenSource? _spinning;

    /// <summary>How often it has swung over the dial.</summary>
    float _phase;

    /// <summary>One for each of the <see cref="Zones"/>.</summary>
    public required IReadOnlyList<Text> MultiplierTexts { get; init; }

    /// <summary>Turns the needle to an angle.</summary>
    public required Action<float> Turn { get; init; }

    public float BaseSpeed { get; init; } = 1.5f;
    public float MinAngle { get; init; } = 135;
    public float MaxAngle { get; init; } = 303.75f;
    public Color NormalColor { get; init; } = Color.White;
    public Color HighlightedColor { get; init; } = new(0, 1, 0);
    public float NormalScale { get; init; } = 1;
    public float HighlightedScale { get; init; } = 1.1f;
    public float AnimationSpeed { get; init; } = 8;

    public static int GetZoneFromAngle(float angle)
    {
        for (var zone = 0; zone < Zones.Count; zone++)
        {
            if (NormalizeAngle(angle) >= Zones[zone].From && NormalizeAngle(angle) < Zones[zone].To) return zone;
        }
        return Zones.Count - 1;
    }

    public static float GetMultiplierFromAngle(float angle) => Zones[GetZoneFromAngle(angle)].Multiplier;

    /// <summary>From 0 to 360.</summary>
    public static float NormalizeAngle(float angle) => (angle % 360 + 360) % 360;

    public float GetSpeedBasedOnAngle(float angle) => float.Lerp(
        FastestSwing, SlowestSwing, Maths.Clamp01(NormalizeAngle(angle - MinAngle) / NormalizeAngle(MaxAngle - MinAngle)));

    /// <summary>Ends when the needle is stopped; from there it goes on. One that swings already goes on as it does.</summary>
    public async Task StartSpinAsync()
    {
        if (_spinning is not null) return;
        using var spinning = _spinning = CancellationTokenSource.CreateLinkedTokenSource(WhileEnabled);
        try
        {
            while (true)
            {
                var angle = MinAngle + (MaxAngle - MinAngle) * PingPong(_phase);
                Point(angle);
                await Wait.Frame(spinning.Token);
                _phase += GetSpeedBasedOnAngle(angle) * Time.Delta * BaseSpeed;
            }
        }
        catch (OperationCanceledException)
        {
            // It was stopped, or its screen is gone.
        }
        finally
        {
            if (_spinning == spinning) _spinning = null;
        }
    }

    /// <summary>The needle stays where it is, and so does the factor.</summary>
    public void StopSpin()
    {
        var spinning = _spinning;
        _spinning = null;
        spinning?.Cancel();
    }

    /// <summary>There and back between 0 and 1.</summary>
    static float PingPong(float phase) => 1 - MathF.Abs(1 - phase % 2);

    void Point(float angle)
    {
        Turn(angle);
        var chosen = GetZoneFromAngle(angle);
        var share = Maths.Clamp01(Time.Delta * AnimationSpeed);
        foreach (var (zone, text) in MultiplierTexts.Index())
        {
            text.Color = Color.Lerp(text.Color, zone == chosen ? HighlightedColor : NormalColor, share);
            var scale = zone == chosen ? HighlightedScale : NormalScale;
            text.Transform.LocalScale = Vector3.Lerp(text.Transform.LocalScale, new(scale), share);
        }
        var multiplier = GetMultiplierFromAngle(angle);
        if (_spinMultiplier.Value == multiplier) return;
        _spinMultiplier.Value = multiplier;
        EventManager.HapticPulse?.Invoke(HapticType.Light);
    }
}
