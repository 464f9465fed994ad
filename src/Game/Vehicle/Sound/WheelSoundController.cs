namespace Hairpin.Game;

/// <summary>Water, deep mud, deep snow and planks: each is heard while a wheel is on it and the throttle is held.</summary>
public sealed class WheelSoundController : Component
{
    const float FadeDuration = 0.3f;

    [Inject("CarThrottleInput")] GenericParameter<bool> _throttleInput = null!;

    readonly Dictionary<RoadSetType, int> _wheelsOn = [];
    readonly HashSet<RoadSetType> _sounding = [];

    /// <summary>The first wheel has entered a kind of special ground.</summary>
    public event Action<RoadSetType>? Entered;

    public static SoundType SoundOf(RoadSetType type) => type switch
    {
        RoadSetType.Mud => SoundType.Mud,
        RoadSetType.Dirt => SoundType.Dirt,
        RoadSetType.Grass => SoundType.Grass,
        RoadSetType.Snow => SoundType.Snow,
        RoadSetType.WaterBlock => SoundType.WaterBlock,
        RoadSetType.MudBlock => SoundType.MudBlock,
        RoadSetType.SnowBlock => SoundType.SnowBlock,
        RoadSetType.WoodBlock => SoundType.WoodBlock,
        _ => SoundType.None,
    };

    /// <summary>One more wheel is on a kind of special ground.</summary>
    public void AddRoadSet(RoadSetType type)
    {
        var before = _wheelsOn.GetValueOrDefault(type);
        _wheelsOn[type] = before + 1;
        if (before == 0) Entered?.Invoke(type);
        Refresh();
    }

    public void RemoveRoadSet(RoadSetType type)
    {
        if (_wheelsOn.GetValueOrDefault(type) == 0) return;
        _wheelsOn[type]--;
        Refresh();
    }

    protected override void Listen(Wires wires) => wires.On(ref _throttleInput.OnValueUpdated, Refresh);

    /// <summary>A car may be taken off the road in the middle of a ford.</summary>
    protected override void Disabled() => Refresh();

    void Refresh()
    {
        foreach (var (type, wheels) in _wheelsOn)
        {
            var sounds = wheels > 0 && _throttleInput.Value && IsRunning;
            if (sounds && _sounding.Add(type)) SoundManager.FadeInSound(SoundOf(type), FadeDuration).Forget();
            else if (!sounds && _sounding.Remove(type)) SoundManager.FadeOutSound(SoundOf(type), FadeDuration).Forget();
        }
    }
}
