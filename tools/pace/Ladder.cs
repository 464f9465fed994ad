using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Pace;

/// <summary>A feature, and when and where the player met it.</summary>
public sealed record Rung(string What, double Minute, int Car, int Mountain, float Metre);

/// <summary>Climbs from an empty save with the ordinary player, and tells when he meets each feature.</summary>
public sealed class Ladder : IDisposable
{
    /// <summary>In seconds; a car stands for a quarter of that.</summary>
    const double LongestStand = 15 * 60;

    static readonly DateTime Start = new(2027, 1, 4, 12, 0, 0, DateTimeKind.Utc);

    static readonly (string What, Func<bool> IsMet)[] Rungs =
    [
        ("the first car, and how to drive", Learnt(TutorialType.Welcome)),
        ("shift pay", Learnt(TutorialType.FirstUpgrade)),
        ("parts", Learnt(TutorialType.FirstTuning)),
        ("the garage's button", Learnt(TutorialType.TabDependentTuning)),
        ("four-wheel drive", Learnt(TutorialType.AWD)),
        ("car chests", () => EventManager.RecentMainScreen == ScreenType.Chest || EventManager.RecentPopupScreen == ScreenType.Chest),
        ("the garage", Learnt(TutorialType.CompleteCar)),
        ("races", Learnt(TutorialType.RaceVariantB)),
        ("cargo", Learnt(TutorialType.RoadQuest)),
        ("steering", Learnt(TutorialType.Steer)),
        ("quests", () => Scene.Find<QuestView>()?.Get<CanvasGroup>() is { Alpha: > 0 }),
        ("reversing", Learnt(TutorialType.ReverseFinish)),
        ("offers", CanPress("Caller")),
        ("cards", Learnt(TutorialType.CardUpgradeButton)),
        ("the shop", Learnt(TutorialType.Shop)),
        ("the seven days", Learnt(TutorialType.SevenDayChallenge)),
        ("investors", () => Scene.Find<InvestorManager>() is { IsWaiting: true }),
        ("driver chests", Learnt(TutorialType.InventoryChestOpenButton)),
        ("the driver", Learnt(TutorialType.InventoryButtonForce)),
        ("rewards of a car", () => EventManager.RecentPopupScreen == ScreenType.LevelRewards),
        (
            "cargo with a burden",
            () => Container.Current.Resolve<RoadQuestMode>().Cargo is { IsActive: true, CurrentQuestData: RoadQuestDataB }),
        ("events", Learnt(TutorialType.EventsButton)),
        ("hats", Learnt(TutorialType.HatButtonForce)),
        ("co-pilots", CanPress("CoPilot")),
        ("accessories", IsTabOpen(ItemType.AccessoriesTab)),
        ("charms", IsTabOpen(ItemType.CharmsTab)),
        ("duels", Learnt(TutorialType.RivalRaceButton)),
    ];

    readonly string _folder = Directory.CreateTempSubdirectory("hairpin-").FullName;
    readonly HashSet<string> _met = [];
    readonly HashSet<(TutorialType?, string)> _steps = [];

    GameHost _game;
    SimulatedPlayer _player;
    TutorialType? _lesson;
    double _played, _playedBefore;
    double _nextLook;
    (float Metre, double Second) _furthest;

    Ladder() => Launch();

    /// <summary>He begins to learn something. The folder holds the saved game.</summary>
    public static event Action<TutorialType, string>? LessonBegan;

    /// <summary>A row for each feature that he met within some hours of play.</summary>
    /// <param name="hours">Of play.</param>
    /// <param name="isKilled">The game is killed whenever a lesson has come to a new step, and started again.</param>
    /// <param name="afterFrame">Sees the game after each frame.</param>
    public static IEnumerable<Rung> Climb(double hours, bool isKilled = false, Action<GameHost>? afterFrame = null)
    {
        using var ladder = new Ladder();
        while (ladder._played < hours * 3600 && ladder._met.Count < Rungs.Length)
        {
            if (isKilled && ladder.IsAtNewStep()) ladder.Launch();
            ladder._player.Step();
            ladder._game.Frame();
            afterFrame?.Invoke(ladder._game);
            ladder._played = ladder._playedBefore + Time.Now;
            if (ladder._game.Log.Errors is [var error, ..]) throw new InvalidOperationException($"The game failed: {error}");
            if (ladder._played < ladder._nextLook) continue;

            ladder._nextLook = ladder._played + 1;
            ladder.CheckTheWay();
            foreach (var (what, isMet) in Rungs)
            {
                if (!ladder._met.Contains(what) && isMet() && ladder._met.Add(what)) yield return ladder.Here(what);
            }
        }
    }

    public void Dispose()
    {
        _game.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    static Func<bool> Learnt(TutorialType lesson) => () => EventManager.IsTutorialCompleted(lesson);

    static Func<bool> CanPress(string button) => () => InterfaceProbe.FindButton(button) is not null;

    static Func<bool> IsTabOpen(ItemType tab) => () => InventoryEventManager.IsTabUnlocked?.Invoke(tab) == true;

    static Button? Taught() => EventManager.IsTutorialRunning ? Scene.Find<TutorialScreenController>()?.ExpectedButton : null;

    /// <summary>A thread runs one game: if the last one still runs, this kills it.</summary>
    [MemberNotNull(nameof(_game), nameof(_player))]
    void Launch()
    {
        _game = GameHost.Launch(new() { DataFolder = _folder, Seed = 1, VirtualStart = Start.AddSeconds(_played) });
        _game.FrameSeconds = SimulatedPlayer.FrameSeconds;
        EventManager.OnTutorialTriggered += lesson =>
        {
            _lesson = lesson.TutorialType;
            LessonBegan?.Invoke(lesson.TutorialType, _folder);
        };
        _game.RunUntil(() => EventManager.GameStarted);
        _playedBefore = _played;
        _player = new(_game, Temper.Ordinary);
    }

    bool IsAtNewStep() => Taught() is { } button && _steps.Add((_lesson, button.Name));

    Rung Here(string what) => new(
        what,
        _played / 60,
        _game.Get<GenericParameter<int>>("ReachedMaxLevelID").Value,
        _game.Get<GenericParameter<int>>("CurrentMountain").Value + 1,
        _game.Get<IHillDistanceParameters>().MainMax.Value);

    /// <exception cref="InvalidOperationException">He is stuck.</exception>
    void CheckTheWay()
    {
        var metre = _game.Get<IHillDistanceParameters>().MainMax.Value;
        if (MathF.Abs(metre - _furthest.Metre) > 10) _furthest = (metre, _played);
        if (_played - _furthest.Second < LongestStand) return;
        throw new InvalidOperationException($"He is stuck at {metre:0} m, and the screen says: {string.Join(" | ", InterfaceProbe.Texts())}");
    }
}
