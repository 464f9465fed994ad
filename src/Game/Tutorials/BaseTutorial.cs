namespace Hairpin.Game;

/// <summary>
/// A lesson about one button. Until its moment has come the button is hidden or locked; then the chat lifts it above its dark background,
/// and a tap on it ends the step. Every lesson is a subclass that knows its moment and calls <see cref="TriggerTutorial"/>. When it is no
/// longer needed it removes itself, and leaves the button as it was authored.
/// </summary>
public abstract class BaseTutorial : Component
{
    /// <summary>Over the chat and all popups, below notes and the loading screen.</summary>
    const int SortingOrder = 40;

    const float PopSeconds = 0.2f;

    static readonly Color LockedIcon = Color.White.WithAlpha(140 / 255f);

    [Inject] protected IGameSettingsProvider _gameSettingsProvider = null!;
    [Inject] protected IFeatureDataProvider _featureDataProvider = null!;
    [Inject] protected ITutorialConditionProvider _tutorialConditionProvider = null!;
    [Inject("CurrentLevelID")] protected GenericParameter<int> _currentLevelID = null!;

    /// <summary>Set by a subclass that has triggered its lesson, so that it doesn't do so again.</summary>
    protected bool _isTutorialTriggered;

    CanvasGroup? _veil;
    Canvas? _lifted;
    Vector3? _initialScale;

    public TutorialType TutorialType { get; set; }

    /// <summary>While it waits, its own object is neither seen nor tapped.</summary>
    public bool HideOnWait { get; init; }

    /// <summary>While it waits, the button is shown with its lock.</summary>
    public bool LockOnWait { get; init; }

    public SceneObject? LockObject { get; init; }
    public SceneObject? unlockedState { get; init; }
    public Image? IconImage { get; init; }

    public Button? TargetButton { get; set; }

    /// <summary>What is lifted above the chat, mostly the button's own object. Without it nothing is ever highlighted.</summary>
    public SceneObject? HighlightTarget { get; set; }

    /// <summary>Seen only while the button is highlighted.</summary>
    public SceneObject? HighlightObject { get; set; }

    /// <summary>The message of the chat that points at the button.</summary>
    public int ButtonID { get; set; }

    /// <summary>For so long after its tap the button stays lifted, untouchable, where one must see what that has brought.</summary>
    public float SecondsToSee { get; set; }

    /// <summary>The player has pressed the button, and is being shown what that has brought.</summary>
    public bool IsAnswered { get; private set; }

    /// <summary>For a lesson that is added while the game runs.</summary>
    public void Initialize(TutorialType tutorialType, Button targetButton, SceneObject? highlightTarget, int buttonID, SceneObject? highlight)
    {
        if (_gameSettingsProvider.IsTutorialSkipped()) return;

        (TutorialType, TargetButton, HighlightTarget, ButtonID, HighlightObject) = (tutorialType, targetButton, highlightTarget, buttonID, highlight);
        HighlightObject?.Active = false;
        targetButton.Clicked += OnButtonClick;
    }

    protected override void Enabled() => TargetButton?.Clicked += OnButtonClick;

    protected override void Disabled() => TargetButton?.Clicked -= OnButtonClick;

    protected override void Started()
    {
        if (_gameSettingsProvider.IsTutorialSkipped()) return;
        if (_gameSettingsProvider.IsFeatureForceDisabled(TutorialType))
        {
            TargetButton?.SceneObject.Active = false;
            Remove();
            return;
        }

        _initialScale ??= HighlightTarget?.Transform.LocalScale;
        if (EventManager.IsTutorialCompleted(TutorialType) || _featureDataProvider.IsFeatureUnlocked(TutorialType))
        {
            if (LockOnWait) Show(isInstant: true);
            Remove();
            return;
        }

        if (HideOnWait) Hide();
        if (LockOnWait)
        {
            ChangeUnlockedStateStatus(false);
            LockObject?.Active = true;
            IconImage?.Color = LockedIcon;
        }
        if (HideOnWait || LockOnWait) TargetButton?.Interactable = false;
        HighlightObject?.Active = false;
        EventManager.SetAvailableTutorials?.Invoke(this, true);
    }

    protected override void Destroyed()
    {
        if (!HighlightTarget.Lives() || _initialScale is not { } scale) return;
        Tween.KillAll(HighlightTarget.Transform);
        HighlightTarget.Transform.LocalScale = scale;
    }

    /// <summary>Asks for the lesson, unless the player has been through it or can't have it.</summary>
    public void TriggerTutorial()
    {
        if (EventManager.IsTutorialCompleted(TutorialType) || _gameSettingsProvider.IsTutorialSkipped()) return;
        if (!_gameSettingsProvider.IsFeatureForceDisabled(TutorialType)) EventManager.TriggerTutorial?.Invoke(TutorialType);
    }

    /// <summary>The message that points here is about to be said: what it speaks of should be seen by then.</summary>
    public virtual void Prepare()
    {
    }

    /// <summary>Shows the button, unlocked, above the chat.</summary>
    public virtual void HighlightButton()
    {
        HighlightWithoutForce();
        Lift();
    }

    /// <summary>Shows the button, unlocked, in its place.</summary>
    public void HighlightWithoutForce()
    {
        if (HighlightTarget is null) return;
        if (HideOnWait) Unveil();
        if (LockOnWait) Unlock();
        HighlightObject?.Active = true;
        TargetButton?.Interactable = true;
    }

    /// <summary>Lifts the button as it is: the chat goes on by itself.</summary>
    public void HighlightAutoProceed()
    {
        if (HighlightTarget is null) return;
        HighlightObject?.Active = true;
        Lift();
    }

    /// <summary>Puts the button back, and ends the lesson's part in it.</summary>
    public virtual void RemoveHighlight()
    {
        if (HighlightTarget is null) return;
        HighlightObject?.Active = false;
        Lower();
        Remove();
    }

    public virtual void Hide() => (_veil ??= SceneObject.Add(new CanvasGroup())).SetVisible(false);

    public void Show(bool isInstant)
    {
        Unveil();
        if (!isInstant) Pop();
    }

    /// <summary>The button comes without a lesson: it pops up, unlocked, and stays.</summary>
    public void ShowButton()
    {
        Unveil();
        Lower();
        TargetButton?.Interactable = true;
        if (LockOnWait) Unlock();
        if (Pop() is { } pop) pop.OnComplete(Remove);
        else Remove();
    }

    /// <summary>A developer's jump has left the lesson behind.</summary>
    public void ForceCompleteVisual()
    {
        if (HideOnWait) Unveil();
        if (LockOnWait) Unlock();
        TargetButton?.Interactable = true;
        HighlightObject?.Active = false;
        Remove();
    }

    public void ChangeUnlockedStateStatus(bool isUnlocked) => unlockedState?.Active = isUnlocked;

    /// <summary>Names the scale that the button gets back in the end.</summary>
    public void SetInitialScale(float x, float y, float z)
    {
        if (HighlightTarget is not null) Tween.KillAll(HighlightTarget.Transform);
        _initialScale = new(x, y, z);
    }

    void OnButtonClick() => AnswerClick().Forget();

    /// <summary>After what the button does by itself.</summary>
    async Task AnswerClick()
    {
        await Wait.Frame(Lifetime);
        if (_gameSettingsProvider.IsTutorialSkipped() || EventManager.GetActiveTutorial() != this) return;
        if (SecondsToSee > 0) await ShowWhatItBrought();
        RemoveHighlight();
        EventManager.ShowNextTutorialMessage?.Invoke();
    }

    async Task ShowWhatItBrought()
    {
        IsAnswered = true;
        HighlightObject?.Active = false;
        var untouchable = HighlightTarget?.Add(new CanvasGroup { BlocksRaycasts = false });
        await Wait.Seconds(SecondsToSee, Lifetime);
        untouchable?.Remove();
    }

    void Unlock()
    {
        LockObject?.Active = false;
        ChangeUnlockedStateStatus(true);
        IconImage?.Color = Color.White;
    }

    void Unveil()
    {
        _veil?.Remove();
        _veil = null;
    }

    void Lift() => _lifted ??= HighlightTarget?.Add(new Canvas { SortingOrder = SortingOrder });

    void Lower()
    {
        _lifted?.Remove();
        _lifted = null;
    }

    Tween? Pop()
    {
        if (HighlightTarget is null) return null;
        var transform = HighlightTarget.Transform;
        Tween.KillAll(transform);
        var size = _initialScale ??= transform.LocalScale;
        transform.LocalScale = Vector3.Zero;
        return transform.TweenScale(size, PopSeconds).SetEase(Ease.OutBack);
    }
}

/// <summary>A lesson that somebody else triggers.</summary>
public sealed class NoConditionTutorial : BaseTutorial;
