using System.Runtime.InteropServices;

namespace Hairpin.Engine;

/// <summary>Adds an echo to a mix: four rings of different length for each ear, blurred by two more.</summary>
sealed class Reverb(int sampleRate)
{
    /// <summary>In milliseconds. They share no factor, or the echo would ring in one note; the right ear's are a little longer.</summary>
    static readonly float[] Rings = [29.7f, 37.1f, 41.1f, 43.7f], Blurs = [5, 1.7f];

    const float RightEar = 0.6f;

    /// <summary>How much of the heights each round keeps.</summary>
    const float Brightness = 0.65f;

    const float Blur = 0.6f;

    readonly Ear _left = new(sampleRate, 0), _right = new(sampleRate, RightEar);
    float _share, _seconds;

    public ReverbPreset Preset { get; set; }

    public void AddTo(Span<float> stereo)
    {
        if (Preset.Share == 0 && _share < 1e-4f) return;

        var frames = MemoryMarshal.Cast<float, Vector2>(stereo);
        // When the listener leaves the room, its echo still dies away as it would have inside.
        if (Preset.Share > 0) _seconds = Preset.Seconds;
        var step = (Preset.Share - _share) / (sampleRate * 0.2f);
        foreach (ref var frame in frames)
        {
            var both = (frame.X + frame.Y) / 2;
            frame += new Vector2(_left.Next(both, _seconds), _right.Next(both, _seconds)) * _share;
            _share += step;
        }
    }

    sealed class Ear(int sampleRate, float later)
    {
        readonly Delay[] _rings = Array.ConvertAll(Rings, length => new Delay(sampleRate, length + later));
        readonly Delay[] _blurs = Array.ConvertAll(Blurs, length => new Delay(sampleRate, length + later));

        public float Next(float input, float seconds)
        {
            float sum = 0;
            foreach (var ring in _rings) sum += ring.Ring(input, seconds);
            foreach (var blur in _blurs) sum = blur.Spread(sum);
            return sum / Rings.Length;
        }
    }

    sealed class Delay(int sampleRate, float milliseconds)
    {
        readonly float[] _samples = new float[(int)(sampleRate * milliseconds / 1000)];
        int _at;
        float _dull;
        float _seconds, _feedback;

        public float Ring(float input, float seconds)
        {
            // After that long it is a thousandth as loud.
            if (seconds != _seconds) (_seconds, _feedback) = (seconds, seconds > 0 ? MathF.Pow(0.001f, milliseconds / 1000 / seconds) : 0);
            var output = _samples[_at];
            _dull += (output - _dull) * Brightness;
            Store(input + _dull * _feedback);
            return output;
        }

        public float Spread(float input)
        {
            var output = _samples[_at] - Blur * input;
            Store(input + Blur * output);
            return output;
        }

        void Store(float sample)
        {
            _samples[_at] = sample;
            _at = _at + 1 == _samples.Length ? 0 : _at + 1;
        }
    }
}
