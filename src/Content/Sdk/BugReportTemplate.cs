/*
 * Builds the panel in which a player writes a report, and a stage that shows its texts in each
 * language. The form and the outcome lie in the same tray, and BugReportPanel gets both, along
 * with the fields, errors and buttons. Panel returns the object inactive, so whoever uses it has
 * to turn it on.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>Where a player says what went wrong.</summary>
static class BugReportTemplate
{
    /// <summary>
    /// The template gets the method, not a finished panel, so that a panel can be built when one is
    /// needed.
    /// </summary>
    [Bindings]
    static void Bind(Container container) => container.Bind(new Template("Bug report", Panel), "BugReportPanel");

    /// <summary>The panel with its questions, and each way in which a report can end.</summary>
    [Stage("BugReport")]
    static async Task Report(Stage stage)
    {
        var panel = Scene.Active.Add(Panel()).Require<BugReportPanel>();
        panel.SceneObject.Active = true;
        // Turned on by hand, without a failed submit, so that one reading covers the form with
        // both errors.
        panel.SubjectError.Active = panel.CommentError.Active = true;
        await stage.ReadInEveryLanguage(0.2);
        // The button has two wordings. Panel builds it with "Report/Send", which the reading above
        // has covered, and this is the other.
        panel.SubmitWords.Term = "Report/Save";
        await stage.ReadInEveryLanguage(0.2);
        foreach (var outcome in (string[])["Report/Sent", "Report/Saved", "Report/Kept", "Report/Lost"])
        {
            // A long path, to see that it fits the outcome's text in each language.
            panel.ShowOutcome(outcome, Localization.Path("/home/player/.local/share/Hairpin/report-2027-01-04-120000.json"));
            await stage.ReadInEveryLanguage(0.2);
        }
    }

    static SceneObject Panel()
    {
        // From the top, the form takes 0 to 120 for the subject, 124 to 174 for its error, 180 to
        // 440 for the comment, 444 to 494 for its error and 500 to 580 for the note. Making one
        // higher means moving all that follow.
        var subject = Field(Box.Fill.TopPart(120), "Report/Subject", maxLength: 60);
        subject.Label.Wraps = true;
        var subjectError = Missing(124);
        var comment = Field(Box.Fill.TopPart(260).Move(0, 180), "Report/Comment", maxLength: 400, hasLines: true);
        var commentError = Missing(444);
        // Leads from the subject on to the comment, so it is set once both exist.
        subject.Next = comment;
        var note = Paragraph(Box.Fill.TopPart(80).Move(0, 500), "Report/Note", Theme.Note);
        var submit = Button(Box.Fill.BottomPart(152).Inset(160, 0), "Report/Send", Theme.Yellow);
        var form = Group("Form", Box.Fill, subject, subjectError, comment, commentError, note, submit);
        // The 370 left free at the top is for the icon, which is 300 high and centred 170 above
        // the text: it reaches from 20 to 320 above it.
        var outcome = Paragraph(Box.Fill.Inset(20, 0).WithoutTop(370).WithoutBottom(20), "", Theme.Body.Sized(50));
        outcome.SceneObject.Holding(Icon(Box.Fill.Spot(0.5f, 0, 300, 300).Move(0, -170), "megaphone"));

        var popup = Popup(Box.Fill.Middle(960, 980).Move(0, -30), "Settings/Report");
        popup.Room.Holding(Tray(Box.Fill, form, outcome));
        // Closing has two ways, the popup's own button and the area outside it, and the component
        // gets both.
        var panel = Layer("Bug report", Sorting.OverPopup, popup).With(new BugReportPanel
        {
            SubjectInput = subject,
            SubjectError = subjectError.SceneObject,
            CommentInput = comment,
            CommentError = commentError.SceneObject,
            SubmitButton = submit,
            SubmitWords = submit.Label,
            CancelButton = popup.Close,
            BgCancelButton = popup.Outside,
            Form = form,
            Outcome = outcome,
        });
        panel.Active = false;
        return panel;

        static Text Missing(float y) => Label(Box.Fill.TopPart(50).Move(0, y), "Report/Missing", Theme.Note.In(Theme.Red.Bottom));
    }
}
