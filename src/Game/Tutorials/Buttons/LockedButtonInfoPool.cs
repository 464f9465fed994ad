namespace Hairpin.Game;

/// <summary>Says why a press did nothing, with a label that rises and fades. The message is a term, or stands as it is.</summary>
public sealed class LockedButtonInfoPool : Component
{
    public const string PoolKey = "LockedButtonInfoLabel";

    /// <summary>Where the labels rise.</summary>
    public required SceneObject Parent { get; init; }

    public float MoveDistance { get; init; } = 50;
    public float StartYPosition { get; init; } = -50;
    public float MoveDuration { get; init; } = 1;

    /// <summary>So long a label can be read.</summary>
    public float FadeDelay { get; init; } = 0.5f;

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.ShowLockedButtonInfo, ShowInfo);
        wires.On(ref EventManager.OnScreenChanged, ClearAway);
    }

    static void Release(SceneObject label)
    {
        Tween.KillAll(label.RectTransform);
        Tween.KillAll(label.Require<CanvasGroup>());
        ProjectBuilder.ReleaseObjectToPool(PoolKey, label);
    }

    /// <summary>What a press on another screen didn't do is of no interest any more.</summary>
    void ClearAway(ScreenType opened)
    {
        foreach (var label in Parent.Children.Where(each => each.Active).ToList()) Release(label);
    }

    void ShowInfo(string message)
    {
        var label = ProjectBuilder.GetObjectFromPool(PoolKey, Parent, scale: Vector3.One);
        label.GetInChildren<Text>()!.Term = message;
        var group = label.Require<CanvasGroup>();
        group.Alpha = 1;
        var rect = label.RectTransform;
        rect.AnchoredPosition = new(0, StartYPosition);
        _ = rect.TweenAnchoredPosition(new(0, StartYPosition + MoveDistance), MoveDuration).SetUnscaled();
        _ = group.DOFade(0, MoveDuration - FadeDelay).SetDelay(FadeDelay).SetUnscaled()
            .OnComplete(() => Release(label));
    }
}
