namespace Hairpin.Game;

/// <summary>The loops of one engine, and how they blend. Revolutions are given as a clip value, their share of the limit.</summary>
sealed class EngineLayers
{
    const float LimiterFrom = 1, LimiterFull = 1.018f;

    /// <summary>A pulling engine must stand out over its tyres, so that a lifted finger is heard at once.</summary>
    const float PullingGain = 1.3f;

    /// <summary>What is left of the layers, and of roar and crackle, while the limiter stutters.</summary>
    const float UnderTheLimiter = 1 / 3f, WildnessUnderTheLimiter = 1 / 2f;

    static readonly Curve OnLoadVolumeByRpm = Curve.Linear(0, 0.6f, 0.6f, 1), OffLoadVolumeByRpm = Curve.Linear(0, 0.4f, 0.6f, 1);

    readonly List<AudioSource> _sources = [];
    readonly AudioSource _limiter, _roar, _crackle;
    readonly (EngineLayer Layer, AudioSource On, AudioSource? Off)[] _layers;

    /// <param name="pack">The folder of the loops.</param>
    /// <param name="layers">What plays.</param>
    /// <param name="hasOffTakes">Whether there are loops of their own for coasting; otherwise those for pulling serve both.</param>
    /// <param name="newLoop">Makes a source.</param>
    public EngineLayers(string pack, EngineLayer[] layers, bool hasOffTakes, Func<AudioClip, AudioSource> newLoop)
    {
        _layers = Array.ConvertAll(layers, layer => layer.IsIdle
            ? (layer, Loop(layer.Clip), null)
            : (layer, Loop($"{layer.Clip}_on"), hasOffTakes ? Loop($"{layer.Clip}_off") : null));
        _limiter = Loop("maxRPM");
        _roar = Loop("aggressiveness_on_fx");
        _crackle = Loop("aggressiveness_off_fx");

        AudioSource Loop(string clip)
        {
            _sources.Add(newLoop(AudioClip.Named($"engines/{pack}/{clip}")));
            return _sources[^1];
        }
    }

    public bool IsReady => _sources.TrueForAll(source => source.Clip!.IsReady);

    /// <summary>Whether the idle layer is nearly all that is heard.</summary>
    public static bool IsIdle(float value) => value < EngineLayer.IdleValue * 1.02f;

    /// <summary>Starts all loops in one moment, the silent ones too. Two layers that play one note out of step would cancel it.</summary>
    public void Start() => _sources.ForEach(source => source.Play());

    /// <param name="value">The clip value.</param>
    /// <param name="load">0 coasting, 1 pulling.</param>
    /// <param name="volume">Of the whole engine.</param>
    /// <param name="pitch">A factor for every layer.</param>
    /// <param name="aggressiveness">How much roar and crackle lies on top, 0 to 1.</param>
    /// <param name="useRpmLimit">Whether the limiter stutters.</param>
    public void Blend(float value, float load, float volume, float pitch, float aggressiveness, bool useRpmLimit)
    {
        float on = volume * load * PullingGain * OnLoadVolumeByRpm.Evaluate(value);
        float off = volume * (1 - load) * OffLoadVolumeByRpm.Evaluate(value);
        float limiting = useRpmLimit ? Maths.InverseLerp(LimiterFrom, LimiterFull, value) : 0;
        float rest = Maths.Lerp(1, UnderTheLimiter, limiting);
        foreach (var (layer, onTake, offTake) in _layers)
        {
            float share = layer.Volume.Evaluate(value) * rest;
            onTake.Pitch = pitch * layer.Pitch.Evaluate(value);
            onTake.Volume = share * (offTake is null ? on + off : on);
            offTake?.Pitch = onTake.Pitch;
            offTake?.Volume = share * off;
        }
        _limiter.Volume = limiting * on;
        _limiter.Pitch = pitch * value / EngineLayer.TopValue;

        float wildness = aggressiveness * Maths.InverseLerp(0.3f, 0.9f, value) * Maths.Lerp(1, WildnessUnderTheLimiter, limiting);
        _roar.Volume = wildness * on;
        _crackle.Volume = wildness * off;
    }

    /// <summary>How bright an engine sounds that has no loops of its own for coasting, 0 to 1.</summary>
    public static float OffLoadSimulation(float value, float load) =>
        Maths.Lerp(OffLoadVolumeByRpm.Evaluate(value), OnLoadVolumeByRpm.Evaluate(value), load);
}
