namespace Hairpin.Engine;

/// <summary>What one particle looks like.</summary>
public enum ParticleShape
{
    /// <summary>A soft round cloud: dust, smoke, spray, flame.</summary>
    Puff,

    /// <summary>A hard little piece that tumbles: gravel, mud, confetti.</summary>
    Chip,

    /// <summary>Drawn out along its flight: a spark, a drop.</summary>
    Streak,

    /// <summary>A four-pointed twinkle.</summary>
    Star,
}

/// <summary>A particle as it is now, in the world.</summary>
public readonly record struct Particle(Vector3 Position, Vector3 Velocity, float Size, float Angle, Color Color);

/// <summary>
/// Throws particles along its object's +z; once thrown they stay behind in the world. A particle's whole flight follows from its
/// birth, so nothing is computed for those that nobody looks at.
/// </summary>
public sealed class ParticleSystem : Component
{
    readonly record struct Birth(double Time, float Life, Vector3 Position, Vector3 Velocity, float Size, float Turn, Color Color);

    Birth[] _births = [];
    int _oldest, _count;
    double _clock;
    float _due;
    uint _serial;
    Vector3 _lastPosition, _velocity;

    [field: ThreadStatic]
    public static List<ParticleSystem> All => field ??= [];

    /// <summary>Whether it throws <see cref="Rate"/> particles a second. Those in the air fly on when this is switched off.</summary>
    public bool IsEmitting { get; set; } = true;

    public float Rate { get; set; } = 10;

    /// <summary>Beyond this many, a new particle takes the place of the oldest.</summary>
    public int MaxParticles { get; init; } = 64;

    public ParticleShape Shape { get; init; }

    /// <summary>Whether it adds light, as sparks and flames do. Others are as bright as the day.</summary>
    public bool Glows { get; set; }

    public float StartLifetime { get; set; } = 1;
    public float StartSpeed { get; set; } = 1;

    /// <summary>Width in metres.</summary>
    public float StartSize { get; set; } = 0.3f;

    /// <summary>A particle fades from this to nothing at the end of its life.</summary>
    public Color StartColor { get; set; } = Color.White;

    /// <summary>Its size at the end of its life, as a multiple of the first.</summary>
    public float Growth { get; init; } = 1;

    /// <summary>The share by which lifetime, speed and size differ between particles.</summary>
    public float Variation { get; init; } = 0.35f;

    /// <summary>Degrees from +z to the edge of the cone; 180 throws in every direction.</summary>
    public float Spread { get; init; } = 25;

    /// <summary>Of the ball in which particles start.</summary>
    public float Radius { get; init; }

    /// <summary>Downwards, in m/s²; smoke has a little less than 0.</summary>
    public float Gravity { get; init; }

    /// <summary>How quickly the air stops a particle, per second.</summary>
    public float Drag { get; init; }

    /// <summary>The share of its object's own speed that a particle takes along.</summary>
    public float InheritVelocity { get; init; }

    /// <summary>How many <see cref="this[int]"/> has. A few may have ended already: they have no size.</summary>
    public int ParticleCount => _count;

    /// <summary>The oldest comes first.</summary>
    public Particle this[int index]
    {
        get
        {
            ref readonly var birth = ref _births[(_oldest + index) % _births.Length];
            float age = (float)(_clock - birth.Time), lived = age / birth.Life;
            if (lived >= 1) return default;

            float drag = MathF.Max(Drag, 0.05f), slowed = MathF.Exp(-drag * age);
            var terminal = new Vector3(0, -Gravity / drag, 0);
            var position = birth.Position + terminal * age + (birth.Velocity - terminal) * (1 - slowed) / drag;
            var size = birth.Size * float.Lerp(1, Growth, lived * (2 - lived));
            var fade = Shape == ParticleShape.Puff ? MathF.Min(lived * 10, 1) * (1 - lived) : MathF.Min((1 - lived) * 4, 1);
            var angle = birth.Turn * (MathF.PI + age * (Shape == ParticleShape.Chip ? 12 : 1));
            var velocity = Vector3.Lerp(terminal, birth.Velocity, slowed);
            return new(position, velocity, size, angle, birth.Color.WithAlpha(birth.Color.A * fade));
        }
    }

    public void Play() => IsEmitting = true;

    public void Stop() => IsEmitting = false;

    public void Clear() => _count = 0;

    /// <summary>Throws a burst, whether or not it is emitting.</summary>
    public void Emit(int count)
    {
        for (var i = 0; i < count; i++) Throw(0);
    }

    protected override void Enabled()
    {
        _lastPosition = Transform.Position;
        All.Add(this);
    }

    protected override void Disabled()
    {
        Clear();
        All.Remove(this);
    }

    protected override void LateFrame()
    {
        var elapsed = Time.Delta;
        if (elapsed <= 0) return;

        _clock += elapsed;
        while (_count > 0 && _births[_oldest].Time + _births[_oldest].Life <= _clock) DropOldest();

        const float TeleportSpeed = 150;
        var position = Transform.Position;
        _velocity = Vector3.Distance(position, _lastPosition) < TeleportSpeed * elapsed ? (position - _lastPosition) / elapsed : default;
        _lastPosition = position;

        // Each is born at its own moment within the frame, or a fast car would leave its dust in clumps.
        for (_due = IsEmitting ? _due + Rate * elapsed : 0; _due >= 1; _due--) Throw(MathF.Min((_due - 1) / Rate, elapsed));
    }

    void Throw(float secondsAgo)
    {
        if (_births.Length == 0) _births = new Birth[MaxParticles];
        if (_count == _births.Length) DropOldest();

        var direction = Vector3.Transform(InCone(Spread), Transform.Rotation);
        _births[(_oldest + _count++) % _births.Length] = new Birth(
            _clock - secondsAgo,
            Varied(StartLifetime),
            Transform.Position - _velocity * secondsAgo + InCone(180) * Radius * Scatter(),
            direction * Varied(StartSpeed) + _velocity * InheritVelocity,
            Varied(StartSize),
            Scatter() * 2 - 1,
            StartColor);
    }

    void DropOldest() => (_oldest, _count) = ((_oldest + 1) % _births.Length, _count - 1);

    float Varied(float value) => value * (1 + Variation * (Scatter() * 2 - 1));

    Vector3 InCone(float degrees)
    {
        var z = float.Lerp(1, MathF.Cos(float.DegreesToRadians(degrees)), Scatter());
        var (y, x) = MathF.SinCos(Scatter() * MathF.Tau);
        return new Vector3(new Vector2(x, y) * MathF.Sqrt(1 - z * z), z);
    }

    // 0 to 1. Not from the game's dice: how much dust a quality tier shows must not change what the player wins.
    float Scatter()
    {
        var bits = ++_serial * 0x9E3779B9 + BitConverter.SingleToUInt32Bits(_lastPosition.X + _lastPosition.Z);
        bits = (bits ^ (bits >> 16)) * 0x85EBCA6B;
        bits = (bits ^ (bits >> 13)) * 0xC2B2AE35;
        return (bits >> 8) / (float)(1 << 24);
    }
}
