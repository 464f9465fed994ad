namespace Hairpin.Game;

/// <summary>Lets one wheel throw up what it drives on.</summary>
public sealed class WheelParticleController : Component
{
    readonly Dictionary<RoadSetType, WheelParticleBase?> _made = [];
    RoadSetType? _shownType;

    public required DVK_WheelCollider Wheel { get; init; }

    /// <summary>A <see cref="WheelParticleBase"/> for each surface. One that has none shows nothing.</summary>
    public required IReadOnlyDictionary<RoadSetType, Template> roadTypeParticles { get; init; }

    /// <summary>While a special area has set the type, the road below it must not.</summary>
    public bool IsOnSpecialArea { get; private set; }

    public RoadSetType CurrentRoadType { get; set; } = RoadSetType.Dirt;

    public WheelParticleBase? CurrentParticles { get; private set; }

    public void PlayWaterParticle() => EnterArea(RoadSetType.WaterBlock);
    public void PlayMudParticle() => EnterArea(RoadSetType.MudBlock);
    public void PlaySnowParticle() => EnterArea(RoadSetType.SnowBlock);

    /// <summary>Planks keep the wheel from throwing up anything.</summary>
    public void EnterWoodenArea() => EnterArea(RoadSetType.WoodBlock);

    public void StopWaterParticle() => LeaveArea(RoadSetType.WaterBlock);
    public void StopMudParticle() => LeaveArea(RoadSetType.MudBlock);
    public void StopSnowParticle() => LeaveArea(RoadSetType.SnowBlock);
    public void ExitWoodenArea() => LeaveArea(RoadSetType.WoodBlock);

    protected override void Frame()
    {
        // Made when first needed: few cars ever come to every surface.
        if (_shownType != CurrentRoadType && Wheel.DegreesASecond != 0) Switch();
    }

    void EnterArea(RoadSetType area)
    {
        IsOnSpecialArea = true;
        CurrentRoadType = area;
    }

    /// <summary>An area that the wheel has already left for another no longer counts.</summary>
    void LeaveArea(RoadSetType area)
    {
        if (CurrentRoadType == area) IsOnSpecialArea = false;
    }

    void Switch()
    {
        CurrentParticles?.Stop();
        _shownType = CurrentRoadType;
        if (!_made.ContainsKey(CurrentRoadType)) _made[CurrentRoadType] = Make(CurrentRoadType);
        CurrentParticles = _made[CurrentRoadType];
        CurrentParticles?.Play();
    }

    WheelParticleBase? Make(RoadSetType surface)
    {
        if (!roadTypeParticles.TryGetValue(surface, out var template)) return null;
        var particles = template.Instantiate(SceneObject).Require<WheelParticleBase>();
        particles.Wheel = Wheel;
        return particles;
    }
}
