/*
 * Tries out chest widgets that are put together by hand here: an offer of two chests with a
 * countdown, then a badge, a button, an info bubble and a panel. Offer follows the countdown
 * through a pause and checks the ChestManager's count at three points; Widgets fills the queue and
 * looks for the expected texts on the screen. Both build their pieces, show them on a layer and
 * then act on them, in that order. Card makes the two cards of the offer.
 */
using Hairpin.Game.ChestSystem;
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>Pieces of the chests' interface that the road doesn't use.</summary>
static class IdleOfferStage
{
    /// <summary>An offer on the driving screen, which gives its chest when nobody answers.</summary>
    [Stage("IdleChestOffer")]
    static async Task Offer(Stage stage)
    {
        UiStages.ShowDriving(stage);
        var (free, better) = (Card(icon: null), Card("film"));
        // Starts invisible; the controller gets this group as countdownParent and so can bring the
        // warning up.
        var countdown = new CanvasGroup { Alpha = 0 };
        var warning = Label(Box.Fill.BottomPart(60).Move(0, 70), "", Theme.Number);
        var offer = Group(
            "Offer",
            Box.Fill.Strip(760, 420, width: 780),
            Group("Free", Box.Fill.Column(0, 2, 24), free),
            Group("Better", Box.Fill.Column(1, 2, 24), better),
            warning.SceneObject.With(countdown));
        stage.Show(Layer("Offer", Sorting.Hud + 1, offer.With(new ChestOfferDisplayController
        {
            IsOn = true, freeOfferDisplay = free, rwdOfferDisplay = better, countdownParent = countdown, countdownText = warning,
        })));
        var queue = stage.Get<ChestManager>();
        await stage.Step("two chests on the road", 1);
        stage.Check(queue.GetChestCount() == 0, "nothing is given yet");
        // Switching to Tuning must halt the countdown: after 5 there is still no chest. Switching
        // to Upgrade must let it run, and the free chest has to arrive within the next 5.
        EventManager.OnPanelChanged?.Invoke(PanelType.Tuning);
        await stage.Step("the player looks at something else", 5);
        stage.Check(queue.GetChestCount() == 0, "the offer stands still");
        EventManager.OnPanelChanged?.Invoke(PanelType.Upgrade);
        await stage.Step("and the time runs out", 5);
        stage.Check(queue.GetChestCount() == 1, "the free chest is his");
    }

    /// <summary>A badge, a button and a panel for a chest.</summary>
    [Stage("ChestWidgets")]
    static async Task Widgets(Stage stage)
    {
        var queue = stage.Get<ChestManager>();
        var top = Box.Fill.Strip(300, 140, width: 900);
        var open = Button(top.LeftPart(420), "Shop/Open1", Theme.Blue);
        // The kind is cast because InfoButton takes a family and a plain int, so that it isn't
        // tied to this one enum.
        var info = ChestOdds.InfoButton(top.WithoutLeft(710).LeftPart(96).Middle(96, 96), ChestContentType.Customization, (int)ChestType.MYTHICAL);
        var (odds, lines) = ChestOdds.Table(Box.Fill.Strip(520, 240).Inset(120, 0));
        var (picture, name) = (Icon(Box.Fill.TopPart(400), "chests/Customization_COMMON"), Label(Box.Fill.Strip(420, 80), "", Theme.Title));
        var claim = Button(Box.Fill.BottomPart(150).Inset(160, 0), "Shop/Open1", Theme.Yellow);
        var group = new CanvasGroup();
        var panel = new ChestInfoPanelController
        {
            canvasGroup = group, chestSpriteImage = picture, chestNameText = name, openButton = claim, infos = lines,
        };
        stage.Show(Layer(
            "Widgets",
            Sorting.Screen,
            MenuBackground(Theme.PopupBlue),
            WaitingChests.Count(top.WithoutLeft(460).LeftPart(208).Middle(208, 92)),
            open.SceneObject.With(new ChestButton()),
            info,
            Tray(Box.Fill.Strip(840, 1000, width: 900), Group("Panel", Box.Fill, picture, name, odds, claim).With(group, panel))));
        queue.AddChests([ChestType.EPIC, ChestType.MYTHICAL], ChestDropType.none, [], isRewarded: false);
        // Setup comes after Show, once the panel and its lines are in the scene. The bubble opened
        // next is for the same MYTHICAL chest.
        panel.Setup(stage.Get<IChestCollectionProvider>().GetChest(ChestContentType.Customization, ChestType.MYTHICAL)!);
        info.Clicked?.Invoke();
        await stage.Step("two chests", 1);
        // The two chests just queued give the "2". The rates have two decimals, as neither the
        // panel's table nor the bubble's was asked to round.
        stage.Check(InterfaceProbe.Texts() is var texts && texts.Contains("2") && texts.Contains("45.00%"), "their number and their chances are right");
        // Max more on top of the two makes Max + 2, which is past the limit; as the badge then
        // reads "99+", Max is 99 and 101 chests wait.
        queue.AddChests([.. Enumerable.Repeat(ChestType.COMMON, ChestCountIndicator.Max)], ChestDropType.none, [], isRewarded: false);
        await stage.Step("more than the badge has room for", 1);
        stage.Check(InterfaceProbe.Texts().Contains("99+"), "it says so");
        await stage.ReadInEveryLanguage();
    }

    static ChestOfferDisplay Card(string? icon)
    {
        var time = Shape(Box.Fill.BottomPart(20).Inset(24, 0).Move(0, -22), new Plate(Theme.Round, Color.White));
        var chest = Icon(Box.Fill.Inset(30).WithoutBottom(150), "chests/Customization_COMMON");
        var name = Label(Box.Fill.BottomPart(170).TopPart(56), "", Theme.Number);
        var count = Label(Box.Fill.BottomPart(110).TopPart(50), "", Theme.Small);
        // The free card has no icon, and the null goes to Shape in the place of a child.
        var film = icon is null ? null : Icon(Box.Fill.Spot(1, 0, 90, 90).Move(-50, 50), icon);
        var back = Shape(Box.Fill, new SolidShape(Theme.Blue, Theme.CardCorner, Theme.Lip), chest, name, count, time, film);
        // The button sits on the group, which has no graphic of its own, so the back has to catch
        // the taps.
        back.RaycastTarget = true;
        var (group, claim) = (new CanvasGroup(), new QVButton());
        return Group("Card", Box.Fill, back).With(group, claim).Add(new ChestOfferDisplay
        {
            canvasGroup = group, backgroundImage = back, chestImage = chest, chestNameLabel = name, itemCountLabel = count,
            offerDurationImage = time, chestClaimButton = claim,
        });
    }
}
