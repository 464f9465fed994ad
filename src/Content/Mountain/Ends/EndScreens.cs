namespace Hairpin.Content;

/// <summary>The popups at the end of a hill and on a summit, and the curtain between two mountains.</summary>
static class EndScreens
{
    static readonly Box ClaimPlace = Theme.PopupRest(0).BottomPart(176).Inset(90, 0);

    /// <summary>What the player gets, below what he did; on a wide page beside it.</summary>
    static readonly Box Gains = Box.Fill.OnWide(Theme.PopupRest(0).Move(0, -640));

    [Screen(ScreenType.CarSwitchPopup, IsPopup = true, OverridePopups = true)]
    public static SceneObject HillComplete()
    {
        var popup = Kit.Popup(Theme.Folding(960, 1568, down: 0, wideHeight: 1010), "", Theme.PopupBlue, pays: true);
        var stage = Kit.Stage(Box.Fill.TopPart(690).OnWide(Theme.PopupHead), "HillComplete/NextCar");
        var claim = Kit.Button(ClaimPlace, "HillComplete/Claim", Theme.Yellow).In(ControlState.Claimable);
        var hand = Kit.Group("Hand", ClaimPlace.Inset(-90, 0), Kit.Hand(660, 104));
        var mystery = Kit.Icon(Box.Fill.Down(0.3f, 0.78f), "question");
        stage.SceneObject.Holding(mystery);
        var factor = Kit.Label(Box.Fill.Inset(24, 0), "", Theme.Number.Sized(44));
        var income = Kit.Shape(Box.Fill.Strip(998, 88, width: 800), new Plate(Theme.Round, Theme.Green.Face, Theme.Edge), factor);
        var power = Kit.Paragraph(Box.Fill.Strip(1098, 104), "", Theme.Small.Sized(38));
        var (row, rewards) = Rewards(Box.Fill.Strip(752, 232).Inset(10, 0), 4);
        popup.Room.Holding(stage, Kit.Group("Gains", Gains, row, income, power), claim, hand);
        return Kit.Screen("CarSwitchPopup", Sorting.Popup, popup).With(new ScreenOpenSound(SoundType.Achieved), new CarSwitchPopup
        {
            Title = popup.Title,
            ClaimButton = claim,
            RewardWidgets = rewards,
            CarImage = stage.Car,
            CarName = stage.Label,
            Mystery = mystery.SceneObject,
            PowerText = power,
            Income = income.SceneObject,
            IncomeText = factor,
            NavigationObject = hand,
        });
    }

    [Screen(ScreenType.MountainCompletePopup, IsPopup = true, OverridePopups = true)]
    public static SceneObject MountainComplete()
    {
        var popup = Kit.Popup(Theme.Folding(960, 1506, down: 20, wideHeight: 1010), "", Theme.PopupPurple, pays: true);
        var badge = Kit.Icon(Box.Fill.Spot(0.5f, 0, 440, 440).Move(0, 230), "big_badge_forest");
        var earned = Kit.Label(Box.Fill.Strip(450, 64), "", Theme.Number.Sized(46));
        Image[] badges =
        [
            .. MountainLooks.Names.Select((name, index) =>
                Kit.Icon(Box.Fill.Inset(24, 12).Column(index, MountainLooks.Names.Count, 6), "badge_" + name)),
        ];
        var allCollected = Kit.Tag("HillComplete/AllBadges");
        var claim = Kit.Button(ClaimPlace, "", Theme.Yellow, "mountain").Named("Claim").In(ControlState.Claimable);
        var farewell = Kit.Paragraph(Box.Fill.Strip(1028, 108), "HillComplete/StaysHere", Theme.Small.Sized(40));
        var (row, rewards) = Rewards(Box.Fill.Strip(792, 224).Inset(20, 0), 3);
        popup.Room.Holding(
            Kit.Group(
                "Badges",
                Box.Fill.OnWide(Theme.PopupHead.Move(0, 60)),
                Kit.Rays(Box.Fill.Spot(0.5f, 0, 760, 760).Move(0, 240), 0.47f),
                badge,
                earned,
                Kit.Shape(Box.Fill.Strip(540, 156).Inset(10, 0), new WellShape(46), [.. badges, allCollected])),
            Kit.Group(
                "Gains",
                Gains,
                Kit.Label(Box.Fill.Strip(722, 56), "HillComplete/Rewards", Theme.Number),
                row,
                farewell),
            claim);
        var screen = Kit.Screen("MountainCompletePopup", Sorting.Popup, popup);
        return screen.With(new ScreenOpenSound(SoundType.NewMountain), new MountainCompletePopup
        {
            Title = popup.Title,
            ClaimButton = claim,
            ClaimText = claim.Label,
            RewardWidgets = rewards,
            EarnedBadgeText = earned,
            FarewellText = farewell,
            MainBadge = badge,
            CollectedBadges = badges,
            AllCollected = allCollected.SceneObject,
            NotCollectedTint = Color.Hex(0x6A62B0),
        });
    }

    public static MountainCurtain Curtain()
    {
        var picture = Kit.MountainPicture();
        var badge = Kit.Icon(Box.Fill.Middle(440, 440), "big_badge_forest");
        var title = Kit.Ribbon(Box.Fill.Middle(400, 118).Move(0, 300), "", Theme.Purple);
        var emblem = Kit.Group("Emblem", Box.Fill.Middle(0, 0), Kit.Rays(Box.Fill.Middle(900, 900), 0.6f), badge, title);
        var cloth = Kit.Layer("Curtain", Sorting.Loading, picture, emblem).Add(new CanvasGroup());
        cloth.SceneObject.Active = false;
        return new()
        {
            Cloth = cloth,
            Emblem = emblem.Transform,
            Title = title.Title,
            ShowLook = look =>
            {
                picture.Sprite = Sprite.Named("maps/" + look);
                badge.Sprite = Sprite.Named("big_badge_" + look);
            },
            FirstView = (new(-20, 13, -19), new(4, 0, 2)),
        };
    }

    static (SceneObject Row, RewardWidget[] Widgets) Rewards(Box box, int count)
    {
        RewardWidget[] widgets = [.. Enumerable.Range(0, count).Select(_ => Kit.RewardWidget(200))];
        return (Kit.Rewards(box, [.. widgets]), widgets);
    }
}
