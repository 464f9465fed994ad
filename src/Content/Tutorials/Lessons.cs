using static Hairpin.Game.TutorialActionType;

namespace Hairpin.Content;

/// <summary>
/// Marks a <c>static TutorialDataSO ()</c>: the lesson that opens a feature. A feature declares it in its own folder, and lets the buttons
/// that it points at be <see cref="Lessons.TaughtBy"/> a component that knows the lesson's moment.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class LessonAttribute : Attribute
{
    /// <summary>The car with which the feature opens; 0 if that isn't a matter of cars.</summary>
    public int FromCar { get; init; }

    /// <summary>The lesson that must be over before the feature's button is shown.</summary>
    public TutorialType After { get; init; }
}

/// <summary>Writes lessons, and lets them point at buttons.</summary>
public static class Lessons
{
    const float FootHeight = 200;

    public static IEnumerable<(LessonAttribute Gate, TutorialDataSO Lesson)> All =>
        Marked.With<LessonAttribute, Func<TutorialDataSO>>().Select(each => (each.Mark, each.Method()));

    /// <summary>A message is a term below "Tutorial/", and what it does. Without messages the feature just opens.</summary>
    public static TutorialDataSO Lesson(TutorialType type, params IReadOnlyList<(string Message, TutorialActionType Action)> steps) =>
        new(type, $"{type}")
        {
            TutorialMessages = [.. steps.Select(step => step.Message)],
            MessageActions = steps.Index().ToDictionary(step => step.Index, step => step.Item.Action),
            ButtonMappings =
            [
                .. from step in steps.Index()
                   where step.Item.Action is HighlightWithGuide or Highlight or HighlightWithoutForce
                   select new TutorialButtonMap(step.Index),
            ],
        };

    public static void CompleteAll()
    {
        foreach (var (_, lesson) in All) EventManager.CompleteSpesificTutorial?.Invoke(lesson.TutorialType);
    }

    /// <summary>The message <see cref="BaseTutorial.ButtonID"/> of the component's lesson points at this button, with a hand.</summary>
    public static T TaughtBy<T>(this T button, BaseTutorial lesson) where T : Button
    {
        var hand = Pointer();
        button.SceneObject.Holding(hand);
        (lesson.TargetButton, lesson.HighlightTarget, lesson.HighlightObject) = (button, button.SceneObject, hand);
        button.SceneObject.Add(lesson);
        return button;
    }

    /// <summary>The hand that points at its parent, hidden until a lesson shows it, and while keys have chosen something else.</summary>
    /// <param name="toPrice">Its parent is a card with its name at the top and its price at the foot, which is what it means.</param>
    public static SceneObject Pointer(bool toPrice = false)
    {
        var group = new CanvasGroup { BlocksRaycasts = false };
        var hand = Kit.Group("Pointer", Box.Fill.Spot(0.25f, 0.8f, 0, 0), Kit.Hand(0, 0, 140)).With(group);
        hand.Active = false;
        return hand.With(new Restyle(() =>
        {
            var isElsewhere = EventSystem.Chosen is { } chosen && chosen.SceneObject != hand.Parent;
            group.Alpha = isElsewhere || LiesBelowPopup(hand) ? 0 : 1;

            // Under a button at the foot of the screen there is no room for a hand: there it comes from above, and to a price from the right.
            if (hand.Parent!.RectTransform.CanvasRect.Min.Y > FootHeight) return;
            hand.RectTransform.Place(toPrice ? Box.Fill.Spot(0.96f, 0.88f, 0, 0) : Box.Fill.Spot(0.5f, 0, 0, 0).Move(0, 20));
            hand.Transform.LocalEulerAngles = new(0, 0, toPrice ? 90 : 180);
        }));
    }

    static bool LiesBelowPopup(SceneObject hand) =>
        EventManager.RecentPopupScreen is not (ScreenType.None or ScreenType.TutorialScreen)
        && hand.GetInParents<Canvas>()!.SortingOrder < Sorting.Popup;
}
