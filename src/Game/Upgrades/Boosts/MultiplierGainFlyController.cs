namespace Hairpin.Game;

/// <summary>Flies a gained multiplier from where it was earned into the <see cref="BoostIndicator"/>. It shows; it pays nothing.</summary>
public sealed class MultiplierGainFlyController : Component
{
    const float BirthDuration = 0.3f;
    const float VanishDuration = 0.08f;
    const float FlySpeed = 400;
    const float MinFlyDuration = 1;
    const float MaxFlyDuration = 1.2f;

    [field: ThreadStatic] public static MultiplierGainFlyController? Instance { get; private set; }

    public required RectTransform Target { get; init; }

    /// <summary>Switched off until they fly. With all of them in the air, a further gain is not shown.</summary>
    public required Text[] Pool { get; init; }

    public void Play(RectTransform source, string gain)
    {
        if (Array.Find(Pool, candidate => !candidate.SceneObject.Active) is not { } text) return;

        EventManager.MultiplierFlyStarted?.Invoke();
        var from = source.CanvasPosition;
        var to = Target.CanvasPosition;
        var seconds = Maths.Clamp(Vector2.Distance(from, to) / FlySpeed, MinFlyDuration, MaxFlyDuration);
        text.Value = gain;
        text.Transform.LocalScale = Vector3.Zero;
        text.RectTransform.CanvasPosition = from;
        text.SceneObject.Active = true;

        var flight = Tween.Value(0, 1, seconds, way => text.RectTransform.CanvasPosition = Vector2.Lerp(from, to, way));
        new Sequence()
            .Append(text.Transform.TweenScale(1, BirthDuration).SetEase(Ease.OutBack))
            .Append(flight.SetEase(Ease.InOutSine))
            .Join(text.Transform.PunchScale(0.2f, 0.4f * seconds, vibrato: 1, elasticity: 0.5f))
            .Insert(BirthDuration + seconds - VanishDuration, text.Transform.TweenScale(0, VanishDuration).SetEase(Ease.InQuad))
            .SetTarget(this)
            .OnComplete(() =>
            {
                text.SceneObject.Active = false;
                EventManager.MultiplierFlyLanded?.Invoke();
            });
    }

    protected override void Enabled() => Instance = this;

    protected override void Disabled()
    {
        if (Instance == this) Instance = null;
    }
}
