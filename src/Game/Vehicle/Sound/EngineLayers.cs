namespace Hairpin.Game;

/// <summary>
/// The loops of one engine, and how they blend. Each layer was made at its own revolutions, pulling and coasting; at any moment the two
/// nearest are heard, bent to the same note. Revolutions are given as a clip value, their share of the limit.
/// </summary>
sealed class EngineLayers
{
    /// <summary>The clip values of the lowest and the highest layer; the others lie between them in equal musical steps.</summary>
    const float IdleValue = 950f / 7000, TopValue = 1.03f;

    const float LimiterFrom = 1, LimiterFull = 1.018f;

    /// <summary>A pulling engine must stand out over its tyres, so that a lifted finger is heard at once.</summary>
    const float PullingGain = 1.3f;

    /// <summary>What is left of the layers while the limiter stutters.</summary>
    const float UnderTheLimiter = 1 / 3f;

    static readonly string[] Names = ["idle", "idle_low", "low", "low_med", "med", "med_high", "high", "very_high"];

    readonly List<AudioSource> _sources = [];
    readonly AudioSource _idle, _limiter, _roar, _crackle;
    readonly (AudioSource On, AudioSource Off)[] _layers;

    public EngineLayers(string pack, Func<AudioClip, AudioSource> newLoop)
    {
        _idle = Loop("idle");
        _layers = [.. Names[1..].Select(name => (Loop($"{name}_on"), Loop($"{name}_off")))];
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
    public static bool IsIdle(float value) => value < IdleValue * 1.02f;

    /// <summary>Starts all loops in one moment, the silent ones too. Two layers that play one note out of step would cancel it.</summary>
    public void Start() => _sources.ForEach(source => source.Play());

    public void Remove() => _sources.ForEach(source => source.Remove());

    /// <param name="value">The clip value.</param>
    /// <param name="load">0 coasting, 1 pulling.</param>
    /// <param name="volume">Of the whole engine.</param>
    /// <param name="pitch">A factor for every layer.</param>
    /// <param name="aggressiveness">How much roar and crackle lies on top, 0 to 1.</param>
    public void Blend(float value, float load, float volume, float pitch, float aggressiveness)
    {
        float loudness = Maths.InverseLerp(0, 0.6f, value);
        float on = volume * load * PullingGain * Maths.Lerp(0.6f, 1, loudness);
        float off = volume * (1 - load) * Maths.Lerp(0.4f, 1, loudness);
        float limiting = Maths.InverseLerp(LimiterFrom, LimiterFull, value);
        float rest = Maths.Lerp(1, UnderTheLimiter, limiting);

        Set(_idle, ShareOf(0, value) * (on + off), CentreOf(0));
        for (int i = 1; i < Names.Length; i++)
        {
            float share = rest * ShareOf(i, value);
            Set(_layers[i - 1].On, share * on, CentreOf(i));
            Set(_layers[i - 1].Off, share * off, CentreOf(i));
        }
        Set(_limiter, limiting * on, TopValue);

        float wildness = aggressiveness * Maths.InverseLerp(0.3f, 0.9f, value);
        _roar.Volume = wildness * on;
        _crackle.Volume = wildness * off;

        void Set(AudioSource source, float level, float centre)
        {
            source.Volume = level;
            source.Pitch = pitch * value / centre;
        }
    }

    static float CentreOf(int layer) => IdleValue * MathF.Pow(TopValue / IdleValue, layer / (Names.Length - 1f));

    /// <summary>1 at a layer's centre, 0 at its neighbours'. The curve between them keeps the loudness of a sweep most even.</summary>
    static float ShareOf(int layer, float value)
    {
        value = Maths.Clamp(value, IdleValue, TopValue);
        float centre = CentreOf(layer);
        float near = Maths.InverseLerp(CentreOf(value < centre ? layer - 1 : layer + 1), centre, value);
        return near * (1 + near - near * near);
    }
}
