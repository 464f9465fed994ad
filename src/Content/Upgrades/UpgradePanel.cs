using static Hairpin.Content.Kit;
using static Hairpin.Game.CarUpgradeCondition_A;

namespace Hairpin.Content;

/// <summary>What the driving screen shows of upgrades: the three cards, and the factor that their milestones add up to.</summary>
public static class UpgradePanel
{
    const int FlyingGains = 6;

    /// <summary>The cards side by side, 1016 by 334.</summary>
    public static SceneObject Build(Box box) => Group("Upgrades", box,
        Card(Box.Fill.Column(0, 3, 22), STAMINA, "stamina", "Generic/Stamina"),
        Card(Box.Fill.Column(1, 3, 22), POWER, "power", "Generic/Power"),
        Card(Box.Fill.Column(2, 3, 22), INCOME, "income", "Generic/Income"))
        .With(new CanvasGroup(), new MiniPanel { PanelType = PanelType.Upgrade });

    /// <summary>The income factor, 250 by 116; nothing shows until there is something to count.</summary>
    public static SceneObject Boost(Box box)
    {
        var factor = Label(Box.Fill.WithoutLeft(92).WithoutRight(18).TopPart(66).Move(0, 8), "x1", Theme.Number.Sized(50));
        var steps = Steps(Box.Fill.WithoutRight(30), 5, Theme.Keys);
        var key = Icon(Box.Fill.Spot(1, 0.5f, 58, 58).Move(-14, 0), "keys");
        var keys = Group("Keys", Box.Fill.WithoutLeft(44).BottomPart(28).Move(0, -4), steps, key);
        var well = Well(Box.Fill.WithoutLeft(28).TopPart(72).Move(0, 6));
        var caption = Label(Box.Fill.WithoutLeft(84).TopPart(32).Move(0, -16), "Generic/Income", Theme.Tiny).InCapitals();
        var bag = Icon(Box.Around(46, 42, 98, 98), "income");
        var group = Group("Factor", Box.Fill, well, keys, bag, factor, caption).Add(new CanvasGroup());
        group.SetVisible(false);

        Text[] gains = [.. Enumerable.Range(0, FlyingGains).Select(_ => Gain(Box.Sized(300, 150), "", 96, Theme.Yellow).Hidden())];
        return Group("Boost", box, group, Layer("Gains", Sorting.Hud + 1, [.. gains])).With(
            new BoostIndicator { Group = group, MultiplierText = factor, KeyProgress = keys, ShowSteps = Stepping(steps) },
            new MultiplierGainFlyController { Target = keys.RectTransform, Pool = gains });
    }

    static SceneObject Card(Box box, CarUpgradeCondition_A stat, string icon, string name)
    {
        var card = UpgradeCard(Box.Fill, icon, name);
        card.SoundType = SoundType.None;

        var glow = Shape(Box.Fill.Inset(-4), new GlowShape(Theme.CardCorner + 4));
        glow.SceneObject.Add(new Restyle(() => glow.Alpha = card.State == ControlState.Normal ? 0.8f + 0.2f * Motion.Wave(1.2f) : 0));
        var shine = Shape(Box.Fill, new Plate(Theme.CardCorner, Color.White));
        shine.Alpha = 0;

        // The offer is a button of its own: the price stays in view, and a hold on the card never starts a clip.
        // It lies over the level that it raises.
        var offer = BuyButton(new Box(116, -26, 218, 74), "film").In(ControlState.Free).Named($"Free{card.Name}").Hidden();
        offer.SceneObject.Add(new PopUp());

        var penalty = Label(Box.Fill.WithoutLeft(146).WithoutRight(8).WithoutTop(98).TopPart(40), "", Theme.Small.In(Theme.Red.Top));
        var cycle = CycleBar(Box.Fill.WithoutLeft(22).WithoutRight(62).WithoutTop(194).TopPart(26));
        card.Key.SceneObject.Parent!.Holding(penalty, cycle);
        card.Key.SceneObject.MoveToLast();
        var keyFly = new CurrencyFlyActionHandler { CurrencyType = RewardType.TuningKey, ScreenType = ScreenType.Idle, CurrencyAmount = 1 };
        var view = new UpgradeButton
        {
            Condition = stat,
            Card = card,
            RewardedButton = offer,
            LevelText = card.Level,
            ValueText = card.Value,
            PriceText = card.Price,
            PenaltyText = penalty,
            Steps = card.Steps.SceneObject,
            ShowSteps = Stepping(card.Steps),
            CycleBar = cycle,
            KeyFly = keyFly,
            Goal = card.Key,
            Shine = shine,
        };
        return Group($"{card.Name} card", box, glow, card, shine, offer)
            .With(view, keyFly, new UpgradeButtonHandler { Button = card, Card = view });
    }

    static KeyMultiplierProgressDisplay CycleBar(Box box)
    {
        BarView[] segments = [.. Enumerable.Range(0, 3).Select(index => Bar(Box.Fill.Column(index, 3, 2), Theme.Keys))];
        Image[] keys = [.. Enumerable.Range(1, 2).Select(third => Icon(Box.Fill.Spot(third / 3f, 0.5f, 46, 46), "keys"))];
        return Group("Cycle", box, [.. segments, .. keys])
            .Add(new KeyMultiplierProgressDisplay { Segments = [.. segments.Select(bar => bar.Fill)], Keys = keys });
    }

    static Action<int, int> Stepping(StepsFill steps) => (done, count) =>
    {
        steps.Count = count;
        steps.FillAmount = (float)done / count;
    };
}
