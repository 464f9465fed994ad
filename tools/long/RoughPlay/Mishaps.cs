namespace Hairpin.RoughPlay;

/// <summary>What befalls the game. None tidies up after itself: the next one finds whatever it has left open, held or half done.</summary>
sealed class Mishaps
{
    static readonly double[] FrameRates = [15, 30, 50, 60, 144];
    static readonly Vector2[] Windows = [Canvas.TallPage, Canvas.WidePage, new(1024, 768), new(3440, 1440)];

    readonly Sitting _sitting;
    readonly Diary _diary;
    readonly Random _dice;

    /// <summary>Each tells whether it could happen: a button may be hidden or covered.</summary>
    readonly (string Name, Func<bool> Happen)[] _all;

    public Mishaps(Sitting sitting, Diary diary, Random dice)
    {
        (_sitting, _diary, _dice) = (sitting, diary, dice);
        (string, Func<bool>)[] endings =
        [
            ("killed", Always(() => sitting.StartAgain(isKilled: true, TimeSpan.Zero))),
            ("quit", Always(() => sitting.StartAgain(isKilled: false, TimeSpan.FromHours(Upto(24))))),
            ("ended again while loading", Always(() => sitting.StartAgain(Toss(), TimeSpan.Zero, falseStart: Upto(2)))),
            ("restarted on another date", Always(() => sitting.StartAgain(Toss(), TimeSpan.FromDays(Upto(800) - 400)))),
        ];
        _all =
        [
            .. diary.IsOneSitting ? [] : endings,
            .. Outings.All(sitting, dice),
            ("clock shifted", Always(ShiftClock)),
            ("focus lost", Always(LoseFocus)),
            ("window reshaped", Always(() => sitting.Window = Any(Windows))),
            ("minimised", Always(Minimise)),
            ("long frame", Always(() => Game.Frame(Math.Pow(10, Upto(5) - 1)))),
            ("frame rate changed", Always(() => Game.FrameSeconds = 1 / Any(FrameRates))),
            ("language changed", () => Set("Language") && sitting.TryTap(Any(Enum.GetValues<LocalizationLanguage>()).Name())),
            ("units changed", () => Set("unitRight")),
            ("graphics changed", () => Set(Any(["graphicsLeft", "graphicsRight"]))),
            ("map opened", () => sitting.TryTap("ProgressMap")),
            ("tuning opened", () => sitting.TryTap("TuningTab")),
            ("clip opened", OpenClip),
            ("something closed", () => sitting.TryTap("Leave", "CloseClip", "Close", "Back", "Claim", "Take", "Collect")),
            ("reverse pressed", () => sitting.TryTap("Reverse") && Swerve()),
            ("four-wheel drive pressed", () => sitting.TryTap("WheelDrive") && Swerve()),
            ("wild steering", Swerve),
            ("car thrown over", ThrowCar),
            ("monkey", Always(Monkey)),
        ];
    }

    GameHost Game => _sitting.Game;

    public void Strike()
    {
        var (name, happen) = Any(_all);
        if (happen()) _diary.NoteMishap(name);

        // Often the next one comes in the very same frame.
        if (Toss()) Game.Run(Upto(2.5));
    }

    static Func<bool> Always(Action happen) => () =>
    {
        happen();
        return true;
    };

    double Upto(double most) => _dice.NextDouble() * most;

    bool Toss() => _dice.Next(2) == 0;

    T Any<T>(IReadOnlyList<T> choices) => choices[_dice.Next(choices.Count)];

    /// <summary>A wide window reaches beyond the canvas.</summary>
    Vector2 Anywhere() => new((float)Upto(1280) - 100, (float)Upto(1920));

    void LoseFocus()
    {
        Application.HasFocus = false;
        Game.Run(Upto(3));
        Application.HasFocus = true;
    }

    void Minimise()
    {
        (Application.HasFocus, Application.IsPaused) = (false, true);
        Game.Frame();
        Game.Frame(Upto(3600));
        (Application.HasFocus, Application.IsPaused) = (true, false);

        // Nobody taps before he has seen what has grown meanwhile.
        Game.Frame();
    }

    void ShiftClock()
    {
        Quillon.AddHour(_dice.Next(-1000, 1000));

        // A day that ends pays what it owes, whatever is tapped.
        Game.Frame();
    }

    bool Set(string button)
    {
        if (_sitting.TryTap("Settings")) Game.Run(Upto(0.6));
        return _sitting.TryTap(button);
    }

    bool OpenClip()
    {
        if (InterfaceProbe.FindButton("Settings") is null) return false;

        // A clip is offered to a player who has spent his money.
        foreach (var upgrade in Game.Get<UpgradeShop>().All) upgrade.TryBuy();
        Game.Run(2.1);
        Game.Get<ClipPlayer>().Fault = Any([ClipFault.None, ClipFault.None, ClipFault.BreaksOff]);
        if (!_sitting.TryTap(Scene.FindAll<UpgradeButton>().Select(card => card.RewardedButton.Name))) return false;

        Game.RunUntil(() => !EventManager.IsAdPlaying, Upto(30));
        return true;
    }

    /// <summary>Holds the road and throws the finger from side to side.</summary>
    bool Swerve()
    {
        Game.Finger.Up();
        Game.Finger.Down();
        for (var turns = _dice.Next(1, 8); turns > 0; turns--)
        {
            Game.Run(Upto(1.2));
            Game.Finger.Move(Anywhere().X, 1000);
        }
        return true;
    }

    /// <summary>No finger manages this often enough to try the rescue.</summary>
    bool ThrowCar()
    {
        if (DVK_GameInputProvider.CarOnRoad is not { } car) return false;
        car.Rigid.Velocity += new Vector3(0, (float)Upto(6), (float)Upto(12) - 6);
        car.Rigid.AngularVelocity = new((float)Upto(12) - 6, (float)Upto(8) - 4, 0);
        Game.RunUntil(() => EventManager.MountainSwitchActive, Upto(8));
        return true;
    }

    /// <summary>Taps, holds, drags and rolls the wheel; half of it on buttons, whether they can be reached or not.</summary>
    void Monkey()
    {
        for (var touches = _dice.Next(3, 30); touches > 0; touches--)
        {
            var buttons = InterfaceProbe.Visible<Button>();
            var from = buttons.Count > 0 && Toss() ? Any(buttons).RectTransform.CanvasPosition : Anywhere();
            var to = _dice.Next(4) == 0 ? Anywhere() : from;
            Game.Finger.Up();
            Game.Finger.Down(from.X, from.Y);
            for (int frame = 0, frames = Any([0, 1, 1, 3, 10, 50]); frame < frames; frame++)
            {
                Game.Frame();
                var point = Vector2.Lerp(from, to, (frame + 1f) / frames);
                Game.Finger.Move(point.X, point.Y);
            }
            if (_dice.Next(10) == 0) Pointer.Roll(_dice.Next(-5, 6));
            if (touches > 1) Game.Finger.Up();
            Game.Run(Any([0.04, 0.1, 0.4]));
        }
    }
}
