namespace Hairpin.Engine;

/// <summary>A place on a trail as it is now.</summary>
public readonly record struct TrailPoint(Vector3 Position, float Width, Color Color);

/// <summary>A glowing ribbon that its object draws behind itself, thinner and fainter with age.</summary>
public sealed class TrailRenderer : Component
{
    /// <summary>A jump this quick is a teleport: the ribbon begins anew.</summary>
    const float TeleportSpeed = 150;

    readonly Queue<(Vector3 Position, double Time, bool IsStart)> _points = new();
    Vector3 _last;
    double _clock;
    bool _isDrawing;

    [field: ThreadStatic]
    public static List<TrailRenderer> All => field ??= [];

    /// <summary>Off, no more is drawn; what is there fades.</summary>
    public bool IsEmitting { get; set; } = true;

    /// <summary>How long a place takes to fade.</summary>
    public float Seconds { get; set; } = 0.5f;

    public float StartWidth { get; set; } = 0.1f;
    public float EndWidth { get; set; }
    public Color StartColor { get; set; } = Color.White;

    /// <summary>Metres between two places that are kept.</summary>
    public float Spacing { get; init; } = 0.15f;

    /// <summary>Writes the ribbon from its oldest place to its object; one of width 0 lies between two that aren't joined.</summary>
    public void CopyTo(List<TrailPoint> points)
    {
        foreach (var (position, time, isStart) in _points)
        {
            if (isStart) points.Add(default);
            points.Add(PointAt(position, time));
        }
        if (_isDrawing) points.Add(PointAt(Transform.Position, _clock));
    }

    public void Clear()
    {
        _points.Clear();
        _isDrawing = false;
    }

    protected override void Enabled() => All.Add(this);

    protected override void Disabled()
    {
        Clear();
        All.Remove(this);
    }

    protected override void LateFrame()
    {
        _clock += Time.Delta;
        while (_points.TryPeek(out var oldest) && _clock - oldest.Time > Seconds) _points.Dequeue();

        var position = Transform.Position;
        var jumps = _isDrawing && Vector3.Distance(position, _last) > MathF.Max(TeleportSpeed * Time.Delta, Spacing);
        var starts = IsEmitting && (!_isDrawing || jumps);
        if (starts || (IsEmitting && Vector3.Distance(position, _last) >= Spacing))
        {
            _points.Enqueue((position, _clock, starts));
            _last = position;
        }
        _isDrawing = IsEmitting;
    }

    TrailPoint PointAt(Vector3 position, double time)
    {
        var age = Maths.Clamp01((float)(_clock - time) / Seconds);
        return new(position, MathF.Max(float.Lerp(StartWidth, EndWidth, age), 0.001f), StartColor.WithAlpha(StartColor.A * (1 - age)));
    }
}
