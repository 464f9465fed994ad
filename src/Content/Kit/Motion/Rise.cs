namespace Hairpin.Content;

/// <summary>Lets its object come up from below whenever the group that it is in turns visible.</summary>
public sealed class Rise : Component, ILayoutPart
{
    const float Depth = 120;
    const float Seconds = 0.16f;

    long _hiddenInFrame = long.MinValue;
    double _shownAt = double.MinValue;

    public void Arrange()
    {
        if (GetInParents<CanvasGroup>() is { Alpha: 0 }) _hiddenInFrame = Time.FrameCount;
        else if (_hiddenInFrame + 1 == Time.FrameCount) _shownAt = Time.Unscaled;
        var share = (float)Math.Min(1, (Time.Unscaled - _shownAt) / Seconds);
        this.RectTransform.AnchoredPosition = new(0, -Depth * (1 - Ease.OutCubic.At(share)));
    }
}
