/*
 * Two events switch the hand on or off, and the latest of them also picks the gesture through
 * _steers. Show keeps the visible group and the shared flag EventManager.IsCustomTutorialActive in
 * step, and Frame animates only while that flag is set. The hand starts hidden.
 */
namespace Hairpin.Game;

/// <summary>After a driving lesson, a hand over the road shows the gesture until the player has made it.</summary>
public sealed class IdleScreenTutorialHand : Component
{
    const float PressesPerSecond = 0.9f;
    const float DragsPerSecond = 0.5f;
    const float DragWidth = 260;

    bool _steers;

    public required CanvasGroup Group { get; init; }
    public required RectTransform Hand { get; init; }

    protected override void Created() => Show(false);

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.ReverseTutorialIdleScreenNeeded, ReverseAnimation);
        wires.On(ref EventManager.SteerTutorialIdleScreenNeeded, SteerAnimation);
        wires.On(ref EventManager.OnSpesificTutorialCompleted, OnPassedOver);
    }

    protected override void Frame()
    {
        if (!EventManager.IsCustomTutorialActive) return;

        var turns = Time.Unscaled * (_steers ? DragsPerSecond : PressesPerSecond);
        // The fraction is taken before the cast, so the angle stays within one full turn however
        // long the game has run.
        var wave = MathF.Sin((float)(turns % 1) * MathF.Tau);
        Hand.AnchoredPosition = Hand.AnchoredPosition with { X = _steers ? DragWidth * wave : 0 };
        // Only the positive half of the wave shrinks the hand: at a quarter turn the scale is
        // 0.88, and through the second half it rests at 1.
        Hand.Transform.LocalScale = new(_steers ? 0.92f : 1 - 0.12f * MathF.Max(0, wave));
    }

    void ReverseAnimation(bool isActive)
    {
        _steers = false;
        Show(isActive);
    }

    void SteerAnimation(bool isActive)
    {
        _steers = true;
        Show(isActive);
    }

    /// <summary>Passing over the lesson ends its first half too, which nothing else would end.</summary>
    void OnPassedOver(TutorialType lesson)
    {
        // The check of _steers keeps a steering hand on the screen.
        if (lesson == TutorialType.ReverseFinish && !_steers) Show(false);
    }

    void Show(bool isActive)
    {
        EventManager.IsCustomTutorialActive = isActive;
        Group.Alpha = isActive ? 1 : 0;
    }
}
