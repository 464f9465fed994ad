/*
 * Collects the gates written on the lessons into one TutorialConditionDataSO, and builds the
 * object whose TutorialManager holds the lessons themselves. Both read Lessons.All, which calls
 * the lessons' methods anew each time it is enumerated, so it is the TutorialType, not the
 * instance, that ties a condition to its lesson.
 */
namespace Hairpin.Content;

/// <summary>Gathers what features declare of their lessons, and places the manager that teaches them.</summary>
static class TutorialBindings
{
    [Bindings]
    static void Bind(Container container)
    {
        var conditions = new TutorialConditionDataSO
        {
            DriverTabConditions = { [ItemType.AccessoriesTab] = 13, [ItemType.CharmsTab] = 17 },
            TutorialSprites = { [TutorialType.RivalRaceButton] = new(Sprite.Named("flag_end"), "Ends/Duels", default, new(180)) },
            DriverTabSprites =
            {
                [ItemType.AccessoriesTab] = new(Sprite.Named(DriverBindings.IconOf(ItemType.AccessoriesTab)), "Driver/AccessoriesTab", default, new(180)),
                [ItemType.CharmsTab] = new(Sprite.Named(DriverBindings.IconOf(ItemType.CharmsTab)), "Driver/CharmsTab", default, new(180)),
            },
        };
        foreach (var (gate, lesson) in Lessons.All)
        {
            // A lesson without a car gets no entry at all, rather than a 0.
            if (gate.FromCar > 0) conditions.ConditionValues[lesson.TutorialType] = gate.FromCar;
            // The enum's default means "after nothing", so that value can't be named as a lesson
            // to wait for.
            if (gate.After != default) conditions.DisplayDependencies[lesson.TutorialType] = gate.After;
        }
        container.BindAll(conditions);
    }

    [Resident(Home.Core)]
    static SceneObject Manager() =>
        new SceneObject("Lessons").With(new TutorialManager { Tutorials = [.. Lessons.All.Select(each => each.Lesson)] });
}
