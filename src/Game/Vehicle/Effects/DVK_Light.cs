using static Hairpin.Game.DVK_CarControllerV4;

namespace Hairpin.Game;

/// <summary>Works the <see cref="Light"/> on its object by the car's switches and pedals. The light's authored intensity is "on".</summary>
public sealed class DVK_Light : DVK_Core
{
    const float FullStrength = 100;
    const float BreakPoint = 35;
    const float TailLampShare = 0.25f;
    const float BlinkSeconds = 1;
    const float DippedDegrees = 10;

    float _defaultIntensity;
    float _strength = FullStrength;
    bool _parkLightFound;
    bool _highBeamLightFound;

    public enum LightType { HeadLight, BrakeLight, ReverseLight, Indicator, ParkLight, HighBeamHeadLight, External, Interior }

    public required LightType lightType { get; init; }

    /// <summary>How quickly it brightens.</summary>
    public float inertia { get; init; } = 1;

    /// <summary>The width of its glare in metres, seen from straight ahead.</summary>
    public float flareSize { get; init; }

    /// <summary>The parts of the body that glow with it.</summary>
    public DVK_Emission[] emission { get; init; } = [];

    public bool isBreakable { get; init; } = true;
    public bool broken => _strength <= BreakPoint;

    public Light LightSource => field ??= SceneObject.Require<Light>();

    public void OnCollision(float impulse)
    {
        if (isBreakable)
            _strength = MathF.Max(_strength - 20 * impulse, 0);
    }

    public void OnRepair() => _strength = FullStrength;

    protected override void Created()
    {
        _defaultIntensity = LightSource.Intensity;
        var lights = CarController.GetAllInChildren<DVK_Light>(includeInactive: true);
        _parkLightFound = lights.Exists(light => light.lightType == LightType.ParkLight);
        _highBeamLightFound = lights.Exists(light => light.lightType == LightType.HighBeamHeadLight);
    }

    protected override void Enabled() => Show(0);

    protected override void Disabled() => Show(0);

    protected override void Frame()
    {
        AimBeam();
        float target = broken ? 0 : _defaultIntensity * WantedShare();
        Show(target < 0.05f ? 0 : Maths.Lerp(LightSource.Intensity, target, Time.Delta * inertia * 20));
    }

    float WantedShare()
    {
        var car = CarController;
        if (lightType == LightType.BrakeLight && car.brakeInput < 0.1f)
            return car.lowBeamHeadLightsOn && !_parkLightFound ? TailLampShare : 0;

        bool isOn = lightType switch
        {
            LightType.HeadLight => car.lowBeamHeadLightsOn || (car.highBeamHeadLightsOn && !_highBeamLightFound),
            LightType.ReverseLight => car.direction == -1,
            LightType.Indicator => Blinks(car),
            LightType.ParkLight => car.lowBeamHeadLightsOn,
            LightType.HighBeamHeadLight => car.highBeamHeadLightsOn,
            LightType.Interior => car.interiorLightsOn,
            _ => true,
        };
        return isOn ? 1 : 0;
    }

    bool Blinks(DVK_CarControllerV4 car)
    {
        if (car.indicatorsOn == IndicatorsOn.Off || car.indicatorTimer >= BlinkSeconds)
            car.indicatorTimer = 0;

        float x = Transform.LocalPosition.X;
        bool isMeant = car.indicatorsOn switch
        {
            IndicatorsOn.Left => x <= 0,
            IndicatorsOn.Right => x >= 0,
            IndicatorsOn.All => true,
            _ => false,
        };
        return isMeant && car.indicatorTimer < BlinkSeconds / 2;
    }

    /// <summary>A headlight that has to be the high beam as well narrows and lifts its cone for it.</summary>
    void AimBeam()
    {
        if (lightType == LightType.HighBeamHeadLight)
            SetCone(range: 200, degrees: 45);
        if (lightType != LightType.HeadLight)
            return;

        bool isHigh = CarController.highBeamHeadLightsOn && !_highBeamLightFound;
        if (isHigh)
            SetCone(range: 100, degrees: 45);
        else
            SetCone(range: 50, degrees: 90);
        if (!_highBeamLightFound)
            Transform.LocalEulerAngles = new Vector3(isHigh ? 0 : DippedDegrees, 0, 0);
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
        foreach (var glass in emission)
            glass.Emission(LightSource);
        if (intensity > 0 && Camera.Current is { } camera)
            LightSource.FlareSize = flareSize * Facing(camera);
    }

    /// <summary>A directed lamp's glare is gone 100 degrees from its axis.</summary>
    float Facing(Camera camera) => lightType is LightType.External or LightType.Interior
        ? 1
        : Maths.Clamp01(1 - Maths.Angle(Transform.Forward, camera.Transform.Position - Transform.Position) / 100);
}
