/*
 * Builds the two timed offer popups, one of chests and one of money, and fits the chests into the
 * game's turn-taking. One ChestRewardIdleTimer lives among the managers; Turns takes it from the
 * container and asks it, through two interruptions, whether waiting chests or the chest offer are
 * due. The popup methods lay out the pieces, leave the changing texts blank and hand them to
 * ChestOfferPopup or MoneyOfferPopup, which fill them. Card builds both columns of the chest
 * popup.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>What is offered on the road from time to time, and what opens there by itself.</summary>
static class ChestOffers
{
    [Resident(Home.Managers)]
    static SceneObject Timer() => new SceneObject("Chest offers").With(new ChestRewardIdleTimer());

    [Resident(Home.Climb)]
    static SceneObject Turns()
    {
        // Both interruptions share this one timer, so it has to be in the container by the time
        // this runs. IsDue is a function, so the question can be asked again later.
        var timer = Container.Current.Resolve<ChestRewardIdleTimer>();
        return new SceneObject("Chests that open by themselves").With(
            new Interruption { Turn = InterruptionTurn.CarChests, IsDue = () => timer.AreChestsDue, Open = timer.OpenWaitingChests },
            new Interruption { Turn = InterruptionTurn.ChestOffer, IsDue = () => timer.IsOfferDue, Open = timer.OpenChestOfferPanel });
    }

    [Screen(ScreenType.ChestOfferPopup, IsPopup = true)]
    static SceneObject Chests()
    {
        var popup = Popup(1000, 1170, "ChestScreen/PickOne", pays: true);
        // Column 0 gets no icon, which makes Card build the plain claim button; "film" in column 1
        // makes it build the one for watching.
        var (free, better) = (Card(0, Theme.Yellow, icon: null), Card(1, Theme.Blue, "film"));
        var why = Label(Box.Fill.TopPart(60), "", Theme.Price);
        popup.Room.Holding(why, Group("Chests", Box.Fill.WithoutTop(74), free, better));
        return Kit.Screen("ChestOffer", Sorting.Popup, popup)
            .With(new ScreenOpenSound(SoundType.PopupOpen), new ChestOfferPopup { freeItem = free, rewardedItem = better, whyText = why });
    }

    [Screen(ScreenType.MoneyOfferPopup, IsPopup = true)]
    static SceneObject Money()
    {
        var popup = Popup(900, 900, "ChestScreen/Money", pays: true);
        var words = Box.Fill.WithoutLeft(76).WithoutRight(14);
        var factor = PlainButton(
            Box.Fill.TopRight(256, 110), "Multiplier", Theme.Purple, Label(words.Strip(42, 54), "", Theme.Number),
            Label(words.Strip(10, 34), "Generic/Income", Theme.Tiny).InCapitals(), Icon(Box.Fill.TopLeft(84, 84).Move(-4, 8), "income"));
        var amount = Label(Box.Fill.Inset(20, 0).Strip(270, 90), "", Theme.Title).AfterIcon("money", 1.6f);
        // The second button gets no words, because MoneyOfferPopup receives its label as
        // rewardedLabel.
        var (take, watch) = popup.Claims("Generic/Claim", "");
        var fly = new CurrencyFlyActionHandler { CurrencyType = RewardType.Money, ScreenType = ScreenType.Idle };
        popup.Room.Holding(Icon(Box.Fill.TopPart(270).Inset(120, 0), "money_2"), amount, factor);
        // The money flies from a group without size, 160 above the middle; the handler on it is
        // the same one that the popup is given below.
        return Kit.Screen("MoneyOffer", Sorting.Popup, popup, Group("Source", Box.Fill.Middle(0, 0).Move(0, -160)).With(fly))
            .With(new ScreenOpenSound(SoundType.PopupOpen), new MoneyOfferPopup
            {
                freeLabel = amount,
                rewardedLabel = watch.Label,
                freeButton = take.Named("Take"),
                rewardedButton = watch.Named("Watch"),
                multiplierButton = factor,
                multiplierLabel = factor.Label,
                currencyFlyActionHandler = fly,
            });
    }

    static ChestOfferItem Card(int column, Paint paint, string? icon)
    {
        var window = Shape(Box.Fill.TopPart(382), new Plate(44, paint.Face), Shape(Box.Fill.Inset(Theme.Edge), new RaysShape(0.7f, 38)));
        var chest = Icon(Box.Fill.Inset(20).WithoutBottom(34), "chests/Customization_COMMON");
        var name = Label(Box.Fill.Inset(16, 0).WithoutBottom(8), "", Theme.Number.Sized(46)).InCapitals();
        var sign = Shape(Box.Fill.Spot(0.5f, 1, 320, 88).Move(0, -12), new SolidShape(paint, Corner: 34, Lip: 8), name);
        var count = Label(Box.Fill.Strip(430, 56).Inset(16, 0), "", Theme.Number);
        // The lines of the table are 60 high, so 240 holds four tiers, and the table ends at 744.
        var (odds, lines) = ChestOdds.Table(Box.Fill.Strip(504, 240).Inset(24, 0), isRounded: true);
        var foot = Box.Fill.Inset(22, 26).BottomPart(150);
        // The free card's button fills the foot and starts out claimable; the other is 360 by 104
        // in the middle of it. Their names, Take and Watch, are the ones the money popup uses too.
        var claim = icon is null ? Button(foot, "Generic/Claim", paint).In(ControlState.Claimable).Named("Take")
            : Button(foot.Middle(360, 104), "Generic/Claim", paint, icon).Named("Watch");
        window.SceneObject.Holding(chest, sign);
        return Shape(Box.Fill.Column(column, 2, 24), new WellShape(44), window, count, odds, claim).SceneObject.Add(new ChestOfferItem
        {
            chestBgImage = window,
            chestHeaderImage = sign,
            chestImage = chest,
            chestTextLabel = name,
            itemCountLabel = count,
            odds = lines,
            chestClaimButton = claim,
        });
    }
}
