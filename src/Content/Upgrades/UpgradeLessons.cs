using static Hairpin.Content.Lessons;
using static Hairpin.Game.TutorialActionType;

namespace Hairpin.Content;

/// <summary>What the player is told of tuning.</summary>
static class UpgradeLessons
{
    /// <summary>
    /// The second message waits for the purchase of the first part, in the panel that the first one has opened. Whoever has spent the money
    /// meanwhile would be stuck there.
    /// </summary>
    [Lesson]
    static TutorialDataSO FirstTuning() =>
        Lesson(TutorialType.FirstTuning, ("FirstTuning1", HighlightWithGuide), ("FirstTuning2", HighlightWithGuide)) with
        {
            PassedByCar = 2, IsOfUse = () => Container.Current.Resolve<ICarModificationProvider>().IsFirstTuningAvailable(),
        };

    /// <summary>Over with the first part that is bought. Only where parts cost keys does it come up before that, with the first key.</summary>
    [Lesson]
    static TutorialDataSO Garage() => Lesson(TutorialType.TabDependentTuning, ("FirstKey1", None)) with { PassedByCar = 2 };
}
