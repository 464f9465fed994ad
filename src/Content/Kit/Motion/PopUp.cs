namespace Hairpin.Content;

/// <summary>Pops its object up when it appears, a moment after the sibling before it.</summary>
public sealed class PopUp : Component, ILayoutPart
{
    const float Step = 0.08f;
    const float Seconds = 0.25f;

    double _enabledAt;

    public void Measure()
    {
        var share = (float)(Time.Unscaled - _enabledAt - Step * (SceneObject.SiblingIndex + 1)) / Seconds;
        Transform.LocalScale = new(share <= 0 ? 0 : float.Lerp(0.6f, 1, Ease.OutBack.At(share)));
    }

    protected override void Enabled() => _enabledAt = Time.Unscaled;
}
