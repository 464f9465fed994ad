namespace Hairpin.Game;

/// <summary>The sound of the place: the loops of the selected environment and time of day, which fade into each other in turn.</summary>
public sealed class AmbientCrossfadePlayer : Component
{
    const float CrossfadeSeconds = 3;
    const float MinPlayTime = 15, MaxPlayTime = 30;

    /// <summary>Its multiples spread evenly. Using <see cref="Chance"/> would make a game with sound differ from a silent one.</summary>
    const float GoldenRatio = 0.618034f;

    [Inject] SoundMix _mix = null!;

    AudioSource _rising = null!, _falling = null!;
    IReadOnlyList<string> _place = [];
    float _crossfade = 1;
    double _nextChange;
    int _turn;

    /// <summary>The names of the clips, by environment and by whether it is night.</summary>
    public required Func<RollScreenEnvironmentType, bool, IReadOnlyList<string>> ClipsOf { get; init; }

    protected override void Created() => (_rising, _falling) = (NewChannel(), NewChannel());

    protected override void Frame()
    {
        if (!Audio.IsHeard) return;

        if (_crossfade < 1)
        {
            Crossfade();
        }
        else if (EventManager.AllowEngineSfx)
        {
            var place = ClipsOf(EventManager.SelectedRollScreenEnvironment, EventManager.IsRollScreenNight);
            if (place != _place || Time.Now >= _nextChange) BeginCrossfade(place);
        }
    }

    AudioSource NewChannel() => SceneObject.Add(new AudioSource { Group = _mix.Ambience, Loop = true });

    void BeginCrossfade(IReadOnlyList<string> place)
    {
        _turn = place == _place ? _turn + 1 : 0;
        _place = place;
        _crossfade = 0;
        (_rising, _falling) = (_falling, _rising);
        _nextChange = Time.Now + CrossfadeSeconds + Maths.Lerp(MinPlayTime, MaxPlayTime, _turn * GoldenRatio % 1);
        _rising.Play(AudioClip.Named(place[_turn % place.Count]), volume: 0);
    }

    void Crossfade()
    {
        _crossfade = MathF.Min(1, _crossfade + Time.Delta / CrossfadeSeconds);
        _rising.Volume = _crossfade * _crossfade * (3 - 2 * _crossfade);
        _falling.Volume = 1 - _rising.Volume;
        if (_crossfade == 1) _falling.Stop();
    }
}
