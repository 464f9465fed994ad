namespace Hairpin.Game;

/// <summary>All that a car does besides its engine note and its tyres: starter, gears, bumps, crashes, splashes and pops.</summary>
public sealed class BodySounds : CarSound
{
    const float LoudestSplashKmh = 30;

    /// <summary>In N: a bump is heard from the first on, and at its loudest from the last.</summary>
    const float SoftestBump = 5000, LoudestBump = 14_000;

    /// <summary>In N·s.</summary>
    const float LoudestCrash = 10_000;

    /// <summary>Wheels that meet one edge together make one sound.</summary>
    const double ShortestBumpGap = 0.12;

    AudioSource _reversing = null!, _starter = null!;
    AudioSource[] _gearChanges = [], _pops = [], _bumps = [], _crashes = [];
    DVK_Exhaust? _exhaust;
    bool _wasFlaming;
    double _nextBump;
    int _turn;

    protected override void CreateSources()
    {
        _reversing = NewLoop("surfaces/reverse_whine");
        _starter = NewShot("car/engine_start");
        _gearChanges = Shots("gear_change", "1", "2", "3");
        _pops = Shots("pop", "1", "2", "3", "4");
        _bumps = Shots("bump", "soft", "medium", "hard");
        _crashes = Shots("crash", "soft", "medium", "hard");
        _exhaust = GetInChildren<DVK_Exhaust>();
        ListenTo(CarController);

        // Cars come with their engine running, but its sound rises from nothing, as if it caught now.
        if (CarController.engineRunning)
            _starter.Play();
    }

    protected override void Follow()
    {
        var car = CarController;
        float backwards = car.direction == -1 ? Maths.InverseLerp(1, car.gears[0].maxSpeed, car.speed) : 0;
        _reversing.Sustain(0.6f * backwards, 0.5f + backwards);

        bool isFlaming = _exhaust?.IsFlaming == true;
        if (isFlaming && !_wasFlaming)
            InTurn(_pops).Play();
        _wasFlaming = isFlaming;
    }

    /// <summary>The harder the knock, from 0 to 1, the heavier the take and the louder.</summary>
    void Knock(AudioSource[] takes, float hardness)
    {
        var source = takes[Math.Min((int)(hardness * takes.Length), takes.Length - 1)];
        source.Volume = Maths.Lerp(0.4f, 1, hardness);

        // Five pitches in a shuffled round, so that no two knocks in a row sound alike.
        source.Pitch = 0.95f + 0.025f * (_turn++ * 3 % 5);
        source.Play();
    }

    // All of these are parts of the same car, and end together with this one.
    void ListenTo(DVK_CarControllerV4 car)
    {
        var burst = NewShot("car/tyre_burst");
        var splash = NewShot("car/splash");
        car.EngineCranked += _starter.Play;
        car.GearChangeStarted += () => InTurn(_gearChanges).Play();
        car.Crashed += collision => Knock(_crashes, collision.Impulse.Length() / LoudestCrash);
        SceneObject.Require<WheelSoundController>().Entered += ground =>
        {
            if (ground == RoadSetType.WaterBlock)
                splash.Play(splash.Clip!, Maths.Clamp01(car.speed / LoudestSplashKmh));
        };
        foreach (var wheel in car.AllWheelColliders)
        {
            wheel.Bumped += Bump;
            wheel.DeflatedChanged += () =>
            {
                if (wheel.deflated)
                    burst.Play();
            };
        }
    }

    void Bump(float force)
    {
        if (Time.Now < _nextBump)
            return;

        _nextBump = Time.Now + ShortestBumpGap;
        Knock(_bumps, Maths.InverseLerp(SoftestBump, LoudestBump, force));
    }

    AudioSource[] Shots(string kind, params string[] takes) => [.. takes.Select(take => NewShot($"car/{kind}_{take}"))];

    AudioSource InTurn(AudioSource[] takes) => takes[_turn++ % takes.Length];
}
