using static Hairpin.Game.DVK_CarControllerV4;

namespace Hairpin.Game;

/// <summary>Works the <see cref="Light"/> on its object by the car's switches and pedals. The light's authored intensity is "on".</summary>
public sealed class DVK_Light : DVK_Core
{
    const float TailLampIntensity = 0.25f;
    const float BlinkSeconds = 1;
    const float DippedDegrees = 10;
    const float DamagePerImpulse = 20;
    const string Relay = "Indicator Sound AudioSource";

    /// <summary>A lamp fades in, but never glimmers below this.</summary>
    const float LeastIntensity = 0.05f;

    bool _parkLightFound;
    bool _highBeamLightFound;
    float _refreshTimer;
    TrailRenderer? _trail;
    AudioSource? _indicatorSound;

    public enum LightType { HeadLight, BrakeLight, ReverseLight, Indicator, ParkLight, HighBeamHeadLight, External, Interior }

    public required LightType lightType { get; init; }

    /// <summary>How quickly it brightens.</summary>
    public float inertia { get; init; } = 1;

    /// <summary>Its glare, as a width in metres seen from straight ahead.</summary>
    public float flareBrightness { get; init; }

    /// <summary>How often a second the glare follows the camera.</summary>
    public int refreshRate { get; init; } = 30;

    /// <summary>Only counts with <see cref="overrideRenderMode"/>; otherwise the settings decide for each kind of lamp.</summary>
    public LightRenderMode renderMode { get; init; }

    public bool overrideRenderMode { get; init; }

    /// <summary>The parts of the body that glow with it.</summary>
    public DVK_Emission[] emission { get; init; } = [];

    public float defaultIntensity { get; private set; }

    public bool isBreakable { get; init; } = true;
    public float orgStrength { get; init; } = 100;
    public float strength { get; private set; }

    /// <summary>The strength at which the lamp goes out for good.</summary>
    public int breakPoint { get; init; } = 35;

    public bool broken { get; private set; }

    public Light LightSource => field ??= SceneObject.Require<Light>();

    /// <summary>From the middle of the car, to its right and ahead.</summary>
    Vector3 Place => CarController.Transform.InverseTransformPoint(Transform.Position);

    public void OnCollision(float impulse)
    {
        if (broken || !isBreakable) return;

        strength = MathF.Max(strength - DamagePerImpulse * impulse, 0);
        broken = strength <= breakPoint;
    }

    internal static LightRenderMode RenderModeOf(bool isVertexLight) =>
        isVertexLight ? LightRenderMode.Unimportant : LightRenderMode.Important;

    public void OnRepair() => (broken, strength) = (false, orgStrength);

    /// <summary>Turns a lamp that looks into the car round: the front ones shine ahead, the rear ones back.</summary>
    public void CheckRotation()
    {
        var looksAhead = Vector3.Dot(Transform.Forward, CarController.Transform.Forward) > 0;
        if (looksAhead != Place.Z > 0) Transform.LocalRotation = Rotation.AngleAxis(180, Vector3.UnitY) * Transform.LocalRotation;
    }

    protected override void Created()
    {
        defaultIntensity = LightSource.Intensity;
        LightSource.RenderMode = overrideRenderMode ? renderMode : UsualRenderMode();
        strength = orgStrength;
        _trail = GetInChildren<TrailRenderer>();
        if (!HasCar) return;

        _parkLightFound = CarController.AllLights.Exists(light => light.lightType == LightType.ParkLight);
        _highBeamLightFound = CarController.AllLights.Exists(light => light.lightType == LightType.HighBeamHeadLight);
    }

    protected override void Enabled() => Show(0);

    protected override void Disabled() => Show(0);

    protected override void Frame()
    {
        if (!HasCar) return;

        AimBeam();
        if (lightType == LightType.External && !broken) Show(LightSource.Intensity);
        else FadeTo(broken ? 0 : WantedIntensity());
    }

    LightRenderMode UsualRenderMode() => lightType switch
    {
        LightType.HeadLight => RenderModeOf(Settings.useHeadLightsAsVertexLights),
        LightType.BrakeLight => RenderModeOf(Settings.useBrakeLightsAsVertexLights),
        LightType.ReverseLight => RenderModeOf(Settings.useReverseLightsAsVertexLights),
        LightType.Indicator => RenderModeOf(Settings.useIndicatorLightsAsVertexLights),
        LightType.ParkLight or LightType.External => RenderModeOf(Settings.useOtherLightsAsVertexLights),
        _ => LightSource.RenderMode,
    };

    void FadeTo(float target) =>
        Show(target < LeastIntensity ? 0 : Maths.Lerp(LightSource.Intensity, target, Time.Delta * inertia * 20));

    float WantedIntensity()
    {
        var car = CarController;
        if (lightType == LightType.BrakeLight && car.brakeInput < 0.1f)
            return car.lowBeamHeadLightsOn && !_parkLightFound ? TailLampIntensity : 0;

        var isOn = lightType switch
        {
            LightType.HeadLight => car.lowBeamHeadLightsOn || (car.highBeamHeadLightsOn && !_highBeamLightFound),
            LightType.ReverseLight => car.IsInReverse,
            LightType.Indicator => Blinks(car),
            LightType.ParkLight => car.lowBeamHeadLightsOn,
            LightType.HighBeamHeadLight => car.highBeamHeadLightsOn,
            LightType.Interior => car.interiorLightsOn,
            _ => true,
        };
        return isOn ? defaultIntensity : 0;
    }

    bool Blinks(DVK_CarControllerV4 car)
    {
        if (car.indicatorsOn == IndicatorsOn.Off || car.indicatorTimer >= BlinkSeconds) car.indicatorTimer = 0;

        var isMeant = car.indicatorsOn switch
        {
            IndicatorsOn.Left => Place.X <= 0,
            IndicatorsOn.Right => Place.X >= 0,
            IndicatorsOn.All => true,
            _ => false,
        };
        var isLit = isMeant && car.indicatorTimer < BlinkSeconds / 2;
        if (isMeant) Tick(isLit, car.indicatorTimer);
        return isLit;
    }

    /// <summary>All indicators of a car share one relay, which clicks as they light up.</summary>
    void Tick(bool isLit, float timer)
    {
        _indicatorSound ??= CarController.SceneObject.Find($"{AllAudioSources}/{Relay}")?.Get<AudioSource>() ?? NewAudioSource(
            Settings.audioMixer, CarController.SceneObject, Relay, minDistance: 1, maxDistance: 3, volume: 1, Settings.indicatorClip,
            loop: false, playNow: false, destroyAfterFinished: false);
        if (isLit && timer <= 0.05f && !_indicatorSound.IsPlaying) _indicatorSound.Play();
        else if (!isLit) _indicatorSound.Stop();
    }

    /// <summary>A headlight that has to be the high beam as well narrows and lifts its cone for it.</summary>
    void AimBeam()
    {
        if (lightType == LightType.HighBeamHeadLight) SetCone(range: 200, degrees: 45);
        if (lightType != LightType.HeadLight) return;

        var isHigh = CarController.highBeamHeadLightsOn && !_highBeamLightFound;
        if (isHigh) SetCone(range: 100, degrees: 45);
        else SetCone(range: 50, degrees: 90);
        if (!_highBeamLightFound) Transform.LocalEulerAngles = new Vector3(isHigh ? 0 : DippedDegrees, 0, 0);
    }

    void SetCone(float range, float degrees)
    {
        LightSource.Range = range;
        LightSource.SpotAngle = degrees;
    }

    void Show(float intensity)
    {
        LightSource.Intensity = intensity;
        LightSource.IsEnabled = intensity > 0;
        foreach (var glass in emission) glass.Emission(LightSource);
        if (_trail is not null) (_trail.IsEmitting, _trail.StartColor) = (intensity > 0.1f, LightSource.Color);
        _refreshTimer += Time.Delta;
        if (intensity <= 0 || _refreshTimer <= 1f / refreshRate || DVK_MainCameraProvider.MainCamera is not { } camera) return;

        _refreshTimer = 0;
        LightSource.FlareSize = flareBrightness * Facing(camera);
    }

    /// <summary>A directed lamp's glare is gone 100 degrees from its axis.</summary>
    float Facing(Camera camera) => lightType is LightType.External or LightType.Interior
        ? 1
        : Maths.Clamp01(1 - Maths.Angle(Transform.Forward, camera.Transform.Position - Transform.Position) / 100);
}
