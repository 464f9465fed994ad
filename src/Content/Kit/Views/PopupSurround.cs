namespace Hairpin.Content;

/// <summary>
/// A click beside a popup closes it, as its button does, if it has one. A popup that has only just come lets such clicks pass: the finger that
/// drives may be tapping there.
/// </summary>
public sealed class PopupSurround : QVButton
{
    const float SecondsToNoticeIt = 0.5f;

    double _shownAt;

    public required KitButton Close { get; init; }

    protected override void Enabled()
    {
        base.Enabled();
        _shownAt = Time.Unscaled;
    }

    protected override void Click()
    {
        var listener = Clicked ?? (Close.SceneObject.Active ? Close.Clicked : null);
        if (listener is null || Time.Unscaled - _shownAt < SecondsToNoticeIt) return;
        Close.PlaySound();
        listener();
    }
}
