namespace Hairpin.Game;

/// <summary>What the player has written about a problem.</summary>
public sealed record BugReportPanelData(string Subject, string Comment);

/// <summary>Asks what went wrong. It stays until the report has arrived somewhere, and says where.</summary>
public sealed class BugReportPanel : Component
{
    public Action<BugReportPanelData>? OnBugReportSubmitted { get; set; }
    public Action? OnBugReportCancelled { get; set; }

    public required TextField SubjectInput { get; init; }
    public required SceneObject SubjectError { get; init; }
    public required TextField CommentInput { get; init; }
    public required SceneObject CommentError { get; init; }
    public required Button SubmitButton { get; init; }

    /// <summary>They say whether the report leaves the machine.</summary>
    public required Text SubmitWords { get; init; }

    public required Button CancelButton { get; init; }

    /// <summary>The dark around the panel.</summary>
    public required Button BgCancelButton { get; init; }

    /// <summary>The fields and the button, which make room for the <see cref="Outcome"/>.</summary>
    public required SceneObject Form { get; init; }

    public required Text Outcome { get; init; }

    public void ShowOutcome(string term, params object[] arguments)
    {
        Form.Active = false;
        Outcome.SceneObject.Active = true;
        Outcome.SetTerm(term, arguments);
    }

    protected override void Created()
    {
        SubmitButton.Clicked += Submit;
        CancelButton.Clicked += Cancel;
        BgCancelButton.Clicked += Cancel;
    }

    protected override void Enabled()
    {
        SubjectInput.Value = CommentInput.Value = "";
        SubjectError.Active = CommentError.Active = Outcome.SceneObject.Active = false;
        Form.Active = SubmitButton.Interactable = true;
        Foreground.Hold(this);
    }

    protected override void Frame()
    {
        SubjectError.Active &= string.IsNullOrWhiteSpace(SubjectInput.Value);
        CommentError.Active &= string.IsNullOrWhiteSpace(CommentInput.Value);
    }

    void Submit()
    {
        var data = new BugReportPanelData(SubjectInput.Value.Trim(), CommentInput.Value.Trim());
        SubjectError.Active = data.Subject == "";
        CommentError.Active = data.Comment == "";
        if (SubjectError.Active || CommentError.Active)
        {
            (SubjectError.Active ? SubjectInput : CommentInput).Focus();
            return;
        }
        SubmitButton.Interactable = false;
        OnBugReportSubmitted?.Invoke(data);
    }

    void Cancel() => OnBugReportCancelled?.Invoke();
}
