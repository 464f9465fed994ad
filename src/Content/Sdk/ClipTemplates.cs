using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The clip that pays rewards, the notice when it didn't, and the strip.</summary>
static class ClipTemplates
{
    [Bindings]
    static void Bind(Container container)
    {
        container.BindAll<ClipShots>();
        container.BindAll(new ClipPlayer(
            new("Clip", Clip), new("Clip curtain", Curtain), new("Banner", Banner),
            () => container.Resolve<ClipShots>().DrawNext(), container.Resolve<ServiceJournal>()));
        container.BindAll<AdManager>();
    }

    [Resident(Home.Managers)]
    internal static SceneObject Notice()
    {
        var toast = Toast(Box.Fill.Strip(498, 124, width: 900), "", "film");
        var group = new CanvasGroup();
        group.SetVisible(false);
        return Layer("Clip notice", Sorting.Toast, toast).With(group, new ClipNotice { Group = group, Words = toast.Amount });
    }

    static SceneObject Curtain()
    {
        var toast = Toast(Box.Fill.Middle(900, 124), "", "film");
        toast.Amount.SetTerm("Boot/Loading", "...");
        return Layer("Clip curtain", Sorting.Loading - 1, Dim(), toast);
    }

    static SceneObject Banner()
    {
        var details = Solid(Box.Fill.Strip(1440, 330, width: 820), Theme.Purple, Theme.CardCorner, lip: 10,
            Gain(Box.Fill.TopPart(170), "Clip/Caption1", 72, Theme.Yellow),
            Gain(Box.Fill.BottomPart(170), "Clip/Caption2", 72, Theme.Yellow));
        var slogan = Gain(Box.Fill.WithoutLeft(250).WithoutRight(40), "Clip/Caption3", 64, Theme.Yellow);
        var strip = PlainButton(Box.Fill.Strip(1750, 150, width: 900), "Banner", Theme.Purple, slogan, Car(Box.Fill.LeftPart(250).Inset(14, 4)));

        var group = new CanvasGroup();
        return Layer("Banner", Sorting.Toast, AtBottom(details, strip))
            .With(group, new BannerStrip { Group = group, Strip = strip, Details = details.SceneObject });
    }

    static SceneObject Clip()
    {
        var scene = Trailer();
        var countdown = Bar(Box.Fill.Strip(58, 68).LeftPart(860).Move(40, 0), Theme.Purple);
        countdown.Fill.Glides = false;
        var close = CloseButton(Theme.Corner).Named("CloseClip");

        var question = Popup(Box.Fill.Middle(900, 640).Move(0, -20), "Clip/LeaveTitle").Hidden();
        var keepWatching = Button(Box.Fill.WithoutBottom(108).BottomPart(152), "Clip/KeepWatching", Theme.Yellow);
        var leave = QuietButton(Box.Fill.BottomPart(88).Inset(200, 0), "Clip/Leave");
        question.Prefers(keepWatching, leave);
        question.Close.Hidden();
        question.Room.Holding(Paragraph(Box.Fill.TopPart(190).Inset(20, 0), "Clip/LeaveText", Theme.Number), keepWatching, leave);

        var canvas = new Canvas { SortingOrder = Sorting.Loading - 1, HidesOthers = true };
        return Group("Clip", Box.Fill, scene, AcrossTop(countdown, close), question).With(canvas, new ClipScreen
        {
            Scene = scene,
            Countdown = countdown.Label,
            ShowProgress = share => countdown.Fill.FillAmount = share,
            Close = close,
            Question = question.SceneObject,
            KeepWatching = keepWatching,
            Leave = leave,
        });
    }

    static ClipScene Trailer()
    {
        var shots = Container.Current.Resolve<ClipShots>().Film();
        var flash = Group("Flash", Box.Fill).Add(new Backdrop());
        var caption = Gain(Box.Fill.Strip(250, 160, width: 980), "", 112, Theme.Yellow).InCapitals();
        return Group("Trailer", Box.Fill, caption, flash).Add(new ClipScene
        {
            Shots = shots,
            Caption = caption,
            Flash = flash,
        });
    }
}
