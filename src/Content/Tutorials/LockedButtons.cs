/*
 * Tells the player in a short notice why a button does nothing yet, and stages that together with
 * the marks on new features. Notices provides the layer and the pool component that moves and
 * fades the labels, Label builds one label for that pool, and IconOf chooses its icon from the
 * term that the label carries. The stage taps a locked button, sends one notice directly through
 * EventManager, and then waits until every label is inactive again.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>What a button says that isn't open yet.</summary>
static class LockedButtons
{
    [Resident(Home.Core)]
    static SceneObject Notices()
    {
        var place = Group("Place", Box.Fill.Middle(0, 0).Move(0, -60));
        return Layer("Notices", Sorting.Toast, place)
            .With(new LockedButtonInfoPool { Parent = place, MoveDuration = 2.2f, FadeDelay = 2 });
    }

    [Pool(LockedButtonInfoPool.PoolKey, 10)]
    static SceneObject Label()
    {
        // Built without words: a pooled label gets its term later, so the Restyle below looks up
        // the icon from whatever term it has by then.
        var toast = Toast(Box.Sized(0, 112), "");
        return toast.SceneObject.With(
            new CanvasGroup { BlocksRaycasts = false },
            new Restyle(() => toast.Icon.Sprite = Sprite.Named(IconOf(toast.Amount.Term))));
    }

    /// <summary>Some notices are about no lock.</summary>
    static string IconOf(string? notice) => notice switch
    {
        "Hud/ForGold" or "Shop/TooLittleGold" => "gold",
        "Hud/ForBolts" => "bolts",
        "Hud/ForRating" => "star",
        "Quest/AllDone" => "quest",
        "Event/ChestWaits" => "road",
        "Tuning/UnderRust" => "tuning",
        "Garage/InChests" => "chest_common",
        _ => "lock",
    };

    [Stage("LockedButtons")]
    static async Task Show(Stage stage)
    {
        var locked = Button(Box.Fill.Strip(1030, 140, width: 420), "RIVALS", Theme.Purple, "lock");
        locked.SceneObject.Add(new LockedButton { Button = locked, TutorialType = TutorialType.RivalRaceButton });
        var seen = Button(Box.Fill.Strip(1230, 140, width: 420), "SHOP", Theme.Blue, "shop");
        var dot = Dot();
        // The dot goes when its button is clicked, but the hand below goes when the lesson of its
        // type is completed, so the stage has to cause both.
        seen.SceneObject.Holding(dot).Add(new HighlightRemover { TargetButton = seen, HighlightObject = dot.SceneObject });
        var hand = Hand(760, 1340);
        hand.SceneObject.Add(new HighlightAutoRemover { TutorialType = TutorialType.Shop });
        stage.Show(Layer("Locked buttons", Sorting.Screen, MenuBackground(Theme.PopupBlue), locked, seen, hand));

        await stage.Step("two buttons");
        for (var tap = 0; tap < 2; tap++)
        {
            locked.Clicked?.Invoke();
            await stage.Step("a notice for each tap", 0.5);
        }
        // The taps are half a second apart and the fade waits for 2 seconds, so the first notice
        // is still up and both are counted at once.
        stage.Check(InterfaceProbe.Texts().Count(words => words == Localization.Format("Tutorial/UnlocksAtCar", 21)) == 2, "both name the car");
        EventManager.ShowLockedButtonInfo?.Invoke("Tuning/UnderRust");
        await stage.ReadInEveryLanguage(0.05);

        seen.Clicked?.Invoke();
        // A lesson without messages is enough here, as the event only has to carry the type Shop.
        EventManager.OnTutorialCompleted?.Invoke(Lessons.Lesson(TutorialType.Shop));
        // Three seconds outlast both the 2.2 of the movement and the 2 of the fade's delay.
        await stage.Step("the shop has been seen", 3);
        stage.Check(!dot.SceneObject.Active && !hand.SceneObject.Active, "its marks are gone");
        stage.Check(Scene.Find<LockedButtonInfoPool>()!.Parent.Children.All(label => !label.Active), "the notices are back in their pool");
    }
}
