using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The win: a cup in falling paper, the prizes, and the dial that multiplies them for a clip.</summary>
static class WinScreen
{
    [Screen(ScreenType.RaceWinScreen)]
    static SceneObject Won()
    {
        var cup = Icon(Box.Fill.Strip(110, 320, width: 320).OnWide(Box.Fill.Strip(40, 300, width: 300)), "big_trophy");
        var popup = Popup(Theme.Folding(960, 1400, down: 180, wideHeight: 980).OnWide(Box.Fill.Middle(1872, 980).Move(0, 150)), "", pays: true);
        var (row, items) = Prizes(Theme.PopupRest(0).Strip(4, 236).OnWide(Theme.PopupRest(0).Strip(110, 236)));
        var (dialArea, dial, button) = Spin();
        var collect = Button(Theme.PopupRest(0).BottomPart(168).Inset(40, 0), "Generic/Collect", Theme.Yellow)
            .In(ControlState.Claimable).Named("NoThanks").LeadingBothWays();
        var next = Label(Theme.PopupRest(0).BottomPart(356).TopPart(60), "", Theme.Number.Sized(42));
        popup.Room.Holding(row, dialArea, next, collect);

        var (counters, flies, rewards) = Counters();
        var animator = new ScreenAnimator
        {
            Items = [new(popup.Panel.RectTransform, SlideDirection.FromBottom), new(cup.RectTransform, SlideDirection.FromTop)],
            PlayOnEnable = false,
        };

        // It falls round the frame, over the light behind it.
        popup.SceneObject.Add(Group("Confetti", Box.Fill.Inset(-600, 0)).With(new Confetti())).SiblingIndex = popup.Panel.SiblingIndex;
        var rotator = new WinArrowRotator
        {
            MultiplierTexts = dial.Factors,
            Turn = angle => dial.Angle = angle,
            HighlightedColor = Theme.Yellow.Top,
        };
        dial.SceneObject.Add(rotator);
        return Screen(
            new RaceWinScreen
            {
                RaceFunnelIdTitle = popup.Title,
                NextRaceText = next,
                RewardedX2 = button,
                RaceButtonMultiplierText = button.Label,
                NoThanks = collect,
                RaceRewardUIItems = items,
                RewardController = rewards,
                ScreenAnimator = animator,
                ArrowRotator = rotator,
                ArrowArea = dialArea,
                Ceremony = [popup.SceneObject, cup.SceneObject],
            },
            "RaceWin",
            Sorting.Popup,
            popup,
            cup,
            counters,
            flies).With(animator, rewards);
    }

    static (SceneObject Row, RaceRewardUIItem[] Items) Prizes(Box box)
    {
        static RaceRewardUIItem Prize()
        {
            var tile = Reward(Box.Fill.LeftPart(220), "gift");
            return tile.SceneObject.With(new PopUp())
                .Add(new RaceRewardUIItem { RewardImage = tile.Icon, RewardAmountLabel = tile.Amount });
        }

        RaceRewardUIItem[] items = [Prize(), Prize()];
        return (Rewards(box, [.. items]), items);
    }

    static (SceneObject Area, DialView Dial, KitButton Button) Spin()
    {
        var dial = Dial(Box.Fill.Spot(0.5f, 0, 760, 760).Move(0, 740).OnWide(Theme.PopupHead.Spot(0.5f, 0, 830, 830).Move(0, 640)));
        var button = Button(Theme.PopupRest(0).BottomPart(290).TopPart(104).Inset(160, 0), "", Theme.Blue, "film").Named("Multiply");
        var call = Label(Box.Fill.Strip(262, 60).OnWide(Theme.PopupHead.Strip(60, 60)), "Race/StopTheNeedle", Theme.Number);
        return (Group("Spin", Box.Fill, call, dial, button), dial, button);
    }

    /// <summary>Where every screen has them, so that the prizes have somewhere to fly.</summary>
    static (SceneObject Row, SceneObject Flies, RaceScreenRewardController Rewards) Counters()
    {
        var (money, gold, bolts) = (Balances.Money(), Balances.Gold(), Balances.Bolts());
        var row = Balances.Row(money, gold, bolts).With(new Restyle(() => bolts.SceneObject.Active = EventManager.GetUpgradeCurrency() > 0));
        var flies = Group("Flies", Box.Fill).With(new UICurrencyPanel
        {
            Screen = ScreenType.RaceWinScreen,
            Bindings =
            [
                new(RewardType.Money, money.Icon.RectTransform),
                new(RewardType.Gold, gold.Icon.RectTransform),
                new(RewardType.UpgradeCurrency, bolts.Icon.RectTransform),
            ],
        });
        CurrencyFlyActionHandler[] handlers =
        [
            .. from type in new[] { RewardType.Money, RewardType.Gold, RewardType.UpgradeCurrency }
               select new CurrencyFlyActionHandler { CurrencyType = type, ScreenType = ScreenType.RaceWinScreen },
        ];
        return (AtTop(row), flies.With([.. handlers]), new() { FlyActionHandlers = handlers });
    }
}
