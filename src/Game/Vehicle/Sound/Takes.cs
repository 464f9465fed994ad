namespace Hairpin.Game;

/// <summary>Several recordings of one short sound. Each has a source of its own, so that playing one makes no garbage.</summary>
public sealed class Takes(IEnumerable<AudioSource> sources)
{
    readonly AudioSource[] _sources = [.. sources];
    int _turn;

    /// <summary>The next in turn.</summary>
    public AudioSource? Play(float volume, float pitch = 1) => _sources.Length == 0 ? null : Play(_turn % _sources.Length, volume, pitch);

    /// <summary>The harder the knock, from 0 to 1, the later in the list.</summary>
    public AudioSource? Knock(float hardness, float volume)
    {
        // Five pitches in a shuffled round, so that no two knocks in a row sound alike.
        var pitch = 0.95f + 0.025f * (_turn * 3 % 5);
        return _sources.Length == 0 ? null : Play(Math.Min((int)(hardness * _sources.Length), _sources.Length - 1), volume, pitch);
    }

    AudioSource Play(int take, float volume, float pitch)
    {
        _turn++;
        var source = _sources[take];
        source.Play(source.Clip!, volume, pitch);
        return source;
    }
}
