/*
 * Turns a figure about its upright axis by horizontal drags: the start of a drag reads the goal
 * from the figure, and each move shifts it and restarts a short tween towards it.
 */
namespace Hairpin.Game;

/// <summary>An area of the interface on which a drag turns a figure.</summary>
public sealed class CharacterRotator : Component, IDragHandler
{
    const float TurnSeconds = 0.2f;

    Tween? _rotateTween;
    float _yGoal;

    public required Transform Character { get; init; }

    /// <summary>Degrees for each canvas unit.</summary>
    public float RotateSpeed { get; init; } = 0.5f;

    public void OnBeginDrag(PointerEvent finger) => _yGoal = Character.LocalEulerAngles.Y;

    public void OnDrag(PointerEvent finger)
    {
        if (finger.Delta.X == 0) return;

        // The goal is kept apart from the figure, which lags behind: 40 units rightwards at 0.5
        // take off 20 degrees, however far the last tween got.
        _yGoal -= finger.Delta.X * RotateSpeed;
        _rotateTween?.Kill();
        _rotateTween = Character.TweenLocalRotation(Rotation.Euler(0, _yGoal, 0), TurnSeconds).SetEase(Ease.OutBack).SetUnscaled();
    }

    public void OnEndDrag(PointerEvent finger)
    {
    }

    protected override void Enabled() => Character.LocalRotation = Quaternion.Identity;

    protected override void Destroyed() => _rotateTween?.Kill();
}
