namespace Hairpin.Game;

/// <summary>
/// The guide who teaches: it plays one lesson, message by message, over a dark background. However the screen is closed, its lesson is
/// complete; only a game that ends in the middle of one shows it again.
/// </summary>
public sealed class TutorialScreenController : UIScreen
{
    const float HiddenX = -1800;
    const float TextFadeInSeconds = 0.5f, TextFadeOutSeconds = 0.2f;
    const float OpenSeconds = 0.5f, SlideSeconds = 0.5f;
    const float AutoProceedSeconds = 4;

    static readonly Vector3 ClosedBox = new(0, 1, 1);

    TutorialDataSO? _tutorialData;
    bool _isWaiting;

    /// <summary>The message points at a button, but the player may go on without it.</summary>
    bool _invites;

    /// <summary>The guide and his speech box.</summary>
    public required CanvasGroup GuideVisuals { get; init; }

    public required Image MessageBox { get; init; }
    public required Text MessageText { get; init; }
    public required Button NextButton { get; init; }

    /// <summary>It takes all taps that would reach the screen below.</summary>
    public required Graphic BlackBackground { get; init; }

    /// <summary>All of the screen: a touch anywhere does what the next button does, while that is there.</summary>
    public required Button Anywhere { get; init; }

    /// <summary>Shown with the messages, if there is more to say.</summary>
    public CanvasGroup? CustomerInfo { get; init; }

    public Ease EaseType { get; init; } = Ease.OutQuad;

    /// <summary>What the player is asked to press, once he has been told.</summary>
    public Button? ExpectedButton
    {
        get
        {
            if (!_isWaiting) return null;
            if (NextButton.SceneObject.Active && !_invites) return NextButton;
            return EventManager.GetActiveTutorial() is { IsAnswered: false } lesson ? lesson.TargetButton : null;
        }
    }

    public override void Hide(bool shouldDestroy)
    {
        base.Hide(shouldDestroy);
        if (_tutorialData?.TutorialType is not { } finished) return;

        _tutorialData = null;
        EventManager.CompleteTutorial?.Invoke(finished);
        if (finished == TutorialType.Steer) EventManager.SteerTutorialIdleScreenNeeded?.Invoke(true);
        if (finished == TutorialType.Reverse) EventManager.ReverseTutorialIdleScreenNeeded?.Invoke(true);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnTutorialTriggered, OnTutorialTriggered);
        wires.On(ref EventManager.ShowNextTutorialMessage, ShowNextMessage);
        wires.On(ref NextButton.Clicked, GoOn);
        wires.On(ref Anywhere.PointerDown, OnTouch);
        wires.On(ref NextButton.PointerDown, OnTouch);
    }

    // On the press, not on its end: a player who is told to hold the screen does so, and must see it answer.
    void OnTouch()
    {
        // Whoever is about to drive on would decline an invitation that he hasn't read.
        if (NextButton.SceneObject.Active && !_invites) GoOn();
    }

    void GoOn()
    {
        if (_invites) EventManager.GetActiveTutorial()?.RemoveHighlight();
        ShowNextMessage();
    }

    void OnTutorialTriggered(TutorialDataSO tutorial)
    {
        _tutorialData = tutorial;
        RunChat(tutorial, WhileEnabled).Forget();
    }

    /// <summary>A second request before the next message has come counts for nothing.</summary>
    void ShowNextMessage() => _isWaiting = false;

    async Task RunChat(TutorialDataSO tutorial, CancellationToken token)
    {
        await Open(new Vector2(0, tutorial.AnaYPos) + (Canvas.IsWide ? tutorial.WideShift : default), tutorial.Darkness, token);
        var action = TutorialActionType.None;
        for (var step = 0; step < tutorial.TutorialMessages.Count; step++)
        {
            action = tutorial.MessageActions.GetValueOrDefault(step);
            if (action is TutorialActionType.Highlight or TutorialActionType.HighlightWithoutForce)
            {
                GuideVisuals.Alpha = 0;
                EventManager.HighlightButton?.Invoke(tutorial, step);
            }
            else
            {
                tutorial.ButtonMappings.FirstOrDefault(map => map.StepIndex == step)?.Tutorial.OrNull()?.Prepare();
                await Say($"Tutorial/{tutorial.TutorialMessages[step]}", token);
                if (action == TutorialActionType.HighlightWithGuide) EventManager.HighlightButton?.Invoke(tutorial, step);
            }
            if (action == TutorialActionType.HighlightWithoutForce) break;

            await WaitForPlayer(action, tutorial.IsInvitation, token);
            if (GuideVisuals.Alpha > 0) await MessageText.TweenAlpha(0, TextFadeOutSeconds).Ended(token);
        }
        if (action is not (TutorialActionType.Highlight or TutorialActionType.HighlightWithoutForce)) await SlideOut(token);

        EventManager.HideScreen?.Invoke(this, false);
        EventManager.TutorialScreenClosed?.Invoke();
    }

    async Task Open(Vector2 place, float darkness, CancellationToken token)
    {
        foreach (var moving in (object[])[MessageText, BlackBackground, MessageBox.Transform, GuideVisuals.RectTransform]) Tween.KillAll(moving);
        NextButton.SceneObject.Active = false;
        _isWaiting = false;
        GuideVisuals.Alpha = 1;
        CustomerInfo?.Alpha = 0;
        MessageText.Alpha = BlackBackground.Alpha = 0;
        GuideVisuals.RectTransform.AnchoredPosition = place;
        MessageBox.Transform.LocalScale = ClosedBox;
        _ = BlackBackground.TweenAlpha(darkness, OpenSeconds);
        SoundManager.PlaySound(SoundType.Tutorial);
        await MessageBox.Transform.TweenScale(1, OpenSeconds).SetEase(EaseType).Ended(token);
    }

    async Task Say(string term, CancellationToken token)
    {
        GuideVisuals.Alpha = 1;
        CustomerInfo?.DOFade(1, TextFadeInSeconds);
        MessageText.Term = term;
        await MessageText.TweenAlpha(1, TextFadeInSeconds).Ended(token);
    }

    /// <summary>The next button stands in for a highlighted one that isn't there: no lesson may hold the player for ever.</summary>
    async Task WaitForPlayer(TutorialActionType action, bool isInvitation, CancellationToken token)
    {
        var pointsAtButton = action is TutorialActionType.Highlight or TutorialActionType.HighlightWithGuide;
        var isButtonThere = pointsAtButton && EventManager.GetActiveTutorial() is not null;
        _invites = isButtonThere && isInvitation;
        NextButton.SceneObject.Active = !isButtonThere || isInvitation;
        if (NextButton.SceneObject.Active) GuideVisuals.Alpha = 1;
        _isWaiting = true;
        var limit = action == TutorialActionType.AutoProceed ? AutoProceedSeconds : double.PositiveInfinity;
        await Wait.Until(() => !_isWaiting, limit, token);
        _isWaiting = false;
        NextButton.SceneObject.Active = false;
    }

    async Task SlideOut(CancellationToken token)
    {
        CustomerInfo?.DOFade(0, TextFadeOutSeconds);
        _ = MessageBox.Transform.TweenScale(ClosedBox, SlideSeconds / 2);
        _ = BlackBackground.TweenAlpha(0, SlideSeconds);
        var place = GuideVisuals.RectTransform.AnchoredPosition with { X = HiddenX };
        await GuideVisuals.RectTransform.TweenAnchoredPosition(place, SlideSeconds).SetEase(EaseType).Ended(token);
    }
}
