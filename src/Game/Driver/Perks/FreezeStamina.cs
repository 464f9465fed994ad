/*
 * Follows a shared flag: Enabled copies its present value to the frost at once, and Show fades the
 * frost on each later change.
 */
namespace Hairpin.Game;

/// <summary>Covers the stamina bar with frost for as long as the car can't tire.</summary>
public sealed class FreezeStamina : Component
{
    const float FadeSeconds = 0.5f, TurnSeconds = 10;

    [Inject("FreezeStamina")] GenericParameter<bool> _freezeStamina = null!;

    public required CanvasGroup CanvasGroup { get; init; }

    /// <summary>Clouds of frost, which turn slowly while the perk lasts.</summary>
    public required IReadOnlyList<Transform> Smokes { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref _freezeStamina.OnValueChanged, Show);

    protected override void Enabled()
    {
        CanvasGroup.SceneObject.Active = _freezeStamina.Value;
        CanvasGroup.Alpha = _freezeStamina.Value ? 1 : 0;
    }

    protected override void Disabled() => StopAll();

    void Show(bool isFrozen)
    {
        // A fade-out left running would switch the frost off in the middle of a new freeze.
        StopAll();
        // An inactive object would hide the fade-in, so it wakes first; on the way out it sleeps
        // only once the fade has ended.
        if (isFrozen) CanvasGroup.SceneObject.Active = true;
        var fade = CanvasGroup.DOFade(isFrozen ? 1 : 0, FadeSeconds);
        if (!isFrozen) fade.OnComplete(() => CanvasGroup.SceneObject.Active = false);
        foreach (var smoke in isFrozen ? Smokes : [])
            smoke.TweenTurn(new(0, 0, 360), TurnSeconds).SetEase(Ease.Linear).SetLoops(Tween.Forever);
    }

    void StopAll()
    {
        Tween.KillAll(CanvasGroup);
        foreach (var smoke in Smokes) Tween.KillAll(smoke);
    }
}
