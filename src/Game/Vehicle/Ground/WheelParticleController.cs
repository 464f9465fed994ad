namespace Hairpin.Game;

/// <summary>Lets one wheel throw up what it drives on, the more the faster it turns. Only driven wheels do.</summary>
public sealed class WheelParticleController : Component
{
    /// <summary>In degrees a second: nothing below the first, the full rate from the second on.</summary>
    const float MinTurnSpeedThreshold = 30, MaxTurnSpeed = 360;

    readonly Dictionary<RoadSetType, Emitter[]> _made = [];
    Emitter[] _current = [];
    RoadSetType? _shownType;

    sealed record Emitter(ParticleSystem System, float FullRate);

    public required DVK_WheelCollider Wheel { get; init; }

    /// <summary>The particle systems of each surface, authored with their full rate. A surface without any shows nothing.</summary>
    public required IReadOnlyDictionary<RoadSetType, Template> roadTypeParticles { get; init; }

    /// <summary>While a special area has set the type, the road below it must not.</summary>
    public bool IsOnSpecialArea { get; set; }

    public RoadSetType CurrentRoadType { get; set; } = RoadSetType.Dirt;

    /// <summary>Of the full rate, 0 to 1.</summary>
    public float Share { get; private set; }

    /// <summary>The colour of the surface's cloud, if it makes one.</summary>
    public Color? DustColor { get; private set; }

    protected override void Frame()
    {
        float turnSpeed = MathF.Abs(Wheel.DegreesASecond);
        bool throws = Wheel.canPower && Wheel.isGrounded && turnSpeed >= MinTurnSpeedThreshold;
        Share = throws ? Maths.Clamp01(turnSpeed / MaxTurnSpeed) : 0;
        if (turnSpeed > 0 && _shownType != CurrentRoadType)
            Switch();
        EmitAt(Share);
    }

    void Switch()
    {
        EmitAt(0);
        _shownType = CurrentRoadType;
        if (!_made.ContainsKey(CurrentRoadType))
            _made[CurrentRoadType] = MakeEmitters(CurrentRoadType);
        _current = _made[CurrentRoadType];
        DustColor = Array.Find(_current, emitter => emitter.System.Shape == ParticleShape.Puff)?.System.StartColor;
    }

    Emitter[] MakeEmitters(RoadSetType surface) => roadTypeParticles.TryGetValue(surface, out var template)
        ? [.. template.Instantiate(SceneObject).GetAllInChildren<ParticleSystem>().Select(system => new Emitter(system, system.Rate))]
        : [];

    void EmitAt(float share)
    {
        // A slipping wheel's own cloud takes the place of the haze.
        foreach (var (system, fullRate) in _current)
            system.Rate = system.Shape == ParticleShape.Puff && Wheel.IsSlipping ? 0 : fullRate * share;
    }
}
