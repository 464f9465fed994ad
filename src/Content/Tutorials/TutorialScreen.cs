/*
 * Builds the popup in which the guide speaks: a dimmed background holds the speech, and the speech
 * holds the button that leads on. The pieces are handed to a TutorialScreenController, and the
 * text stays empty until it is set through MessageText.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The guide and what he says, over whatever the lesson is about.</summary>
static class TutorialScreen
{
    [Screen(ScreenType.TutorialScreen, IsPopup = true)]
    static SceneObject Chat()
    {
        var background = Dim();
        var next = IconButton(Box.Fill.Spot(1, 1, 132, 120).Move(-76, 20), "right", Theme.Yellow).Named("NextMessage");
        next.LeadsOn = true;
        var speech = Speech(Box.Sized(1000, 340), "", guideSize: 370);
        // With the pivot in the middle of the left edge, a change of size or scale leaves that
        // edge where it is.
        speech.Room.RectTransform.PivotAt(0, 0.5f);
        speech.SceneObject.Holding(next);
        var visuals = speech.SceneObject.Add(new CanvasGroup());
        background.SceneObject.Holding(speech);
        return Layer("Tutorial", Sorting.OverPopup, background).With(new TutorialScreenController
        {
            GuideVisuals = visuals,
            MessageBox = speech.Room.Require<Image>(),
            MessageText = speech.Title,
            NextButton = next,
            BlackBackground = background,
            Anywhere = background.SceneObject.Add(new Button { LeadsOn = true }).Committing(),
        });
    }
}
