namespace Hairpin.Game;

/// <summary>Writes the frame rate into the log for as long as a remote value asks for it, to look into a player's complaint.</summary>
public sealed class PerformanceLogger : Component
{
    const double SecondsBetweenQuestions = 5;

    /// <summary>The session has been counted and reported.</summary>
    [ThreadStatic] public static Action? GameStarted;

    double _nextQuestion = double.MaxValue;
    bool _isSampling;
    int _frames;
    float _seconds, _longest;

    protected override void Listen(Wires wires) => wires.On(ref GameStarted, () => _nextQuestion = Time.Unscaled);

    protected override void Frame()
    {
        if (_isSampling)
        {
            _frames++;
            _seconds += Time.UnscaledDelta;
            _longest = MathF.Max(_longest, Time.UnscaledDelta);
        }
        if (Time.Unscaled < _nextQuestion) return;

        _nextQuestion = Time.Unscaled + SecondsBetweenQuestions;
        if (_isSampling && _seconds > 0)
            Log.Info(FormattableString.Invariant(
                $"[PerformanceLogger] {_frames / _seconds:0.0} frames a second, the longest took {_longest * 1000:0} ms"));
        (_frames, _seconds, _longest) = (0, 0, 0);
        _isSampling = VelloranAPI.HasRemoteValue("performanceLogger") && VelloranAPI.GetRemoteValue("performanceLogger") == "1";
    }
}
