namespace Hairpin.Pace;

/// <summary>What the finger gets for its holding on a mountain.</summary>
/// <param name="Standing">The share of the time under the finger in which the car stands for whoever watches.</param>
/// <param name="Futile">The share of the bursts that win no road.</param>
/// <param name="Burst">What the middle one of them wins, in metres.</param>
/// <param name="LongestDull">Seconds without a new road piece, sign, screen or lesson.</param>
public sealed record MountainRhythm(double Standing, double Futile, float Burst, double LongestDull)
{
    public static MountainRhythm Of(IReadOnlyCollection<Rhythm> cars)
    {
        List<float> bursts = [.. cars.SelectMany(car => car.Bursts).Order()];
        return new(
            cars.Sum(car => car.Stood) / cars.Sum(car => car.Held), bursts.Count(metres => metres < Rhythm.LeastMetres) / (double)bursts.Count,
            bursts[bursts.Count / 2], cars.Max(car => car.LongestDull));
    }
}

/// <summary>How far each burst carries a car, how long it stands, and how often something new comes.</summary>
public sealed class Rhythm
{
    /// <summary>Below it, in km/h, a car stands for whoever watches.</summary>
    const float Standing = 5;

    /// <summary>A burst that wins less road, in metres, feels like none.</summary>
    public const float LeastMetres = 2;

    /// <summary>Seconds. A dialog that comes sooner lifts the finger before anything could be won.</summary>
    const double ShortestBurst = 1;

    readonly List<float> _bursts = [], _speeds = [];
    double _held, _heldBefore, _stood, _lastNews, _longestDull;
    float _from, _quickest;
    bool _wasHeld;

    /// <summary>What every burst on the road has won, in metres.</summary>
    public IReadOnlyList<float> Bursts => _bursts;

    /// <summary>The highest speed in each of them, in km/h.</summary>
    public IReadOnlyList<float> Speeds => _speeds;

    public double Held => _held;
    public double Stood => _stood;

    public double LongestDull => _longestDull;

    public void Watch(bool isHeld, float furthest, float speed, double seconds)
    {
        if (isHeld)
        {
            _held += seconds;
            _quickest = Math.Max(_quickest, speed);
            if (speed < Standing) _stood += seconds;
        }
        if (isHeld == _wasHeld) return;

        _wasHeld = isHeld;
        if (isHeld)
        {
            (_from, _heldBefore, _quickest) = (furthest, _held, speed);
        }
        else if (_held - _heldBefore >= ShortestBurst)
        {
            _bursts.Add(Math.Max(furthest - _from, 0));
            _speeds.Add(_quickest);
        }
    }

    public void News(double now)
    {
        if (_lastNews > 0) _longestDull = Math.Max(_longestDull, now - _lastNews);
        _lastNews = now;
    }
}
