namespace Hairpin.Game;

/// <summary>The look of a <see cref="MapMark"/> on the progress map. It fades when the car has passed it.</summary>
public abstract class ProgressMapPoint : Component
{
    const float PassedAlpha = 0.3f;
    const float FadeSeconds = 0.5f;

    public required CanvasGroup CanvasGroup { get; init; }

    public bool IsVisible { get; private set; } = true;

    /// <param name="distance">How far from the mountain's foot it is, in the player's units.</param>
    public abstract void Initialize(MapMark mark, string distance);

    public void Show() => Fade(isVisible: true);

    public void Hide() => Fade(isVisible: false);

    void Fade(bool isVisible)
    {
        if (isVisible == IsVisible) return;
        IsVisible = isVisible;
        Tween.KillAll(CanvasGroup);
        CanvasGroup.DOFade(isVisible ? 1 : PassedAlpha, FadeSeconds).SetEase(Ease.InOutSine);
    }
}

/// <summary>The sign where a feature opens.</summary>
public sealed class ProgressMapEventPoint : ProgressMapPoint
{
    public required Text EventNameText { get; init; }

    public override void Initialize(MapMark mark, string distance) => EventNameText.Value = mark.Name.ToUpperLocalized();
}

/// <summary>The sign at the end of a hill.</summary>
public sealed class ProgressMapHillPoint : ProgressMapPoint
{
    public required Text HillText { get; init; }
    public required Text DistanceText { get; init; }

    public override void Initialize(MapMark mark, string distance)
    {
        HillText.Value = mark.Name.ToUpperLocalized();
        DistanceText.Value = distance;
    }
}

/// <summary>A pick-up on the road.</summary>
public sealed class ProgressMapRoadReward : ProgressMapPoint
{
    public required Image BagImage { get; init; }

    public override void Initialize(MapMark mark, string distance) => BagImage.Sprite = mark.Icon;
}
