using static Hairpin.Content.Kit;
using static Hairpin.Content.Lessons;
using static Hairpin.Game.TutorialActionType;

namespace Hairpin.Content;

/// <summary>The way into the garage. It opens with the player's first part; a lesson leads there once his second car has one.</summary>
static class GarageTab
{
    [Docked(Dock.GarageTab)]
    static SceneObject Tab()
    {
        static bool IsOpen() => EventManager.IsTutorialCompleted(TutorialType.TabDependentTuning);
        var dot = QuietDot();
        var tab = FootTab(Box.Fill, "garage", "Hud/Garage").Named("GarageTab").LockedUntil(IsOpen, "Hud/OpensGarage");
        var isNew = NewTag().Hidden();
        isNew.RectTransform.AnchoredPosition -= new Vector2(10, 0);      // this tab is the last before the window's edge
        tab.SceneObject.Holding(dot, isNew).With(
            new GarageOpenButton { Button = tab, NotificationObject = dot.SceneObject },
            new TuningDependentButtonTutorial
            {
                TutorialType = TutorialType.TabDependentTuning,
                IsGarageButton = true,
                TargetButton = tab,
                HighlightTarget = tab.SceneObject,
                HighlightObject = isNew.SceneObject,
            },
            new HighlightRemover { TargetButton = tab, HighlightObject = isNew.SceneObject });
        return tab.TaughtBy(new GarageOpenTutorial { TutorialType = TutorialType.CompleteCar }).SceneObject;
    }

    [Lesson]
    static TutorialDataSO FirstVisit() => Lesson(TutorialType.CompleteCar, ("Garage1", HighlightWithGuide)) with
    {
        PassedByCar = 3, IsInvitation = true, IsOfUse = HasPartToPutOn,
    };

    /// <summary>The car owns a part that it doesn't wear, for a slot that its tuning has opened.</summary>
    static bool HasPartToPutOn()
    {
        var cars = Container.Current.Resolve<ICarModificationProvider>();
        if (cars.GetCurrentLevelData() is not { } level) return false;
        var look = cars.GetCustomizationState(level);
        return cars.GetSelectedCarCompletedTuningItems(level)
            .Exists(step => step.UnlockTab && look.GetWonItems(step.Type).Exists(item => !look.IsEquipped(item)));
    }
}
