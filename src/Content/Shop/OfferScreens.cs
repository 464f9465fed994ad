using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>Who waits beside the road, what he brings, and how long it works.</summary>
static class OfferScreens
{
    [Docked(Dock.Caller)]
    static SceneObject Offers()
    {
        var (button, time) = Caller();
        return Group("Offer", Box.Fill, button).With(new OfferSlot
        {
            Button = button, Icon = button.Icon!, Words = button.Label, ShowShareOfTimeLeft = share => time.Fill.FillAmount = share,
        });
    }

    [Docked(Dock.Caller)]
    static SceneObject Investors()
    {
        var (button, time) = Caller();
        return Group("Investor", Box.Fill, button).With(new InvestorSlot
        {
            Button = button, Icon = button.Icon!, Words = button.Label, ShowShareOfTimeLeft = share => time.Fill.FillAmount = share,
        });
    }

    [Docked(Dock.Caller)]
    static SceneObject InvestorWhoBoosts()
    {
        var (clock, ring, time) = EffectRing(Sprite.Named("investor"), Theme.Income.Top);
        clock.SceneObject.Add(new ScreenOpener { TargetScreen = ScreenType.Booster });
        return Group("Investor's boost", Box.Fill, clock)
            .With(new InvestorCounter { Clock = clock.SceneObject, Share = ring, Time = time });
    }

    /// <summary>All that work for a while, but for the income boost, which has a button of its own.</summary>
    [Docked(Dock.Effects)]
    static SceneObject Effects()
    {
        var rings = Container.Current.Resolve<IRewardedOfferMappingProvider>().Kinds
            .Where(kind => kind is { Pay: null, Type: not OfferRewardedType.IncomeBoost }).Select(Effect);
        return Group("Effects", Box.Fill.LeftPart(0), [.. rings]).With(new HorizontalLayout { FitsContent = true });
    }

    [Docked(Dock.Effects)]
    static SceneObject Income()
    {
        var investors = Container.Current.Resolve<InvestorManager>();
        return IncomeBoost(isShownElsewhere: () => investors.IsBoosting).SceneObject;
    }

    [Docked(Dock.Effects)]
    static SceneObject Doubled() => Bought(BoostType.ProfitX2, "hourglass");

    [Docked(Dock.Effects)]
    static SceneObject Quintupled() => Bought(BoostType.ProfitX5, "boost");

    /// <summary>The button that shows how long the income boost still works.</summary>
    /// <param name="isShownElsewhere">An investor's clock counts the same seconds, and stands beside him.</param>
    public static IncomeBoostButton IncomeBoost(Func<bool>? isShownElsewhere = null)
    {
        var (clock, ring, time) = EffectRing(Sprite.Named("income"), Theme.Income.Top);
        return Place(clock, isShownElsewhere).Add(new IncomeBoostButton
        {
            Type = OfferRewardedType.IncomeBoost, Clock = clock.SceneObject, Share = ring, Time = time, Button = clock,
        });
    }

    [Screen(ScreenType.RewardedOffer, IsPopup = true)]
    static SceneObject Offer()
    {
        var popup = Popup(940, 1110, "Offer/Title");
        popup.Close.Hidden();
        var prize = Showcase(Box.Fill.Strip(0, 420), "boost", "", Theme.Power);
        var words = Paragraph(Box.Fill.Strip(474, 76).Inset(20, 0), "", Theme.Number);
        var time = Timer(Box.Fill.Strip(556, 68, width: 200), "");
        var (yes, no) = Answers(popup, "Offer/Free");
        popup.Room.Holding(prize, words, time);
        return Screen("Offer", Sorting.Popup, popup).With(new ScreenOpenSound(SoundType.PopupOpen), new RewardedOfferPopup
        {
            Icon = prize.Icon,
            Title = prize.Amount,
            Description = words,
            Duration = time,
            WatchButton = yes,
            CloseButton = no,
        });
    }

    [Screen(ScreenType.Investor, IsPopup = true)]
    static SceneObject Investor() => Investor("Offer/InvestorText");

    [Screen(ScreenType.InvestorBooster, IsPopup = true)]
    static SceneObject InvestorWithBoost() => Investor("Offer/InvestorBoostText");

    static SceneObject Investor(string speech)
    {
        var popup = Popup(940, 1110, "Offer/Investor");
        popup.Close.Hidden();
        var words = Paragraph(Box.Fill.Inset(34, 24), speech, Theme.Body.Sized(44), Align.Left);
        var tail = Shape(Box.Fill.Spot(0, 0.6f, 48, 56).Move(-20, 0), new Tail(Color.Hex(0xEEF3FF)));
        var amount = Label(Box.Fill.Inset(40, 14), "", Theme.Huge);
        amount.IconScale = 1.4f;
        var time = Timer(Box.Fill.Strip(584, 68, width: 200), "");
        var (yes, no) = Answers(popup, "Offer/TakeIt");
        popup.Room.Holding(
            Icon(Box.Fill.TopLeft(460, 460).Move(-30, -10), "investor"),
            Shape(Box.Fill.Strip(50, 290).WithoutLeft(410), new Plate(48, Theme.Light.Face, Theme.Edge), tail, words),
            Shape(Box.Fill.Strip(420, 190), new WellShape(48), amount),
            time);
        return Screen("Investor", Sorting.Popup, popup).With(new ScreenOpenSound(SoundType.PopupOpen), new InvestorScreenController
        {
            Amount = amount, Duration = time, AcceptButton = yes, CloseButton = no,
        });
    }

    static (KitButton Yes, QVButton No) Answers(PopupView popup, string yes)
    {
        var (watch, decline) = popup.Answers(yes, "Offer/NoThanks", "film");
        return (watch.Named("Watch"), decline);
    }

    static (KitButton Button, BarView TimeLeft) Caller()
    {
        var caller = Kit.Caller(Box.Fill, "boost", "");
        caller.Button.Asking(Urge.Offer);
        return caller;
    }

    static SceneObject Effect(OfferKind kind)
    {
        var (clock, ring, time) = EffectRing(kind.Icon, kind.Color);
        return Place(clock).With(new OfferCounter { Type = kind.Type, Clock = clock.SceneObject, Share = ring, Time = time });
    }

    static SceneObject Bought(BoostType type, string icon)
    {
        var (clock, ring, time) = EffectRing(Sprite.Named(icon), Theme.Income.Top);
        clock.SceneObject.Add(new ScreenOpener { TargetScreen = ScreenType.Booster });
        return Place(clock).With(new BoughtBoostClock { Type = type, Clock = clock.SceneObject, Share = ring, Time = time });
    }

    /// <summary>It takes room only while its clock runs.</summary>
    static SceneObject Place(QVButton clock, Func<bool>? isShownElsewhere = null)
    {
        var (room, group) = (new LayoutElement(), new CanvasGroup());
        return Group("Effect", Box.Fill.LeftPart(72), clock).With(room, group, new Restyle(() =>
        {
            var isShown = clock.SceneObject.Active && isShownElsewhere?.Invoke() != true;
            room.Preferred = isShown ? clock.RectTransform.Size.X : 0;
            group.SetVisible(isShown);
        }));
    }
}
