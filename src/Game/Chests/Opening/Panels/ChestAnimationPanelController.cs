/*
 * Plays the closed chest's entrance as one awaitable sequence: Land, two rounds of Shake, then
 * Burst. PlayAsync links the caller's token to a source of its own, which Skip cancels, so a tap
 * ends just the waiting and leads straight to Burst, while the caller's cancellation leaves
 * PlayAsync as an exception and nothing bursts. isAnimating tells Skip whether there is still
 * something to cut short. Left alone, the chest bursts after about 1.74 seconds.
 */
namespace Hairpin.Game.ChestSystem;

/// <summary>A closed chest lands, shakes twice, and bursts open. A tap is enough to burst it at once.</summary>
public sealed class ChestAnimationPanelController : ChestPanelBase
{
    const float FallHeight = 1500;
    const float FallSeconds = 0.38f;
    const float RiseSeconds = 0.35f;

    CancellationTokenSource? _waiting;

    /// <summary>Where the chest is seen: it falls there, and rises to the <see cref="openPlace"/> when it bursts.</summary>
    public required RectTransform chest { get; init; }

    public required ChestFigure figure { get; init; }

    /// <summary>Fills the window with light for a moment.</summary>
    public required Graphic flash { get; init; }

    /// <summary>The middle of the open chest, seen from the closed one's, and its size.</summary>
    public required (Vector2 Position, float Scale) openPlace { get; init; }

    public required Button skipButton { get; init; }

    public bool isAnimating { get; private set; }

    /// <summary>The lid flies open in this frame.</summary>
    public Action? OnAnimationComplete;

    public async Task PlayAsync(ChestType type, CancellationToken token)
    {
        figure.Show(type);
        flash.Alpha = 0;
        Show(instant: true);
        isAnimating = true;
        using (_waiting = CancellationTokenSource.CreateLinkedTokenSource(token))
        {
            try
            {
                await Land(_waiting.Token);
                await Shake(6, _waiting.Token);
                await Shake(11, _waiting.Token);
            }
            catch (OperationCanceledException) when (!token.IsCancellationRequested)
            {
                // Skipped.
            }
        }
        Burst();
    }

    public void Skip()
    {
        // After a run _waiting still refers to a disposed source, and cancelling that would throw.
        // Burst and Disabled clear the flag, which keeps late taps away from it.
        if (isAnimating) _waiting?.Cancel();
    }

    protected override void Listen(Wires wires) => wires.On(ref skipButton.Clicked, Skip);

    protected override void Disabled()
    {
        base.Disabled();
        isAnimating = false;
    }

    async Task Land(CancellationToken token)
    {
        chest.Transform.LocalScale = Vector3.One;
        chest.Transform.LocalRotation = Quaternion.Identity;
        // This runs in the frame of Show, before the first wait, so the chest is already up here
        // when the panel appears.
        chest.AnchoredPosition = new(0, FallHeight);
        await chest.TweenAnchoredPosition(Vector2.Zero, FallSeconds).SetEase(Ease.InQuad).SetUnscaled().Ended(token);

        SoundManager.PlaySound(SoundType.ChestLand);
        EventManager.HapticPulse?.Invoke(HapticType.Medium);
        chest.Transform.LocalScale = new(1.16f, 0.8f, 1);
        await chest.Transform.TweenScale(1, 0.4f).SetEase(Ease.OutBack).SetUnscaled().Ended(token);
    }

    async Task Shake(float degrees, CancellationToken token)
    {
        SoundManager.PlaySound(SoundType.ChestShake);
        EventManager.HapticPulse?.Invoke(HapticType.Light);
        await Tween.Value(0, 1, 0.36f, share =>
        {
            // Three full swings, scaled by a curve that is 0 at both ends, so the chest starts and
            // stops upright. At a share of 0.25 this is -1 times 0.71: a shake of 6 degrees stands
            // at about -4.2, with the lid open by 0.07.
            var swing = MathF.Sin(share * MathF.Tau * 3) * MathF.Sin(share * MathF.PI);
            chest.Transform.LocalEulerAngles = new(0, 0, degrees * swing);
            figure.Openness = 0.1f * Math.Abs(swing);
        }).SetEase(Ease.Linear).SetTarget(chest).SetUnscaled().Ended(token);
        await Wait.Unscaled(0.12, token);
    }

    void Burst()
    {
        isAnimating = false;
        // A tap can interrupt a fall or a shake: tweens still running would pull against those
        // started below, and the tilt would stay.
        Tween.KillAll(chest);
        Tween.KillAll(chest.Transform);
        chest.Transform.LocalRotation = Quaternion.Identity;
        chest.TweenAnchoredPosition(openPlace.Position, RiseSeconds).SetEase(Ease.OutBack).SetUnscaled();
        chest.Transform.TweenScale(openPlace.Scale, RiseSeconds).SetEase(Ease.OutBack).SetUnscaled();
        // OutBack overshoots, so the openness goes above 1 for a moment before it settles there.
        Tween.Value(0, 1, RiseSeconds, share => figure.Openness = share).SetEase(Ease.OutBack).SetTarget(chest).SetUnscaled();
        flash.Alpha = 0.9f;
        flash.TweenAlpha(0, 0.5f).SetUnscaled();
        SoundManager.PlaySound(SoundType.ChestBurst);
        EventManager.HapticPulse?.Invoke(HapticType.Heavy);
        OnAnimationComplete?.Invoke();
    }
}
