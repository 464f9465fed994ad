namespace Hairpin.Game;

/// <summary>Marks the control with which a quest is done, when the player asks where that is.</summary>
public sealed class QuestHighlight : Component
{
    const float FadeSeconds = 0.5f;
    const double HoldSeconds = 2;

    CancellationTokenSource _blink = new();
    Tween? _tween;
    bool _isHeld;
    ProgressType _latestType;

    public required IReadOnlyList<ProgressType> ProgressTypes { get; init; }
    public required SceneObject HighlightObject { get; init; }

    /// <summary>Pressing it ends a mark that stays.</summary>
    public Button? Button { get; init; }

    /// <summary>The mark comes and goes by itself. Otherwise it stays until the control is pressed or the quest is done.</summary>
    public bool IntervalHighlight { get; init; }

    /// <summary>A panel is marked while it is open, and until then the tab that leads to it.</summary>
    bool IsHere =>
        Get<PanelButton>()?.ActivePanelType != EventManager.CurrentPanelType
        && (this.GetInParents<MiniPanel>() is not { } panel || panel.PanelType == EventManager.CurrentPanelType);

    protected override void Listen(Wires wires)
    {
        wires.On(ref QuestEventManager.HighlightCurrentQuest, HighlightCurrentQuest);
        wires.On(ref QuestEventManager.CompleteQuest, QuestCompleted);
        if (Button is not null) wires.On(ref Button.Clicked, Click);
    }

    protected override void Destroyed() => _blink.Cancel();

    void HighlightCurrentQuest(ProgressType type, bool state)
    {
        if (!ProgressTypes.Contains(type) || (state && !IsHere)) return;
        _latestType = type;
        if (IntervalHighlight && state)
        {
            _blink.Cancel();
            _tween?.Kill();
            _blink = new();
            Blink(_blink.Token).Forget();
        }
        else
        {
            HighlightObject.Active = _isHeld = state;
        }
    }

    async Task Blink(CancellationToken token)
    {
        var group = HighlightObject.Require<CanvasGroup>();
        HighlightObject.Active = true;
        _tween = group.DOFade(1, FadeSeconds).SetEase(Ease.Linear);
        await Wait.Seconds(HoldSeconds, token);
        _tween = group.DOFade(0, FadeSeconds).SetEase(Ease.Linear).OnComplete(() => HighlightObject.Active = false);
    }

    void QuestCompleted(QuestData quest)
    {
        if (!ProgressTypes.Contains(quest.progressType)) return;
        HighlightObject.Active = _isHeld = false;
    }

    void Click()
    {
        if (_isHeld) QuestEventManager.HighlightCurrentQuest?.Invoke(_latestType, false);
    }
}
