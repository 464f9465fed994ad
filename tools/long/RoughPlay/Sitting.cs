namespace Hairpin.RoughPlay;

/// <summary>The running game of a journey. It can be ended and started again, and sees to it that nothing is lost in between.</summary>
sealed class Sitting : IDisposable
{
    /// <summary>A car that is put on a slope settles by less than this.</summary>
    const float SettlingMetres = 0.5f;

    readonly string _folder = Directory.CreateTempSubdirectory("hairpin-").FullName;
    readonly Diary _diary;
    readonly Books _books;

    public Sitting(Diary diary, Books books)
    {
        (_diary, _books) = (diary, books);
        Launch(new DateTime(2027, 1, 4, 12, 0, 0, DateTimeKind.Utc));
        WaitUntil(() => EventManager.RecentMainScreen == ScreenType.Idle, "The game doesn't start.");
    }

    public GameHost Game { get; private set; } = null!;

    /// <summary>The window's size. A game that starts takes it from the window.</summary>
    public Vector2 Window
    {
        get;
        set => Canvas.Follow(field = value);
    } = Canvas.TallPage;

    /// <summary>On the main road, also while another is driven.</summary>
    float Distance => Game.Get<GenericParameter<float>>("MaxDistance").Value;

    /// <summary>Ends the game and starts it again, up to the moment when the car stands on the road behind the loading screen.</summary>
    /// <param name="later">What the device's clock has moved by; it may be negative.</param>
    /// <param name="falseStart">Seconds after which the first attempt to load is ended too.</param>
    public void StartAgain(bool isKilled, TimeSpan later, double? falseStart = null)
    {
        WaitUntil(() => EventManager.GameStarted, "The game doesn't start.");
        var (had, distance, date) = (Belongings.In(Game), Distance, Time.DeviceUtcNow + later);
        var (treasures, gold, isOnAWeekend) = (Treasures.In(Game), _books.Gold, EventManager.WeekendEventLoaded);
        var prizes = _diary.Counts.GetValueOrDefault(Books.PrizesOfEvents);

        // In the garage he may be looking at another car than his own.
        var driven = EventManager.RecentMainScreen == ScreenType.Garage ? Game.Get<ILevelDatabaseProvider>().LastPlayedLevelData : null;
        Belongings Comparable(Belongings all) => driven is null ? all : all with { Upgrades = default, Parts = "" };
        if (driven is not null) had = Comparable(had) with { Level = driven.LevelID };
        Replace();
        if (falseStart is { } seconds)
        {
            Game.RunUntil(() => EventManager.GameStarted, seconds);
            Replace();
        }
        WaitUntil(() => EventManager.GameStarted, "The game doesn't start again.");

        // What an event still owed is paid when it is over, and so perhaps now.
        had = had with { Gold = Math.Round(had.Gold + _books.Gold - gold, 6) };
        if (!isOnAWeekend && Comparable(Belongings.In(Game)) is var has && has != had) _diary.NoteFault($"The player left with {had} and finds {has}.");
        var hasGainedMore = _diary.Counts.GetValueOrDefault(Books.PrizesOfEvents) > prizes;
        if (!hasGainedMore && Treasures.In(Game) is var found && found != treasures) _diary.NoteFault($"The player left {treasures} and finds {found}.");
        var place = DVK_GameInputProvider.CurrentCarController?.Rigid.Position.X ?? float.NaN;
        if (!(MathF.Abs(Distance - distance) < SettlingMetres && MathF.Abs(place - distance) < 2 * SettlingMetres))
            _diary.NoteFault($"The player left at {distance:0.0} m and finds {Distance:0.0} m, with the car at {place:0.0} m.");

        void Replace()
        {
            if (!isKilled) Game.Dispose();
            Launch(date);
        }
    }

    /// <exception cref="DeadEndException">It doesn't come true.</exception>
    public void WaitUntil(Func<bool> condition, string otherwise)
    {
        if (!Game.RunUntil(condition)) throw new DeadEndException(otherwise);
    }

    /// <summary>Taps the first of these buttons that a finger can reach, and tells whether there was one.</summary>
    public bool TryTap(params IEnumerable<string> buttons)
    {
        if (buttons.FirstOrDefault(button => InterfaceProbe.FindButton(button) is not null) is not { } reached) return false;
        Game.Finger.Up();
        Witness.Watch(() => Game.Finger.Tap(reached)).ForEach(fault => _diary.NoteFault($"{reached}: {fault}"));
        Game.Frame();
        return true;
    }

    public void Dispose()
    {
        Game.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>A thread runs one game: if the last one still runs, this kills it.</summary>
    void Launch(DateTime date)
    {
        var frameSeconds = Game?.FrameSeconds ?? Time.FixedDelta;
        Game = GameHost.Launch(new() { DataFolder = _folder, Seed = _diary.Seed, VirtualStart = date });
        Game.FrameSeconds = frameSeconds;
        Canvas.Follow(Window);
        foreach (var error in Game.Log.Errors) NoteLine(LogLevel.Error, error);
        Game.Log.Written += NoteLine;
        _books.Follow(Game);
        Witness.WatchClips(Game, _diary.NoteFault);
        Scene.Persistent.Add(new SceneObject("Diary").With(new Timekeeper(_diary), new Doorkeeper(_diary)));

        // The lesson about races would lead him off the road, whose books he keeps.
        EventManager.CompleteSpesificTutorial?.Invoke(TutorialType.RaceVariantB);
        EventManager.SetDistance += _ => _diary.Count("rescues of the car");
    }

    void NoteLine(LogLevel level, string message)
    {
        if (level != LogLevel.Info) _diary.NoteFault($"{level} in the log: {message}");
    }

    sealed class Timekeeper(Diary diary) : Component
    {
        protected override void Frame() => diary.Seconds += Time.Delta;
    }
}
