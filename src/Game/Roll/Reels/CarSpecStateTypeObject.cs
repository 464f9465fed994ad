namespace Hairpin.Game;

/// <summary>Where a slot stands in the reel's window: in its middle, next to that, or further out.</summary>
public enum TypeState { MAIN, NEAR, FAR }

/// <summary>A slot of a reel: a picture or the question mark, and for a land its name and whether it is day there.</summary>
public sealed class CarSpecStateTypeObject : Component
{
    TypeState _currentState = TypeState.FAR;

    public required Image Picture { get; init; }

    /// <summary>Shown in place of the picture.</summary>
    public required SceneObject Mystery { get; init; }

    /// <summary>Lies over a slot that doesn't count.</summary>
    public required Image Shade { get; init; }

    public Text? environmentNameText { get; init; }
    public Image? sunIcon { get; init; }
    public Image? moonIcon { get; init; }
    public Ease iconRiseEase { get; init; } = Ease.OutSine;
    public float iconStartPosY { get; init; } = 20;
    public float iconFinishPosY { get; init; } = 27;
    public float IconRiseDuration { get; init; } = 1;

    public bool CanAnimate(TypeState state) => state != _currentState;

    public void UpdateCurrentState(TypeState state) => _currentState = state;

    /// <summary>Without a picture it is the question mark.</summary>
    public void Show(Sprite? picture)
    {
        Picture.Sprite = picture;
        Picture.SceneObject.Active = picture is not null;
        Mystery.Active = picture is null;
    }

    /// <summary>An empty term takes the name off.</summary>
    public void SetEnvironmentName(string localizationKey)
    {
        if (environmentNameText is null) return;
        environmentNameText.Term = localizationKey.Length > 0 ? localizationKey : null;
        if (localizationKey.Length == 0) environmentNameText.Value = "";
    }

    public void CloseDayNightIcon()
    {
        foreach (var icon in (Image?[])[sunIcon, moonIcon])
        {
            if (icon is null) continue;
            Tween.KillAll(icon.RectTransform);
            icon.SceneObject.Active = false;
        }
    }

    public void AnimateDayNightIconIn()
    {
        CloseDayNightIcon();
        if ((EventManager.IsRollScreenNight ? moonIcon : sunIcon) is not { } icon) return;
        icon.SceneObject.Active = true;
        AnimateIconIn(icon.RectTransform);
    }

    protected override void Created() => CloseDayNightIcon();

    void AnimateIconIn(RectTransform icon)
    {
        icon.AnchoredPosition = icon.AnchoredPosition with { Y = iconStartPosY };
        icon.TweenAnchoredPosition(icon.AnchoredPosition with { Y = iconFinishPosY }, IconRiseDuration).SetEase(iconRiseEase);
    }
}
