namespace Hairpin.Content;

/// <summary>
/// How the controls move. None of it is a rule and nothing waits for it, so it all runs on the clock when a picture is laid out:
/// a game without a window pays nothing for it.
/// </summary>
public static class Motion
{
    /// <summary>A face sinks onto its lip in this time, and springs back in twice as much.</summary>
    public const float Press = 0.06f;

    public const float BarFill = 0.30f;

    /// <summary>A scale that breathes by 4 %, for what can be claimed.</summary>
    public static float Breath => 1.02f + 0.02f * Wave(0.8f * 2);

    /// <summary>The height of a dot that hops once every four seconds.</summary>
    public static float Hop => Time.Unscaled % 4 is < 0.4 and var t ? 16 * MathF.Sin((float)t / 0.4f * MathF.PI) : 0;

    /// <summary>Swings between -1 and 1.</summary>
    public static float Wave(float seconds) => (float)Math.Sin(Time.Unscaled / seconds * Math.Tau);
}

/// <summary>Keeps a look in step with a state: its action runs before every picture, and so must not allocate.</summary>
public sealed class Restyle(Action apply) : Component, ILayoutPart
{
    public void Measure() => apply();
}

/// <summary>Pops its object up when it appears, a moment after the sibling before it.</summary>
public sealed class PopUp : Component, ILayoutPart
{
    const float Step = 0.08f;
    const float Seconds = 0.25f;

    double _enabledAt;

    public void Measure()
    {
        float share = (float)(Time.Unscaled - _enabledAt - Step * (SceneObject.SiblingIndex + 1)) / Seconds;
        Transform.LocalScale = new(share <= 0 ? 0 : float.Lerp(0.6f, 1, Ease.OutBack.At(share)));
    }

    protected override void Enabled() => _enabledAt = Time.Unscaled;
}

/// <summary>Lets its object come up from below whenever the group that it is in turns visible.</summary>
public sealed class Rise : Component, ILayoutPart
{
    const float Depth = 120;
    const float Seconds = 0.16f;

    long _hiddenInFrame = long.MinValue;
    double _shownAt = double.MinValue;

    public void Arrange()
    {
        if (GetInParents<CanvasGroup>() is { Alpha: 0 })
            _hiddenInFrame = Time.FrameCount;
        else if (_hiddenInFrame + 1 == Time.FrameCount)
            _shownAt = Time.Unscaled;
        float share = (float)Math.Min(1, (Time.Unscaled - _shownAt) / Seconds);
        this.RectTransform.AnchoredPosition = new(0, -Depth * (1 - Ease.OutCubic.At(share)));
    }
}
