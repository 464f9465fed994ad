namespace Hairpin.Game;

/// <summary>
/// The tyres of a car: they roll on each surface that they touch, squeal or scrabble while they slip, splash into water, burst and are
/// pumped up again.
/// </summary>
public sealed class TyreSounds : CarSound
{
    const float LoudestRollKmh = 50;
    const float LoudestFlatTyreRpm = 1000;
    const float LoudestSplashKmh = 30;

    /// <summary>How much a loop's volume can change in a second: a wheel that hops must not chop its sound.</summary>
    const float RollRate = 4, SkidRate = 10;

    (RoadSetType Surface, AudioSource Source, float Volume)[] _rolling = [];
    (DVK_WheelCollider Wheel, DVK_GroundController Ground)[] _wheels = [];
    AudioSource _squeal = null!, _flatTyre = null!;

    /// <summary>The skids of the surfaces; several may share one.</summary>
    (AudioClip Clip, AudioSource Source)[] _skids = [];

    [Inject] ISoundSettingsProvider _settings = null!;

    /// <summary>Of rubber that sticks and slips, on packed ground and planks.</summary>
    public float SquealVolume => _squeal.Volume;

    /// <summary>Of loose ground that is flung away.</summary>
    public float ScrabbleVolume => _skids.Max(skid => skid.Source.Volume);

    protected override void CreateSources()
    {
        _wheels = [.. CarController.AllWheelColliders.Select(wheel => (wheel, wheel.SceneObject.Require<DVK_GroundController>()))];
        _rolling = [Rolling(RoadSetType.Mud), Rolling(RoadSetType.Dirt), Rolling(RoadSetType.Grass), Rolling(RoadSetType.Snow)];
        _squeal = NewLoop(AudioClip.Named("surfaces/skid_asphalt"));
        var skids = GroundMaterials.frictions.Select(ground => ground.groundSound).OfType<AudioClip>().Distinct();
        _skids = [.. skids.Select(clip => (clip, NewLoop(clip)))];
        _flatTyre = NewLoop(Settings.wheelFlatClip);
        ListenTo(CarController);
    }

    // All of these are parts of the same car, and end together with this one.
    void ListenTo(DVK_CarControllerV4 car)
    {
        var (burst, inflation) = (NewShot(Settings.wheelDeflateClip), NewShot(Settings.wheelInflateClip));
        foreach (var wheel in car.AllWheelColliders) wheel.DeflatedChanged += () => (wheel.deflated ? burst : inflation).Play();

        var splash = NewShot(AudioClip.Named("car/splash"));
        SceneObject.Require<WheelSoundController>().Entered += ground =>
        {
            if (ground == RoadSetType.WaterBlock) splash.Play(splash.Clip!, Maths.Clamp01(car.speed / LoudestSplashKmh));
        };
    }

    protected override void Follow()
    {
        FollowRolling();
        FollowSkids();
        FollowFlatTyres();
    }

    void FollowRolling()
    {
        var speed = CarController.speed;
        foreach (var (surface, source, volume) in _rolling)
        {
            // Slow tyres crunch dully; the hiss comes with speed.
            source.LowPass = 1500 + 200 * speed;
            Ease(source, volume * ShareOn(surface) * Maths.InverseLerp(1, LoudestRollKmh, speed), RollRate, pitch: 0.75f + speed / 200);
        }
    }

    void FollowSkids()
    {
        float squeal = 0;
        foreach (var (wheel, ground) in _wheels) squeal = MathF.Max(squeal, SkidOf(wheel) * HardnessUnder(wheel, ground));
        Ease(_squeal, squeal, SkidRate, Maths.Lerp(0.9f, 1.1f, _squeal.Volume));

        foreach (var (clip, source) in _skids)
        {
            float skid = 0;
            foreach (var (wheel, ground) in _wheels)
            {
                if (wheel.Ground.groundSound == clip) skid = MathF.Max(skid, SkidOf(wheel) * (1 - HardnessUnder(wheel, ground)));
            }
            Ease(source, skid, SkidRate, Maths.Lerp(0.85f, 1.1f, source.Volume));
        }
    }

    void FollowFlatTyres()
    {
        float flat = 0;
        foreach (var wheel in CarController.AllWheelColliders)
        {
            if (wheel is { deflated: true, isGrounded: true })
                flat = MathF.Max(flat, Maths.Clamp01(MathF.Abs(wheel.WheelCollider.Rpm) / LoudestFlatTyreRpm));
        }
        _flatTyre.Sustain(flat, 0.6f + flat);
    }

    /// <summary>How loud a wheel skids.</summary>
    static float SkidOf(DVK_WheelCollider wheel) =>
        wheel is { IsSlipping: true, isGrounded: true } ? wheel.Ground.volume * Maths.Lerp(0.3f, 1, wheel.totalSlip) : 0;

    /// <summary>The share of a skid that is a squeal. The road is packed dirt, which mostly scrabbles.</summary>
    static float HardnessUnder(DVK_WheelCollider wheel, DVK_GroundController ground) =>
        wheel.groundIndex != 0 ? 0 : (ground.SpecialArea?.BlockType ?? ground.RoadType) switch
        {
            RoadSetType.WoodBlock => 0.7f,
            RoadSetType.Dirt => 0.25f,
            _ => 0,
        };

    static void Ease(AudioSource source, float volume, float rate, float pitch) =>
        source.Sustain(Maths.MoveTowards(source.Volume, volume, rate * Time.Delta), pitch);

    (RoadSetType, AudioSource, float) Rolling(RoadSetType surface)
    {
        var settings = _settings.GetSoundSettings(WheelSoundController.SoundOf(surface));
        return (surface, NewLoop(AudioClip.Named(settings.Keys[0])), settings.Volume);
    }

    float ShareOn(RoadSetType surface)
    {
        var count = 0;
        foreach (var (wheel, ground) in _wheels)
            count += wheel.isGrounded && ground.RoadType == surface && ground.SpecialArea is null ? 1 : 0;
        return (float)count / _wheels.Length;
    }
}
