/*
 * Plays the talk after a finished car, and gives a panel an animated exit. The base class puts the
 * parts beside their places; one second later backdrop, truck and customer are set going together.
 * Ending the talk asks for the idle screen, then announces the new level. The panel works
 * separately and puts off the real hiding until its tweens are done.
 */
namespace Hairpin.Game;

/// <summary>A customer's car is complete, and he says so.</summary>
public sealed class CarCompleteScreenController : CustomerDialogueController
{
    public override void Initialize()
    {
        base.Initialize();
        StartLater().Forget();
    }

    public void StartSequence()
    {
        PlayBackgroundAnimation();
        EventManager.ActivateTruckAnimation?.Invoke();
        StartCustomerSequenceDirectly();
    }

    public override void EndConversation() => CloseButtonAction();

    public void CloseButtonAction()
    {
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
        EventManager.NewLevelStarted?.Invoke();
    }

    protected override IEnumerable<string> LinesOf(CustomerInfo customer) => [customer.CarStartScreenMessage];

    async Task StartLater()
    {
        await Wait.Seconds(1, WhileEnabled);
        StartSequence();
    }
}

/// <summary>A panel that shrinks and fades before it goes.</summary>
public sealed class CarCompletePanel : UIScreen
{
    const float Seconds = 0.5f;

    [Inject] IGameSettingsProvider _gameSettings = null!;

    public required Transform ScaleTarget { get; init; }
    public required CanvasGroup CanvasGroup { get; init; }

    public override void Show()
    {
        // A hide still under way would go on shrinking the panel and then hide it; its sequence is
        // found here by its target.
        Tween.KillAll(this);
        base.Show();
        ScaleTarget.LocalScale = Vector3.One;
        CanvasGroup.Alpha = 1;
    }

    public override void Hide(bool shouldDestroy)
    {
        if (_gameSettings.IsTutorialSkipped())
        {
            base.Hide(shouldDestroy);
            return;
        }
        var shrinking = ScaleTarget.TweenScale(0, Seconds);
        var fading = Tween.To(() => CanvasGroup.Alpha, alpha => CanvasGroup.Alpha = alpha, 0, Seconds);
        // Appended tweens run one after the other, so the real hiding comes after 0.5 + 0.5 = 1
        // second.
        _ = new Sequence().Append(shrinking).Append(fading).SetTarget(this).OnComplete(() => base.Hide(shouldDestroy));
    }
}
