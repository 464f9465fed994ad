using static Hairpin.Content.Kit;
using static Hairpin.Game.CarUpgradeCondition_A;

namespace Hairpin.Content;

/// <summary>What the driving screen shows of upgrades: the three cards, and the factor that their milestones add up to.</summary>
public static class UpgradePanel
{
    const int FlyingGains = 6;

    /// <summary>The cards side by side, 1040 by 244.</summary>
    public static SceneObject Build(Box box)
    {
        var cards = Group("Upgrades", box,
            Card(Box.Fill.Column(0, 3, 16), STAMINA, "stamina", "Generic/Stamina"),
            Card(Box.Fill.Column(1, 3, 16), POWER, "power", "Generic/Power"),
            Card(Box.Fill.Column(2, 3, 16), INCOME, "income", "Generic/Income"));
        return cards.With(
            new CanvasGroup(),
            new MiniPanel { PanelType = PanelType.Upgrade },
            new KeysTutorial { TutorialType = TutorialType.FirstUpgrade, ButtonID = 2, HighlightTarget = cards });
    }

    /// <summary>The income factor, 244 by 108; nothing shows until there is something to count.</summary>
    public static SceneObject Boost(Box box)
    {
        var factor = Label(Box.Fill.WithoutLeft(68).WithoutRight(8).TopPart(60), "x1", Theme.Number);
        var steps = Steps(Box.Fill.WithoutRight(32), 5, Theme.Keys);
        var key = Icon(Box.Fill.Spot(1, 0.5f, 44, 44).Move(-16, 0), "keys");
        var keys = Group("Keys", Box.Fill.WithoutLeft(72).WithoutRight(8).BottomPart(32).TopPart(22), steps, key);
        var list = PlainButton(Box.Fill.WithoutLeft(12), nameof(ScreenType.Booster), Theme.Navy, factor, keys);
        list.SceneObject.Add(new ScreenOpener { TargetScreen = ScreenType.Booster });
        var group = Group("Factor", Box.Fill, list, Icon(Box.Fill.TopLeft(92, 92).Move(0, 2), "income")).Add(new CanvasGroup());
        group.SetVisible(false);

        Text[] gains = [.. Enumerable.Range(0, FlyingGains).Select(_ => Gain(Box.Sized(300, 150), "", 96, Theme.Yellow).Hidden())];
        return Group("Boost", box, group, Layer("Gains", Sorting.Hud + 1, [.. gains])).With(
            new BoostIndicator { Group = group, MultiplierText = factor, KeyProgress = keys, ShowSteps = Stepping(steps) },
            new MultiplierGainFlyController { Target = keys.RectTransform, Pool = gains });
    }

    static SceneObject Card(Box box, CarUpgradeCondition_A stat, string icon, string name)
    {
        var card = LowUpgradeCard(Box.Fill, icon, name);
        card.SoundType = SoundType.None;
        Ask(card, stat);
        card.SceneObject.QuestsPointHere(stat switch
        {
            STAMINA => QuestPlace.Stamina,
            POWER => QuestPlace.Power,
            _ => QuestPlace.Income,
        });

        var ring = Shape(Box.Fill, new Plate(Theme.Round, Color.White));
        (ring.Color, ring.FillMethod) = (Theme.Yellow.Top, FillMethod.Clockwise);
        var perk = Group("Perk", Box.Fill.TopLeft(124, 124).Move(-4, -6), ring, Shape(Box.Fill.Inset(12), new Plate(Theme.Round, Theme.Ink)));
        perk.Active = false;
        card.Icon!.SceneObject.Parent!.Holding(perk);
        perk.SiblingIndex = 0;

        var shine = Shape(Box.Fill, new Plate(Theme.CardCorner, Color.White));
        shine.Alpha = 0;

        // The offer is a button of its own: the price stays in view, and a hold on the card never starts a clip.
        // It lies over the level that it raises.
        var offer = FreeLevel().Named($"Free{card.Name}").Hidden();
        offer.SceneObject.Add(new PopUp());

        var penalty = Label(Box.Fill.Strip(72, 36).LeftPart(108).Move(3, 0), "", Theme.Small.In(Theme.Red.Top));
        var cycle = CycleBar(Box.Fill.WithoutLeft(18).WithoutRight(54).Strip(108, 26));
        var token = Icon(Box.Fill.Spot(1, 1, 36, 36).Move(-2, -4), "token").Hidden();
        card.Key.SceneObject.Parent!.Holding(penalty, cycle);
        card.Key.SceneObject.Holding(token);
        card.Key.SceneObject.MoveToLast();
        var fly = new CurrencyFlyActionHandler { CurrencyType = RewardType.TuningKey, ScreenType = ScreenType.Idle, CurrencyAmount = 1 };
        var rewards = new RewardAnimator { Shine = shine, Fly = fly };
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
            RewardAnimator = rewards,
            Goal = card.Key,
            BlackMarketIcon = token.SceneObject,
        };
        var all = Group($"{card.Name} card", box, card, shine, offer)
            .With(
                view, fly, rewards, new UpgradeButtonHandler { Button = card, Card = view },
                new UpgradeButtonPerkFx { Condition = stat, Mark = perk, Ring = ring });
        if (stat != INCOME) return all;

        var glow = BoostGlow();
        all.Holding(glow);
        glow.SiblingIndex = 0;
        return all;
    }

    /// <summary>A golden edge round the card while an offer boosts the income.</summary>
    static SceneObject BoostGlow()
    {
        var edge = Shape(Box.Fill.Inset(-8), new Plate(Theme.CardCorner + 8, Theme.Yellow.Face));
        return Group("Boosted", Box.Fill, edge).With(new IncomeRewardFx { IncomeRewardFxObject = edge.SceneObject });
    }

    /// <summary>
    /// Lets the card call for its purchase, so that whoever follows the calls gets up the mountain: a stat that is ahead of power doesn't
    /// call, and before a wall power calls even while it can't be paid, so that no other card takes the money.
    /// Where a part brings power for less, the way to the part calls in its place.
    /// </summary>
    static void Ask(UpgradeCardView card, CarUpgradeCondition_A stat)
    {
        var shop = Container.Current.Resolve<UpgradeShop>();
        var isOfPower = stat == POWER;
        bool IsAheadOfPower() => shop[stat].Level > shop[POWER].Level && !shop[POWER].IsMaximized;
        bool CallsAtWall() => isOfPower && WallWatch.CallsForPower && WallWatch.Part is null && card.State != ControlState.Claimed;
        bool Calls() => CallsAtWall() || (card.State == ControlState.Normal && !IsAheadOfPower());
        card.Asking(Urge.Upgrade, () => Calls() && EventManager.CurrentPanelType == PanelType.Upgrade);
        if (isOfPower) card.SceneObject.Add(new Restyle(() => card.Get<Attention>()!.Urge = CallsAtWall() ? Urge.Wall : Urge.Upgrade));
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
