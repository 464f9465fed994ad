namespace Hairpin.Game;

/// <summary>
/// The way from a summit to the next mountain: that mountain's picture covers the window, the world is changed behind it, and it opens
/// on a view from high above, from which the camera comes down to the new car.
/// </summary>
public sealed class MountainCurtain : Component
{
    const float FadeSeconds = 0.45f;
    const float EmblemSeconds = 0.5f;
    const float RestSeconds = 1.1f;
    const float DescentSeconds = 3;

    [Inject("CurrentMountain")] GenericParameter<int> _currentMountain = null!;

    public required CanvasGroup Cloth { get; init; }
    public required Transform Emblem { get; init; }
    public required Text Title { get; init; }

    /// <summary>Puts up the pictures of one of the <see cref="MountainLooks.Names"/>.</summary>
    public required Action<string> ShowLook { get; init; }

    /// <summary>From the new car to the eye, and to what it looks at, as the curtain opens.</summary>
    public required (Vector3 Eye, Vector3 Target) FirstView { get; init; }

    public bool IsDrawn => Cloth.SceneObject.Active;

    /// <summary>Until the camera has come down to the new car. Nothing else opens by itself meanwhile.</summary>
    [field: ThreadStatic]
    public static bool IsLeading { get; private set; }

    /// <param name="whenDrawn">What else must not be seen.</param>
    public void LeadToNextMountain(Action? whenDrawn = null)
    {
        if (!IsDrawn) Lead(_currentMountain.Value + 1, whenDrawn).Forget();
    }

    async Task Lead(int mountain, Action? whenDrawn)
    {
        ShowLook(MountainLooks.NameOf(mountain));
        Title.Value = MountainLooks.TitleOf(mountain);
        Emblem.SceneObject.Active = false;
        Cloth.Alpha = 0;
        Cloth.SceneObject.Active = IsLeading = true;
        try
        {
            await Cloth.DOFade(1, FadeSeconds).Ended(Lifetime);

            // Laying a mountain out takes longer than a frame may, but now nothing moves that could be seen to stumble.
            await Wait.Frame(Lifetime);
            whenDrawn?.Invoke();
            EventManager.OnMountainSwitchNeeded?.Invoke();
            if (_currentMountain.Value == mountain) await Present();
            await Cloth.DOFade(0, FadeSeconds).Ended(Lifetime);
            Cloth.SceneObject.Active = false;
            if (_currentMountain.Value == mountain) await Wait.Seconds(DescentSeconds - FadeSeconds, Lifetime);
        }
        finally
        {
            Cloth.SceneObject.Active = IsLeading = false;
        }
    }

    async Task Present()
    {
        // The first pictures of the new road are slow too: its models are on their way to the graphics card.
        await Wait.Frames(3, Lifetime);
        Emblem.SceneObject.Active = true;
        Emblem.LocalScale = new(0.2f);
        await Emblem.TweenScale(1.25f, EmblemSeconds).SetEase(Ease.OutBack).Ended(Lifetime);
        await Wait.Seconds(RestSeconds, Lifetime);
        DVK_SceneManager.Instance.ActivePlayerCamera?.SwingFrom(FirstView.Eye, FirstView.Target, DescentSeconds);
    }
}
