/*
 * Lays out the loading and transition screens, the failure popup and the message for a save that
 * can't be used. The methods only build objects and hand their labels, bars and buttons to
 * controller components, which drive them afterwards. Screens and popup are registered through
 * attributes, while the save message is a stage that its caller starts with an action for the
 * button. A development stage at the end shows them one after another for checking.
 */
namespace Hairpin.Content;

/// <summary>What the player sees while the game starts, while it changes its mode, and when either fails.</summary>
static class BootScreens
{
    /// <summary>Behind the loading screen.</summary>
    public static readonly Picture Poster = Sprite.Named("scenes/loading");

    [Screen(ScreenType.Loading)]
    static SceneObject Loading()
    {
        // The bar's place also sets that of the words below it, so moving this strip moves both.
        var place = Box.Fill.Strip(1600, 62, width: 840);
        var bar = Kit.LoadingBar(place);
        var words = Kit.Label(place.Below(24, 840, 80), "Loading...", Theme.Title);
        words.SceneObject.Add(new LocalizationLoadingText { Text = words });
        return Kit.Layer("Loading", Sorting.Loading,
            Kit.Group("Picture", Box.Fill).Add(new Backdrop { Sprite = Poster }),
            Kit.Group("Name", Theme.InTheMiddle, Kit.Logo(540, 420)),
            Kit.AtBottom(bar, words))     // in a very wide window the car is where the middle of its foot would be
            // So slow that the bar is still on its way while the car settles behind it, and arrives as the screen leaves.
            .With(new LoadingScreenController(), new LoadingFill { SmoothTime = 1.2f, FullAt = 0.965f, Draw = Draw });

        // Called by LoadingFill with the share to show. The bar takes it as it is and the label as
        // a percentage, so 0.62 is written as 62 percent.
        void Draw(float share)
        {
            bar.Fill.FillAmount = share;
            bar.Label.Value = Localization.Percent(share * 100);
        }
    }

    [Screen(ScreenType.Transition)]
    static SceneObject Transition()
    {
        // Words and bar are both placed from the car's strip, so they move with it.
        var car = Box.Fill.Strip(440, 600, width: 820);
        var bar = Kit.LoadingBar(car.Below(300, 840, 62));
        // Starts empty. The transition controller gets this label as its LoadingText.
        var words = Kit.Label(car.Below(60, 960, 120), "", Theme.Huge.Sized(92));
        return Kit.Layer("Transition", Sorting.Loading,
            Kit.MenuBackground(Theme.PopupBlue),
            Kit.Group("Way", Theme.OverTheRoad, Kit.Rays(Box.Fill.Middle(1500, 1500).Move(0, -160)), Kit.Car(car), words, bar))
            .With(
                new TransitionScreenController { LoadingText = words },
                new LoadingFill { SmoothTime = 0.2f, SnapsToFull = true, Draw = share => bar.Fill.FillAmount = share });
    }

    [Asset(ProjectBuilder.UiAssets, FailureNotice.AssetKey)]
    static SceneObject Failure()
    {
        // Both buttons get this same place, so only one of them can be of use at a time.
        // FailureNotice is given both.
        var foot = Box.Fill.BottomPart(160).Inset(110, 0);
        var reason = Kit.Paragraph(Box.Fill.WithoutTop(150), "", Theme.Note);
        var tryAgain = Kit.Button(foot, "Boot/TryAgain", Theme.Yellow, "retry").Named("TryAgain");
        var close = Kit.Button(foot, "Boot/Continue", Theme.Yellow).Named("Continue");
        var popup = Kit.Popup(960, 820, "Boot/Failed", Theme.PopupRed);
        // Hides the popup's own closing button, which is not the "Continue" button made above. The
        // player can leave only through the buttons at the foot.
        popup.Close.Hidden();
        popup.Room.Holding(
            Kit.Tray(Box.Fill.WithoutBottom(190), Kit.Paragraph(Box.Fill.TopPart(150).Inset(24, 0), "Boot/ProgressIsSafe", Theme.Body), reason),
            tryAgain,
            close);
        // One above the loading layer, so the notice covers a loading or transition screen that is
        // still open.
        return Kit.Layer(FailureNotice.AssetKey, Sorting.Loading + 1, popup)
            .With(new FailureNotice { Reason = reason, TryAgain = tryAgain, Close = close });
    }

    /// <summary>One message, and nothing but to try again.</summary>
    internal static Stage Explanation(SaveException reason, Action tryAgain) => new("Explanation", _ =>
    {
        // The language is taken from the device and set before the popup is built, so its words
        // are made in it.
        Localization.SetLanguage(LocalizationHelpers.DeviceLanguage().Code());
        Scene.Active.Add(Explanation(reason, out var button));
        button.Clicked += tryAgain;
        return Task.CompletedTask;
    });

    /// <summary>
    /// Hands the button out instead of wiring it, so the caller decides what a press does.
    /// </summary>
    static SceneObject Explanation(SaveException reason, out KitButton tryAgain)
    {
        var popup = Kit.Popup(960, 760, "Hairpin");
        popup.Close.Hidden();
        var words = Kit.Paragraph(Box.Fill.Inset(24, 0), "", Theme.Body);
        // The term is filled in with the folder's path, so the message can name the place that the
        // player has to look at.
        words.SetTerm(reason.Term, Localization.Path(reason.Folder));
        popup.Room.Holding(
            Kit.Tray(Box.Fill.WithoutBottom(190), words),
            tryAgain = Kit.Button(Box.Fill.BottomPart(160).Inset(110, 0), "Boot/TryAgain", Theme.Yellow, "retry"));
        return Kit.Layer("Explanation", Sorting.Loading, Kit.MenuBackground(Theme.PopupBlue), popup);
    }

    /// <summary>
    /// Walks through the screens with made-up states, so that layout and translations can be looked
    /// at without a real failure.
    /// </summary>
    [Stage("BootScreens")]
    static async Task ShowAll(Stage stage)
    {
        // Set before the screens open, so that they have progress to show without anything being
        // loaded.
        LoadingProgressRunner.SnapToProgress(0.62f);
        foreach (var screen in new[] { ScreenType.Loading, ScreenType.Transition })
        {
            EventManager.ChangeScreen?.Invoke(screen);
            await stage.Step($"{screen}", seconds: 3);
        }
        // The file named here is only an example, and the retry does nothing.
        FailureNotice.Show(new ContentFileException("Boot/FileMissing", "content/models/cars/PS_001.glb", ""), retry: () => { });
        await stage.Step("a failure", seconds: 3);
        await stage.ReadInEveryLanguage();
        // Takes the notice away before the explanations, which lie one layer lower and would be
        // covered by it.
        Scene.Find<FailureNotice>()!.SceneObject.Destroy();
        foreach (var reason in (string[])["Boot/InUse", "Boot/Locked", "Boot/CantSave", "Boot/FileInTheWay", "Boot/NewerSave"])
        {
            // The button is dropped, so pressing it here has no effect. Each explanation is
            // destroyed before the next is built, or they would pile up.
            var explanation = Scene.Active.Add(Explanation(new(reason, "/home/player/.local/share/Hairpin", ""), out _));
            await stage.ReadInEveryLanguage();
            explanation.Destroy();
        }
    }
}
