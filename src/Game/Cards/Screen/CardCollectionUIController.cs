namespace Hairpin.Game;

/// <summary>
/// The bar of the collection: its level, and the cards that the next one takes.
/// During a reveal it goes along card by card.
/// </summary>
public sealed class CardCollectionUIController : Component
{
    const float FillSeconds = 0.25f;
    const float PunchStrength = 0.5f;

    [Inject] ICardUpgradeDatabaseProvider _cardUpgradeDatabaseProvider = null!;

    /// <summary>What the bar shows now; level 0 until it has shown anything.</summary>
    int _animatedLevel, _animatedProgress;

    Sequence? _progressSequence;

    public required Text LevelHeaderText { get; init; }
    public required Text ProgressText { get; init; }
    public required Image ProgressBar { get; init; }
    public required Button InfoButton { get; init; }

    protected override void Enabled() => ShowPresent(isAnimated: true);

    protected override void Disabled() => KillAnimations();

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.CardUnlockCompleted, UpdateProgress);
        wires.On(ref CardUpgradeScreenController.ChangePanel, PanelChanged);
        wires.On(ref EventManager.AnimatedCardUnlocked, AnimatedCardUnlocked);
        wires.On(ref InfoButton.Clicked, InfoFunction);
    }

    static void InfoFunction() => CardUpgradeScreenController.ChangePanel?.Invoke(CardPanelType.Collection);

    void UpdateProgress(List<CardUpgradeData> cards) => ShowPresent(isAnimated: true);

    void AnimatedCardUnlocked(bool isLast)
    {
        if (isLast) ShowPresent(isAnimated: false);
        else ShowLatest();
    }

    void PanelChanged(CardPanelType panelType)
    {
        var isReveal = panelType == CardPanelType.Opened;
        InfoButton.SceneObject.Active = !isReveal;
        if (isReveal) ShowLatest();
        else ShowPresent(isAnimated: true);
    }

    void ShowPresent(bool isAnimated) => Show(EventManager.GetCollectionLevel(), EventManager.GetCollectionProgress(), isAnimated);

    /// <summary>As far as the cards have been revealed.</summary>
    void ShowLatest() => Show(EventManager.GetLatestCollectionLevel(), EventManager.GetLatestCollectionProgress(), isAnimated: true);

    void Show(int level, int progress, bool isAnimated)
    {
        var isForward = (level, progress).CompareTo((_animatedLevel, _animatedProgress)) > 0;
        if (isAnimated && _animatedLevel > 0 && isForward && !IsCollectionMaxed(level)) ProgressAnimation(level, progress);
        else if ((level, progress) != (_animatedLevel, _animatedProgress) || !isAnimated) ShowAtOnce(level, progress);
    }

    void ShowAtOnce(int level, int progress)
    {
        KillAnimations();
        (_animatedLevel, _animatedProgress) = (level, progress);
        LevelHeaderText.SetTerm("Kit/Level", level);
        WriteProgress(level, progress);
        ProgressBar.FillAmount = ShareOf(level, progress);
    }

    void WriteProgress(int level, int progress)
    {
        if (IsFull(level)) ProgressText.SetTerm("Generic/Max");
        else ProgressText.Value = $"{progress}/{_cardUpgradeDatabaseProvider.GetTargetProgress(level)}";
    }

    bool IsCollectionMaxed(int level) => level >= _cardUpgradeDatabaseProvider.GetMaxCollectionLevel();

    bool IsFull(int level) => IsCollectionMaxed(level) || _cardUpgradeDatabaseProvider.GetTargetProgress(level) < 1;

    float ShareOf(int level, int progress) =>
        IsFull(level) ? 1 : GameUtilities.Normalize(progress, 0f, _cardUpgradeDatabaseProvider.GetTargetProgress(level), 0, 1);

    /// <summary>Fills the bar once for each level on the way.</summary>
    void ProgressAnimation(int targetLevel, int targetProgress)
    {
        KillAnimations();
        var steps = new Sequence();
        for (var level = _animatedLevel; level < targetLevel; level++)
        {
            var next = level + 1;
            steps.Append(Fill(1)).AppendCallback(() =>
            {
                (_animatedLevel, _animatedProgress) = (next, 0);
                LevelHeaderText.SetTerm("Kit/Level", next);
                LevelHeaderText.Punch(PunchStrength, 0.75f);
                WriteProgress(next, 0);
                ProgressBar.FillAmount = ShareOf(next, 0);
            });
        }
        if (targetProgress > 0)
        {
            steps.Append(Fill(ShareOf(targetLevel, targetProgress))).AppendCallback(() =>
            {
                (_animatedLevel, _animatedProgress) = (targetLevel, targetProgress);
                WriteProgress(targetLevel, targetProgress);
                ProgressText.Punch(PunchStrength, 0.5f);
            });
        }
        _progressSequence = steps;
        steps.SetTarget(this);
    }

    Tween Fill(float share) =>
        Tween.To(() => ProgressBar.FillAmount, value => ProgressBar.FillAmount = value, share, FillSeconds).SetEase(Ease.OutCubic);

    void KillAnimations() => _progressSequence?.Kill();
}
