/*
 * Plays the lessons of the driving screen one after another in a single scene. Tutorial triggers a
 * lesson, and for each message Press finds the button that the TutorialScreenController expects
 * and presses it. Afterwards the screen, the garage and the panel are put back, because the next
 * lesson starts from whatever this one left behind.
 */
namespace Hairpin.Content;

/// <summary>Every lesson of the driving screen, taught from its first message to its last.</summary>
static class TutorialStages
{
    [Stage("Tutorial")]
    static async Task Tutorial(Stage stage)
    {
        UiStages.ShowDriving(stage);
        stage.Set("CurrentDistance", 0f);
        stage.Set("ReachedMaxLevelID", 1);

        // He can pay for his first part, and has another one to put on.
        stage.Set("SoftCurrency", 1e4);
        var cars = stage.Get<ICarModificationProvider>();
        // Only the last item of the list is completed here, which gives the car a finished part
        // while the money above is there for another.
        cars.CompleteTuning(cars.GetCurrentLevelData()!, cars.GetSelectedCarTuningItems(cars.GetCurrentLevelData()!).TuningItemList[^1]);
        await stage.Step("the driving screen", 1);
        // Left out are lessons of other screens, those that wait for a moment of their own, and
        // those without messages, which would offer nothing to press.
        foreach (var (_, lesson) in Lessons.All.Where(each => each.Lesson is { Screen: ScreenType.Idle, IsItsMoment: null, TutorialMessages.Count: > 0 }))
        {
            EventManager.TriggerTutorial?.Invoke(lesson.TutorialType);
            foreach (var (step, message) in lesson.TutorialMessages.Index())
            {
                await stage.Step($"{lesson.TutorialType}: {message}", 2);
                stage.Check(EventManager.IsTutorialRunning, "it is being taught");
                await stage.ReadInEveryLanguage(0.1);
                // A message that can't be pressed away would block everything after it, so the
                // whole stage ends there with a failed check.
                if (Press()) continue;
                stage.Check(false, "there is something to press");
                return;
            }
            await stage.Step($"{lesson.TutorialType} is over", 2);
            EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
            EventManager.SteerTutorialIdleScreenNeeded?.Invoke(false);

            // One of the lessons has opened the garage, which this stage doesn't have.
            EventManager.Place.Garage = GarageVisit.None;
            EventManager.OnPanelChanged?.Invoke(PanelType.Upgrade);
            if (EventManager.RecentMainScreen != ScreenType.Idle) EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
            stage.Check(EventManager.IsTutorialCompleted(lesson.TutorialType) && !EventManager.IsTutorialRunning, "it has been learnt");
        }
    }

    static bool Press()
    {
        var button = Scene.Find<TutorialScreenController>()?.ExpectedButton;
        // Being expected isn't enough: the button must also be found by its name in the interface.
        if (button is null || InterfaceProbe.FindButton(button.Name) is null) return false;
        // Some lessons answer the press and others the click, so both are raised. A button from
        // TouchAnywhere turns the press into a click itself and thus gets two.
        button.PointerDown?.Invoke();
        button.Clicked?.Invoke();
        return true;
    }
}
