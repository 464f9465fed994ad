/*
 * Checks the icons that fly to a currency counter. The balance is paid at once, while the counter
 * climbs as the icons arrive, so the two differ during a flight and must agree after it. The tests
 * start flies through the idle screen's CurrencyFlyActionHandler, let frames pass, and compare
 * balance, counter text and visible icons. Some disturb the flight by hiding, cancelling or
 * killing, and the last one mixes happenings at random and checks the counter in each frame.
 */
using static Hairpin.Game.EventManager;

namespace Hairpin.Game.Tests;

public sealed class CurrencyFlyTests : IDisposable
{
    /// <summary>
    /// The fraction is a power of two, so the double holds it exactly and 2 × Amount can be
    /// compared without a tolerance.
    /// </summary>
    const double Amount = 123_456_789.125;

    readonly CurrencyFlyActionHandler _source;
    readonly Text _counter;
    /// <summary>
    /// Not readonly, because a restart or a kill in mid-flight puts the next game here, and Dispose
    /// must end that one.
    /// </summary>
    GameHost _game = GameHost.Bare();

    public CurrencyFlyTests()
    {
        // The idle screen has to be loaded and shown before its controller and counter can be
        // found.
        LoadParameterAssets!();
        ChangeScreen!(ScreenType.Idle);
        _source = _game.Get<IdleScreenCurrencyController>().SceneObject.Require<CurrencyFlyActionHandler>();
        _counter = _game.Get<SoftCurrencyIndicator>().CurrencyText;
    }

    static int IconsInTheAir => InterfaceProbe.Visible<Image>().Count(image => image.Name.StartsWith(CurrencyPrefabProvider.PoolKey));

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_money_is_there_at_once_and_the_counter_follows_the_icons()
    {
        var (arrivals, ends) = (0, 0);
        _source.HandleCurrencyFly(100, add: true, () => ends++, () => arrivals++);
        // The balance has the full 100 in the same frame, while the counter still waits for the
        // icons.
        Assert.Equal((100, "0"), (GetSoftCurrency(), _counter.Value));

        // Six of ten icons have landed. The text may lag behind them, so it lies somewhere from 40
        // to 60.
        Assert.True(_game.RunUntil(() => arrivals == 6));
        Assert.InRange(int.Parse(_counter.Value), 40, 60);

        // Income that falls during the flight is not counted away.
        AddSoftCurrency!(7);
        // Lets the flight finish: 100 from the icons and 7 from the income make 107. A counter
        // that jumped to a target fixed at the start would end at 100.
        _game.Run(2);
        Assert.Equal((10, 1, "107", 0), (arrivals, ends, _counter.Value, IconsInTheAir));
    }

    [Fact]
    public void The_counter_has_the_decimal_mark_of_the_language()
    {
        AddSoftCurrency!(2750);
        Localization.SetLanguage("de");
        Assert.Equal("2,75K", _counter.Value);
        Localization.SetLanguage("en");
        Assert.Equal("2.75K", _counter.Value);
    }

    [Theory]
    [InlineData("hide the screen")]
    [InlineData("open a popup")]
    [InlineData("destroy the screen")]
    [InlineData("cancel")]
    [InlineData("clear the pools")]
    [InlineData("quit")]
    [InlineData("kill")]
    public void Whatever_happens_in_mid_flight_the_balance_is_right(string trouble)
    {
        // The handler's two calls pay Amount each; the milestone and idle requests below just
        // animate, so the end is 2 × Amount, not 4.
        _source.HandleCurrencyFly(Amount, add: true);
        _source.QueueCurrencyFly(Amount, add: true, delay: TimeSpan.FromSeconds(1));
        OnMilestoneCurrencyAnimation!(Amount);
        IdleScreenCurrencyAnimationRequested!(RewardType.Money, Amount);
        // The queued fly still waits for its second to pass, yet its money must survive whatever
        // comes next, even a kill.
        _game.Run(0.3);
        Assert.InRange(IconsInTheAir, 17, 26);

        var cause = trouble switch
        {
            "hide the screen" => () => HideScreen!(_source.GetInParents<UIScreen>()!, false),
            "open a popup" => () => ChangeScreen!(ScreenType.Settings),
            "destroy the screen" => CleanLoadedScreens!,
            "cancel" => _game.Get<ICurrencyFlyAnimatorService>().CancelAnimation,
            "clear the pools" => ProjectBuilder.ClearAllPools,
            "quit" => () => _game = _game.Restart(),
            _ => () => _game = _game.Kill(),
        };
        cause();
        // Outlasts both the queue's delay and the flights, so nothing is left in the air.
        _game.Run(4);
        ChangeScreen!(ScreenType.Idle);

        // The counter is asked for anew, since _counter may belong to a destroyed screen or an
        // ended game. 246,913,578.25 is cut to 246M, not rounded up.
        Assert.Equal((2 * Amount, "246M", 0), (GetSoftCurrency(), _game.Get<SoftCurrencyIndicator>().CurrencyText.Value, IconsInTheAir));
        Assert.Empty(_game.Log.Errors);
    }

    [Fact]
    public void The_queue_starts_flies_in_order_and_outlives_a_cancelled_and_a_failing_one()
    {
        List<double> ended = [];
        var never = new CancellationTokenSource();
        _source.ChangeCurrencyAmount(0);
        // Its condition never holds, so it blocks the queue until the token is cancelled after 3
        // seconds.
        _source.QueueCurrencyFly(1, add: true, () => false, token: never.Token);
        _source.QueueCurrencyFly(1, add: true, () => throw new InvalidOperationException());
        for (var i = 0; i < 2; i++)
            _source.QueueCurrencyFly(1, add: false, delay: TimeSpan.FromSeconds(1), onComplete: () => ended.Add(Math.Round(Time.Now)));

        _game.Run(3);
        never.Cancel();
        _game.Run(3);

        // Cancelled at 3, the first fly makes way; the failing one must not stop the queue either.
        // The two others wait one second each, one after the other, and end at 4 and 5.
        Assert.Equal([4, 5], ended);
        // Equals the sum of the four queued amounts, so neither the cancelled nor the failing fly
        // may lose its money.
        Assert.Equal(4, GetSoftCurrency());
    }

    [Theory, InlineData(RewardType.ChestEpic), InlineData(RewardType.DriverChestEpic)]
    public void A_chest_is_counted_in_the_frame_in_which_it_arrives(RewardType chest)
    {
        const int count = 5;
        List<bool> arrivals = [];
        ChestFlyCompleted += (_, isLast) => arrivals.Add(isLast);
        // The theory covers two kinds of chest, so both events are noted. Five entries at the end
        // mean that an arrival is reported once and not on both.
        InventoryEventManager.ChestFlyCompleted += (_, isLast) => arrivals.Add(isLast);
        _source.SetCurrencyType(chest);
        _source.ChangeCurrencyAmount(count);
        _source.HandleCurrencyFly(count, add: true);

        for (var arrived = 1; arrived <= count; arrived++)
        {
            // Checked directly before and after the arrival: the number may come neither earlier
            // than its chest nor a frame later.
            Assert.DoesNotContain($"x{arrived}", InterfaceProbe.Texts());
            Assert.True(_game.RunUntil(() => arrivals.Count == arrived));
            Assert.Contains($"x{arrived}", InterfaceProbe.Texts());
        }
        Assert.Equal([false, false, false, false, true], arrivals);
    }

    [Fact]
    public void Without_a_counter_the_amount_is_just_paid()
    {
        _source.SetScreenType(ScreenType.Shop);
        _source.PlayFlyAs(RewardType.Gold, 25, add: true);
        // Without add nothing is paid, so the balance stays at the 25 of the first call.
        _source.PlayFlyAs(RewardType.Gold, 25, add: false);
        _game.Run(0.3);

        Assert.Equal((25, 0), (GetHardCurrency(), IconsInTheAir));
    }

    /// <summary>
    /// The seeds fix the random sequence, so a failing mix can be repeated exactly.
    /// </summary>
    [Theory]
    [InlineData(RewardType.Money, 1)]
    [InlineData(RewardType.Money, 2)]
    [InlineData(RewardType.Money, 3)]
    [InlineData(RewardType.Money, 4)]
    [InlineData(RewardType.Money, 5)]
    [InlineData(RewardType.Gold, 6)]
    [InlineData(RewardType.Gold, 7)]
    [InlineData(RewardType.UpgradeCurrency, 8)]
    [InlineData(RewardType.UpgradeCurrency, 9)]
    public void In_any_mix_the_counter_falls_only_when_something_is_spent_and_ends_on_the_balance(RewardType type, int seed)
    {
        // The counters for gold and upgrade currency may be switched off on the idle screen, hence
        // the search among inactive objects.
        CurrencyIndicator counter = type switch
        {
            RewardType.Gold => Scene.Find<HardCurrencyIndicator>(includeInactive: true)!,
            RewardType.UpgradeCurrency => Scene.Find<UpgradeCurrencyIndicator>(includeInactive: true)!,
            _ => Scene.Find<SoftCurrencyIndicator>()!,
        };
        var (add, remove, getBalance) = type switch
        {
            RewardType.Gold => (AddHardCurrency!, RemoveHardCurrency!, GetHardCurrency),
            RewardType.UpgradeCurrency => (AddUpgradeCurrency!, RemoveUpgradeCurrency!, GetUpgradeCurrency),
            _ => (AddSoftCurrency!, RemoveSoftCurrency!, GetSoftCurrency),
        };
        void Block(bool isBlocked) => (type switch
        {
            RewardType.Gold => BlockHardCurrencyDisplay,
            RewardType.UpgradeCurrency => BlockUpgradeCurrencyDisplay,
            _ => BlockSoftCurrencyDisplay,
        })?.Invoke(isBlocked);
        var random = new Random(seed);
        var cancellation = new CancellationTokenSource();
        // spent is what has left the balance and may still be missing from the counter's fall;
        // shown is the number read in the last frame.
        var (isBlocked, spent, shown) = (false, 0.0, 0);
        int Amount() => random.Next(1, 8);
        // Adds the real drop of the balance, not the amount asked for. If a removal takes less or
        // nothing, the counter gets no more room to fall than that.
        void Spend(double amount)
        {
            spent += getBalance();
            remove(amount);
            spent -= getBalance();
        }
        _source.SetCurrencyType(type);
        // Both right-hand sides of the tuple are evaluated before the assignment, so the old
        // source is cancelled and later flies get the token of the new one.
        Action[] happenings =
        [
            () => add(Amount()),
            () => Spend(Amount()),
            () => _source.HandleCurrencyFly(Amount(), add: true),
            () => _source.HandleCurrencyFly(Amount(), add: false),
            () => _source.QueueCurrencyFly(Amount(), add: true, delay: TimeSpan.FromSeconds(random.NextDouble()), token: cancellation.Token),
            () => (cancellation, _) = (new(), cancellation.CancelAsync()),
            () => _game.Get<ICurrencyFlyAnimatorService>().CancelAnimation(),
            () => OnMilestoneCurrencyAnimation!(Amount()),
            () => RewardClaimHelper.ClaimRewards([new(type, Amount())], isX2: true),
            () => IdleScreenCurrencyAnimationRequested!(type, Amount()),
            () => counter.SceneObject.Active = !counter.SceneObject.Active,
            () => Block(isBlocked = !isBlocked),
            () => ChangeScreen!(random.Next(2) == 0 ? ScreenType.Settings : ScreenType.Idle),
        ];

        for (var frame = 0; frame < 1200; frame++)
        {
            // Handed to the game loop, so it happens inside a frame and not between two.
            if (random.Next(4) == 0) GameLoop.Current.RunOnMainThread(happenings[random.Next(happenings.Length)]);
            _game.Frame();
            var now = int.Parse(counter.CurrencyText.Value);
            // A fall is allowed up to what was spent: from 20 after spending 5, the counter may
            // show 15 but not 14.
            Assert.True(now >= shown - spent, $"From {shown} to {now} in frame {frame}, after {spent} was spent");
            shown = now;
            // A hidden or blocked counter may keep its old number and fall later, so the allowance
            // is kept until it runs freely again.
            if (counter.IsRunning && !isBlocked) spent = 0;
        }

        // The mix may have left the counter blocked or hidden. Both are undone, and four seconds
        // let the remaining flies land before it is compared with the balance.
        Block(false);
        counter.SceneObject.Active = true;
        _game.Run(4);
        Assert.Equal($"{getBalance()}", counter.CurrencyText.Value);
    }
}
