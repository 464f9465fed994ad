namespace Hairpin.Game;

/// <summary>
/// Moves the sun on its object along an endless arc. For scenes whose light is their own: over the road the sun stands still, because the
/// shadows of the scenery are baked.
/// </summary>
public sealed class SunRotation : Component
{
    float _phase;
    float _azimuth;

    /// <summary>Of the elevation's wave, in degrees a second.</summary>
    public float _rotationSpeed { get; init; } = 3;

    /// <summary>The lowest and the highest elevation, in degrees.</summary>
    public Vector2 _elevationRange { get; init; } = new(25, 55);

    /// <summary>In degrees a second; 0 keeps it in its quarter of the sky.</summary>
    public float _azimuthSpeed { get; init; } = 5;

    /// <summary>It goes on while the game is paused.</summary>
    public bool _useUnscaledTime { get; init; }

    protected override void Started()
    {
        var authored = Transform.LocalEulerAngles;
        _azimuth = authored.Y;
        _phase = MathF.Asin(2 * Maths.InverseLerp(_elevationRange.X, _elevationRange.Y, authored.X) - 1) * Maths.Rad2Deg;
    }

    protected override void Frame()
    {
        var seconds = _useUnscaledTime ? Time.UnscaledDelta : Time.Delta;
        _phase += _rotationSpeed * seconds;
        _azimuth += _azimuthSpeed * seconds;
        var height = (MathF.Sin(_phase * Maths.Deg2Rad) + 1) / 2;
        Transform.LocalEulerAngles = new(float.Lerp(_elevationRange.X, _elevationRange.Y, height), _azimuth, 0);
    }
}
