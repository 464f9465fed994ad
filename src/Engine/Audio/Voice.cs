using System.Runtime.InteropServices;

namespace Hairpin.Engine;

/// <summary>The mixer's side of a playing sound: where it is in its clip, and how far it has followed what the game wants.</summary>
sealed class Voice(int sampleRate)
{
    /// <summary>Volume and pitch close in on their targets at this rate a second, which rounds off the steps between frames.</summary>
    const float FollowRate = 90;

    const float Inaudible = 1e-4f;

    /// <summary>In Hz, where an equaliser's middle band lies.</summary>
    const float MiddleBand = 900;

    Tone _tone;
    double _position;
    Vector2 _gains;
    float _pitch;
    Filter _lowPass, _highPass, _equaliser;

    public long Id => _tone.Id;
    public bool IsFree => Id == 0;

    /// <summary>A voice that is no longer wanted fades, and is then free.</summary>
    public bool IsWanted { get; set; }

    public void Follow(Tone tone)
    {
        // A shot keeps its attack; a loop has no beginning and fades in.
        if (IsFree)
        {
            (_position, _gains, _pitch) = (tone.Start * tone.Wave.Samples.Length, tone.Loop ? Vector2.Zero : tone.Gains, tone.Pitch);
            _lowPass = _highPass = _equaliser = default;
        }
        (_tone, IsWanted) = (tone, true);
    }

    public void AddTo(Span<float> stereo)
    {
        var frames = MemoryMarshal.Cast<float, Vector2>(stereo);
        var share = Maths.Approach(FollowRate, (float)frames.Length / sampleRate);
        var target = IsWanted ? _tone.Gains : Vector2.Zero;
        var gains = Vector2.Distance(_gains, target) < Inaudible ? target : Vector2.Lerp(_gains, target, share);
        var pitch = float.Lerp(_pitch, _tone.Pitch, share);

        var speed = (double)_tone.Wave.SampleRate / sampleRate;
        double step = _pitch * speed, bend = (pitch - _pitch) * speed / frames.Length;
        if (_gains != Vector2.Zero || gains != Vector2.Zero) Mix(frames, (gains - _gains) / frames.Length, step, bend);

        // The same sum whether the voice is heard or not: that keeps silent loops in step.
        _position += frames.Length * (step + bend * (frames.Length - 1) / 2);
        if (_tone.Loop) _position %= _tone.Wave.Samples.Length;
        (_gains, _pitch) = (gains, pitch);
        if (!IsWanted && gains == Vector2.Zero) _tone = default;
    }

    void Mix(Span<Vector2> frames, Vector2 gainStep, double step, double bend)
    {
        _lowPass.Tune(_tone.LowPass, sampleRate);
        _highPass.Tune(_tone.HighPass, sampleRate, _tone.HighPassResonance);
        _equaliser.Tune(MiddleBand, sampleRate);
        var bands = _tone.Bands;
        var (position, gains) = (_position, _gains);
        foreach (ref var frame in frames)
        {
            var value = Interpolate(position) / short.MaxValue;
            if (_tone.LowPass > 0) value = _lowPass.Split(value).Low;
            if (_tone.HighPass > 0) value = _highPass.Split(value).High;
            if (bands != Vector3.One)
            {
                var (low, middle, high) = _equaliser.Split(value);
                value = low * bands.X + middle * bands.Y + high * bands.Z;
            }
            frame += value * gains;
            gains += gainStep;
            position += step;
            step += bend;
        }
    }

    /// <summary>A Catmull-Rom curve through the four nearest samples.</summary>
    float Interpolate(double position)
    {
        var index = (int)position;
        var u = (float)(position - index);
        float a = At(index - 1), b = At(index), c = At(index + 1), d = At(index + 2);
        return b + 0.5f * u * (c - a + u * (2 * a - 5 * b + 4 * c - d + u * (3 * (b - c) + d - a)));
    }

    float At(int index)
    {
        var samples = _tone.Wave.Samples;
        if ((uint)index < (uint)samples.Length) return samples[index];
        return _tone.Loop ? samples[(index % samples.Length + samples.Length) % samples.Length] : 0;
    }

    /// <summary>
    /// A state-variable filter of 12 dB an octave, which may be retuned while it runs. Its three parts add up to what goes in.
    /// </summary>
    struct Filter
    {
        float _gain, _damping, _band, _low;

        public void Tune(float hertz, int sampleRate, float resonance = 0.7071f)
        {
            _gain = MathF.Tan(MathF.PI * MathF.Min(hertz / sampleRate, 0.45f));
            _damping = 1 / resonance;
        }

        public (float Low, float Middle, float High) Split(float input)
        {
            var high = (input - (_damping + _gain) * _band - _low) / (1 + _gain * (_damping + _gain));
            var band = _gain * high + _band;
            var low = _gain * band + _low;
            (_band, _low) = (_gain * high + band, _gain * band + low);
            return (low, _damping * band, high);
        }
    }
}
