namespace Hairpin.Game;

/// <summary>
/// An exhaust pipe: it smokes while the car is slow, and spits a flame with a pop when the driver lifts off at high revolutions or boosts.
/// </summary>
public sealed class DVK_Exhaust : DVK_Core
{
    const float SmokesBelowKmh = 20;
    const float HeavySmokeThrottle = 0.35f;
    const float FlamingBoost = 0.75f;

    /// <summary>The engine pops between these revolutions, with the throttle no further open than this, for so many seconds.</summary>
    const float LowestPopRpm = 5000, HighestPopRpm = 5500, LiftedThrottle = 0.25f, LongestPop = 0.5f;

    int _pipes;
    float _flameTime;
    float _defFlameLightIntensity;
    Takes? _pops;
    AudioSource? _flameSource;

    public required ParticleSystem particle { get; init; }

    /// <summary>With its light, or neither.</summary>
    public ParticleSystem? flame { get; init; }

    /// <summary>Flickers with the flame, at most as bright as it was authored.</summary>
    public Light? flameLight { get; init; }

    /// <summary>The flame's glare, as a width in metres seen from straight behind.</summary>
    public float flareBrightness { get; init; } = 1;

    // Smoke with the throttle closed and open: particles a second, their width in metres, and their speed
    public float minEmission { get; init; } = 5;
    public float maxEmission { get; init; } = 20;
    public float minSize { get; init; } = 1;
    public float maxSize { get; init; } = 4;
    public float minSpeed { get; init; } = 0.1f;
    public float maxSpeed { get; init; } = 1;

    public Color flameColor { get; init; } = new(1, 0, 0);
    public Color boostFlameColor { get; init; } = new(0, 0, 1);

    /// <summary>Keeps the flame burning while the engine runs, to look at it.</summary>
    public bool previewFlames { get; set; }

    public bool IsFlaming => flame?.IsEmitting == true;

    protected override void Created()
    {
        _pipes = CarController.GetAllInChildren<DVK_Exhaust>().Count;
        _defFlameLightIntensity = flameLight?.Intensity ?? 0;
        flame?.IsEmitting = false;
        flameLight?.IsEnabled = false;
        flameLight?.RenderMode = DVK_Light.RenderModeOf(Settings.useOtherLightsAsVertexLights);
        if (Settings.dontUseAnyParticleEffects) SceneObject.Destroy();
    }

    protected override void Frame()
    {
        ShowSmoke(CarController);
        if (flame is not null && flameLight is not null) ShowFlame(CarController, flame, flameLight);
    }

    void ShowSmoke(DVK_CarControllerV4 car)
    {
        particle.IsEmitting = car.engineRunning && car.speed < SmokesBelowKmh;
        (particle.Rate, particle.StartSize, particle.StartSpeed) = car.throttleInput > HeavySmokeThrottle
            ? (maxEmission, maxSize, maxSpeed)
            : (minEmission, minSize, minSpeed);
    }

    void ShowFlame(DVK_CarControllerV4 car, ParticleSystem fire, Light light)
    {
        if (car.throttleInput >= LiftedThrottle) _flameTime = 0;
        var boosts = car.boostInput >= FlamingBoost;
        var liftsOff = car is { engineRPM: >= LowestPopRpm and <= HighestPopRpm, throttleInput: <= LiftedThrottle };
        var pops = liftsOff && car.useExhaustFlame && _flameTime <= LongestPop;
        fire.IsEmitting = light.IsEnabled = car.engineRunning && (pops || boosts || previewFlames);
        if (!IsFlaming)
        {
            _flameSource?.Stop();
            return;
        }

        _flameTime += Time.Delta;
        Pop();
        fire.StartColor = light.Color = boosts ? boostFlameColor : flameColor;
        light.Intensity = _defFlameLightIntensity * (_flameSource?.Pitch ?? 1) * Maths.Lerp(0.25f, 1, Flicker());
        light.FlareSize = DVK_MainCameraProvider.MainCamera is { } camera ? flareBrightness * Facing(camera) : 0;
    }

    void Pop()
    {
        if (!Audio.IsHeard || !EventManager.AllowEngineSfx || _flameSource?.IsPlaying == true) return;

        _pops ??= new(Settings.exhaustFlameClips.Select(clip => NewAudioSource(
            Settings.audioMixer, SceneObject, "Exhaust Flame AudioSource", CarSound.FullVolumeWithin, CarSound.HeardWithin, volume: 1, clip,
            loop: false, playNow: false, destroyAfterFinished: false)));

        // All pipes of a car pop at once, and together as loud as one.
        _flameSource = _pops.Play(volume: 1f / _pipes);
    }

    /// <summary>1 looking straight into the pipe, 0 from its side.</summary>
    float Facing(Camera camera) =>
        Maths.Clamp01(1 - 0.0111f * Maths.Angle(Transform.Forward, camera.Transform.Position - Transform.Position));

    /// <summary>Jumps about between 0 and 1. It doesn't use <see cref="Chance"/>: a flicker must not change what the player wins.</summary>
    static float Flicker() => Time.FrameCount * 7 % 11 / 10f;
}
