using static Hairpin.Game.TutorialActionType;

namespace Hairpin.Content;

/// <summary>What the driver says as the road begins anew.</summary>
static class RoadsEnd
{
    [Lesson]
    static TutorialDataSO Words() =>
        Lessons.Lesson(TutorialType.RoadBeginsAnew, ("BeginsAnew1", None), ("BeginsAnew2", None), ("BeginsAnew3", None));

    [Resident(Home.Road)]
    static SceneObject Speaker() => new("The road begins anew")
    {
        Components = { new RoadBeginsAnewTutorial { TutorialType = TutorialType.RoadBeginsAnew } },
    };
}
