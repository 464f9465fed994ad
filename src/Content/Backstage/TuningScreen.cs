/*
 * Builds the tuning list as a screen of its own and plays it through on a stage. Build puts the
 * list, the card for completing the car and the skip and close buttons into one layer, and hands
 * those same instances to the TuningScreenController that runs them. Show loads the parameters and
 * sets the level before it fetches the shop and builds the screen, then buys step after step until
 * the shop has none left, and completes the car.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>Tuning as a screen of its own. The game tunes on the driving screen, so this one is seen on its stage only.</summary>
static class TuningScreen
{
    static SceneObject Build()
    {
        var list = List(Theme.Page.Strip(620, 460), horizontal: true, Theme.Gap);
        var card = TuningCard(Box.Fill.LeftPart(TuningPanel.CardWidth), "star", "Tuning/CompleteCar", currency: "bolts");
        var pointer = Lessons.Pointer(toPrice: true);
        // The pointer becomes a child of the card, and the card a child of the list's content, so
        // the lesson's highlight goes wherever the card goes.
        var complete = new CompleteLevelSection { Button = card.Buy, CostText = card.Buy.Label, TutorialHighlightObject = pointer };
        list.Content.SceneObject.Holding(card.SceneObject.Holding(pointer).With(complete));

        var tick = Tick(Box.Fill.Spot(1, 0, 90, 90));
        var skip = Button(Box.Fill.Strip(1235, 130, width: 620), "Tuning/SkipFlight", Theme.Purple);
        skip.SceneObject.Holding(tick);
        var close = IconButton(Box.Fill.Inset(40).TopLeft(120, 120), "back", Theme.Blue).Named("CloseTuning");
        // One instance serves twice, as a component of the layer and as the controller's Steps, so
        // it has to exist before the layer is put together.
        var steps = new TuningList { List = list, BuildSection = TuningPanel.Section };
        return Layer("TuningScreen", Sorting.Screen, MenuBackground(Theme.PopupBlue), ScreenTitle("Tuning/Screen"), list, skip, close).With(
            steps,
            new TuningCloseButtonStateSetter { CloseButton = close.SceneObject },
            new TuningScreenController
            {
                Steps = steps,
                CompleteLevelSection = complete,
                SkipAnimationButton = skip,
                SkippingAnimationObject = tick.SceneObject,
                CloseButton = close,
            });
    }

    [Stage("TuningScreen")]
    static async Task Show(Stage stage)
    {
        EventManager.LoadParameterAssets?.Invoke();
        stage.Set("CurrentLevelID", 2);
        var shop = stage.Get<TuningShop>();
        var screen = stage.Show(Build()).Require<TuningScreenController>();
        screen.Initialize();
        await stage.Step("the steps of the second car");
        await stage.ReadInEveryLanguage(0.1);

        screen.SkipAnimationButton.Clicked?.Invoke();
        stage.Check(EventManager.SkipTuningAnimation, "the flights are skipped");
        while (shop.NextStep is { } step)
        {
            // The exact price is paid in just before each purchase, so the run doesn't depend on
            // the money at its start.
            stage.Check(!screen.CompleteLevelSection.IsAvailable, "the car isn't complete yet");
            EventManager.AddSoftCurrency?.Invoke(shop.PriceOf(step));
            shop.TryBuy(step);
            EventManager.OnTuningApplied?.Invoke(step);
            await stage.Step($"{step.Type}", 0.3);
            stage.Check(screen.CloseButton.SceneObject.Active, "the screen can be closed");
        }
        stage.Check(screen.CompleteLevelSection.IsAvailable, "the car can be completed");
        // The button is a toggle: the click before the loop set SkipTuningAnimation, and this one
        // clears it again.
        screen.SkipAnimationButton.Clicked?.Invoke();
        stage.Check(!EventManager.SkipTuningAnimation, "the flights are back");
        await stage.Step("a complete car");

        // The click comes while a lesson runs and isn't repeated afterwards, so the controller has
        // to remember it and close the screen once the flag is cleared.
        EventManager.IsTutorialRunning = true;
        screen.CompleteLevelSection.Button.Clicked?.Invoke();
        await stage.Step("a lesson is in the way", 0.3);
        stage.Check(screen.SceneObject.Active, "the screen waits for the lesson");
        EventManager.IsTutorialRunning = false;
        await stage.Step("the car drives on", 0.3);
        stage.Check(!screen.SceneObject.Active, "the screen has made room for the complete car");
    }
}
