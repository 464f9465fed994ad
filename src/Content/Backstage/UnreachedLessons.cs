/*
 * Declares four lessons and teaches them on a stage, with buttons made for the purpose. Show first
 * marks the other lessons as learnt, then for each lesson puts up a button that carries the
 * matching tutorial component and lets Follow wait for it, answer it and check that it is over.
 * The order matters: energy has to be learnt before the lesson that it counts, and the car needs
 * all its parts before the button for completing it appears.
 */
using static Hairpin.Content.Kit;
using static Hairpin.Content.Lessons;
using static Hairpin.Game.TutorialActionType;
using static Hairpin.Game.TutorialType;

namespace Hairpin.Content;

/// <summary>Lessons of features that no road leads to: their buttons stand on a stage only.</summary>
static class UnreachedLessons
{
    /// <summary>
    /// Show sets CurrentLevelID to 100, just past this number, so the two have to be changed
    /// together.
    /// </summary>
    const int CarThatNeverComes = 99;

    [Lesson(FromCar = CarThatNeverComes)]
    static TutorialDataSO Autopilot() => Lesson(AutoPilotButton, ("AutoPilot1", HighlightWithGuide));

    [Lesson(FromCar = CarThatNeverComes)]
    static TutorialDataSO Energy() => Lesson(EnergySystem, ("Energy1", AutoProceed));

    [Lesson]
    static TutorialDataSO EnergyCounts() => Lesson(EnergySystemActivated, ("Energy2", AutoProceed));

    [Lesson]
    static TutorialDataSO CarIsComplete() => Lesson(CompleteCar_B, ("CompleteCar1", HighlightWithGuide));

    [Stage("UnreachedLessons")]
    static async Task Show(Stage stage)
    {
        UiStages.ShowDriving(stage);
        stage.Set("CurrentLevelID", 100);
        EventManager.GameStarted = true;
        // With the others marked as learnt, none of them can start in between and be taken by
        // Follow for the lesson it waits for.
        foreach (var (_, lesson) in All)
        {
            if (lesson.TutorialType is not (AutoPilotButton or EnergySystem or EnergySystemActivated or CompleteCar_B))
                EventManager.CompleteSpesificTutorial?.Invoke(lesson.TutorialType);
        }
        await stage.Step("the driving screen", 1);

        var energy = RailButton(Docks.Rail(3), "stamina", "10/10").Named("Energy")
            .TaughtBy(new EnergySystemTutorial { TutorialType = EnergySystem, HideOnWait = true });
        stage.Show(Layer("EnergyButton", Sorting.Hud, energy));
        await Follow(EnergySystem, "what energy is", 5);

        // IgnoreLayout starts as true, so that the check after the removal can tell that the old
        // lessons have cleared it.
        var room = energy.SceneObject.Add(new LayoutElement { IgnoreLayout = true });
        // EnergySystem has been learnt by now but EnergySystemActivated has not, and still all
        // three are expected to switch themselves off without starting a lesson.
        BaseTutorial[] old =
        [
            new EnergySystemTutorial3 { TutorialType = EnergySystem, LayoutElement = room },
            new EnergySystemActivatedTutorial2 { TutorialType = EnergySystemActivated },
            new EnergySystemActivatedTutorial3 { TutorialType = EnergySystemActivated },
        ];
        foreach (var lesson in old) energy.TaughtBy(lesson);
        await stage.Step("earlier lessons keep still", 1);
        stage.Check(!EventManager.IsTutorialRunning && !Array.Exists(old, lesson => lesson.IsEnabled), "they have switched themselves off");
        foreach (var lesson in old) lesson.Remove();
        await stage.Step("they are gone", 0.1);
        stage.Check(!room.IgnoreLayout, "the button is back in its row");

        // Added only after the old components are gone, two of which have the same TutorialType.
        energy.TaughtBy(new EnergySystemActivatedTutorial { TutorialType = EnergySystemActivated });
        await Follow(EnergySystemActivated, "energy counts", 5);

        var autopilot = RailButton(Docks.Tool(0), "steering", "Auto").Named("AutoBot")
            .TaughtBy(new AutoPilotButtonTutorial { TutorialType = AutoPilotButton, HideOnWait = true });
        stage.Show(Layer("AutopilotButton", Sorting.Hud, autopilot));
        await Follow(AutoPilotButton, "the autopilot", 1);

        var cars = stage.Get<ICarModificationProvider>();
        // The parts are completed one after another until the provider has none left to offer and
        // returns null, since the next lesson is about a car that has them all.
        var car = cars.GetCurrentLevelData()!;
        while (cars.GetFirstAvailableTuningItem(car) is { } part) cars.CompleteTuning(car, part);
        var complete = RailButton(Docks.Rail(4), "star", "Hud/NewCar").Named("CompleteCar")
            .TaughtBy(new CompleteCarTutorial_B { TutorialType = CompleteCar_B, HideOnWait = true });
        stage.Show(Layer("CompleteCarButton", Sorting.Hud, complete));
        await Follow(CompleteCar_B, "the car has all its parts", 1);

        // Waits for the lesson to come up, presses the button it expects, if there is one, and
        // waits again. An AutoProceed lesson has to end by itself, which is why the two energy
        // lessons are given 5 seconds and the highlighted ones 1.
        async Task Follow(TutorialType lesson, string what, double seconds)
        {
            await stage.Step(what, 3);
            stage.Check(EventManager.IsTutorialRunning, "it is being taught");
            if (Scene.Find<TutorialScreenController>()?.ExpectedButton is { } button) button.Clicked?.Invoke();
            await stage.Step($"{what}: over", seconds);
            stage.Check(EventManager.IsTutorialCompleted(lesson) && !EventManager.IsTutorialRunning, "it has been learnt");
        }
    }
}
