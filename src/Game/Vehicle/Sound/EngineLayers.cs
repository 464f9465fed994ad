namespace Hairpin.Game;

/// <summary>The loops of one engine, and how they blend.</summary>
sealed class EngineLayers
{
    const float LimiterFrom = 1, LimiterFull = 1.018f;

    /// <summary>A pulling engine must stand out over its tyres, so that a lifted finger is heard at once.</summary>
    const float PullingGain = 1.3f;

    /// <summary>A car that rolls out doesn't sound like one that stands and idles.</summary>
    const float CoastingGain = 1.2f;

    readonly VehicleEngineSound _engine;
    readonly List<AudioSource> _sources = [];
    readonly AudioSource _limiter;
    readonly AudioSource? _roar, _crackle;
    readonly (EngineLayer Layer, AudioSource On, AudioSource? Off)[] _layers;

    /// <param name="engine">Says how many bands there are, whether coasting has loops of its own, and whether it roars.</param>
    /// <param name="pack">The folder of the loops.</param>
    /// <param name="newLoop">Makes a source.</param>
    public EngineLayers(VehicleEngineSound engine, string pack, Func<AudioClip, AudioSource> newLoop)
    {
        _engine = engine;
        var hasOffTakes = engine.offLoadType == VehicleEngineSound.OffLoadType.Prerecorded;
        _layers = Array.ConvertAll(EngineLayer.Of(engine.soundLevels), layer => layer.IsIdle
            ? (layer, Loop(layer.Clip), null)
            : (layer, Loop($"{layer.Clip}_on"), hasOffTakes ? Loop($"{layer.Clip}_off") : null));
        _limiter = Loop("maxRPM");
        if (engine.enableAggressivness == VehicleEngineSound.AggressivnessEnum.On)
            (_roar, _crackle) = (Loop("aggressiveness_on_fx"), Loop("aggressiveness_off_fx"));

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

    /// <param name="value">See <see cref="VehicleEngineSound.clipsValue"/>.</param>
    /// <param name="load">0 coasting, 1 pulling.</param>
    /// <param name="volume">Of the whole engine.</param>
    public void Blend(float value, float load, float volume)
    {
        var on = volume * load * PullingGain * _engine.onLoadVolumeByRPM.Evaluate(value);
        var off = volume * (1 - load) * _engine.offLoadVolumeByRPM.Evaluate(value);
        var limiting = _engine.useRPMLimit ? Maths.InverseLerp(LimiterFrom, LimiterFull, value) : 0;
        var rest = Maths.Lerp(1, 1 / _engine.revLimiterTweaker, limiting);
        foreach (var (layer, onTake, offTake) in _layers)
        {
            var share = layer.Volume.Evaluate(value) * rest;
            onTake.Pitch = layer.Pitch.Evaluate(value) * (layer.IsIdle && !_engine.idlePitchMultiplier ? 1 : _engine.pitchMultiplier);
            onTake.Volume = share * (offTake is null ? on + off : on);
            offTake?.Pitch = onTake.Pitch;
            offTake?.Volume = share * off * CoastingGain;
        }
        _limiter.Volume = limiting * on;
        _limiter.Pitch = _engine.pitchMultiplier * value / EngineLayer.TopValue;

        var wildness = _engine.aggressivnessMaster * Maths.InverseLerp(0.3f, 0.9f, value)
            * Maths.Lerp(1, 1 / _engine.revLimiterAggressTweaker, limiting);
        _roar?.Volume = wildness * on;
        _crackle?.Volume = wildness * off;
    }

    /// <summary>How bright an engine sounds that has no loops of its own for coasting, 0 to 1.</summary>
    public float OffLoadSimulation(float value, float load) =>
        Maths.Lerp(_engine.offLoadVolumeByRPM.Evaluate(value), _engine.onLoadVolumeByRPM.Evaluate(value), load);
}
