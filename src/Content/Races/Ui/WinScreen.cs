using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The win: a cup in falling paper, the prizes, and the dial that multiplies them for a clip.</summary>
static class WinScreen
{
    [Screen(ScreenType.RaceWinScreen)]
    static SceneObject Won()
    {
        var cup = Icon(Box.Around(540, 270, 320, 320), "big_trophy");
        var popup = Popup(new(60, 440, 960, 1400), "", pays: true);
        var (row, items) = Prizes(Box.Fill.WithoutTop(4).TopPart(236));
        var (dialArea, dial, button) = Spin();
        var noThanks = QuietButton(Box.Fill.BottomPart(88).Middle(420, 88), "Race/NoThanks").Named("NoThanks");
        popup.Room.Holding(row, dialArea, noThanks);

        var (counters, flies, rewards) = Counters();
        var frame = popup.Title.GetInParents<FrameView>()!.SceneObject.Parent!;
        var animator = new ScreenAnimator
        {
            Items = [new(frame.RectTransform, SlideDirection.FromBottom), new(cup.RectTransform, SlideDirection.FromTop)],
            PlayOnEnable = false,
        };

        // It falls round the frame, over the light behind it.
        popup.SceneObject.Add(Group("Confetti", Box.Fill.Inset(-600, 0)).With(new Confetti())).SiblingIndex = frame.SiblingIndex;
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
                RewardedX2 = button,
                RaceButtonMultiplierText = button.Label,
                NoThanks = noThanks,
                RaceRewardUIItems = items,
                RewardController = rewards,
                ScreenAnimator = animator,
                ArrowRotator = rotator,
                ArrowArea = dialArea,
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
        var dial = Dial(Box.Fill.Spot(0.5f, 0, 760, 760).Move(0, 740));
        var button = Button(Box.Fill.BottomPart(290).TopPart(176).Inset(40, 0), "", Theme.Yellow, "film").Named("Multiply");
        var call = Label(Box.Fill.WithoutTop(262).TopPart(60), "Race/StopTheNeedle", Theme.Number);
        return (Group("Spin", Box.Fill, call, dial, button), dial, button);
    }

    /// <summary>Where every screen has them, so that the prizes have somewhere to fly.</summary>
    static (SceneObject Row, SceneObject Flies, RaceScreenRewardController Rewards) Counters()
    {
        var money = Counter(Box.Fill.LeftPart(322), "money");
        var gold = Counter(Box.Fill.LeftPart(290), "gold");
        var bolts = Counter(Box.Fill.LeftPart(200), "bolts");
        var row = Group(
            "Counters",
            new(14, 18, 824, 92),
            money.SceneObject.With(new SoftCurrencyIndicator { CurrencyText = money.Amount }),
            gold.SceneObject.With(new HardCurrencyIndicator { CurrencyText = gold.Amount }),
            bolts.SceneObject.With(new UpgradeCurrencyIndicator { CurrencyText = bolts.Amount }));
        row.With(new HorizontalLayout { Spacing = 4 }, new Restyle(() => bolts.SceneObject.Active = EventManager.GetUpgradeCurrency() > 0));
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
