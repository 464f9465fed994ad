namespace Hairpin.Game;

/// <summary>One drawn card, as the reveal shows it.</summary>
public sealed record CardUnlockedData(CardUpgradeType upgradeType, int level, int currentProgress, int targetProgress, bool isNew);

/// <summary>A drawn card: the large one that is turned over, or one of many in the grid.</summary>
public sealed class CardUnlockedItem : Component
{
    public const string PoolKey = "CardUnlockedItem";

    const float ShowSeconds = 0.65f;
    const float HideSeconds = 0.125f;

    [Inject] ICardUpgradeDatabaseProvider _cardUpgradeDatabaseProvider = null!;
    [Inject] ICardUpgradeMappingProvider _cardUpgradeMappingProvider = null!;

    public required Image Icon { get; init; }
    public required Text TierText { get; init; }

    /// <summary>Gives it the colour of its tier.</summary>
    public required Action<CardTierType> ShowTier { get; init; }

    /// <summary>The player has never had this card.</summary>
    public required SceneObject NewObject { get; init; }

    public Text? CardNameText { get; init; }
    public Text? DescriptionText { get; init; }

    /// <summary>It is the one that grows in and shrinks away again.</summary>
    public bool StaticObject { get; init; }

    /// <summary>At rest.</summary>
    public Vector3 InitialScale { get; init; } = Vector3.One;

    public void Initialize(CardUnlockedData data, bool animate, Action? onComplete = null)
    {
        var tier = _cardUpgradeDatabaseProvider.GetTierByType(data.upgradeType);
        ShowTier(tier);
        TierText.SetTerm($"Generic/{tier}");
        Icon.Sprite = _cardUpgradeMappingProvider.GetCardUpgradeIcon(data.upgradeType);
        NewObject.Active = data.isNew;
        Write(DescriptionText, $"BoostStation/{data.upgradeType}_Desc");
        Write(CardNameText, $"BoostStation/{data.upgradeType}_Name");
        if (!animate)
        {
            Transform.LocalScale = InitialScale;
            return;
        }
        SoundManager.PlaySound(tier switch
        {
            CardTierType.Epic => SoundType.CardEpic,
            CardTierType.Legendary => SoundType.CardLegendary,
            _ => SoundType.CardFlip,
        });
        Show(onComplete, isInstant: false);
    }

    public void Show(Action? onComplete, bool isInstant)
    {
        KillTween();
        if (isInstant)
        {
            Transform.LocalScale = InitialScale;
            CardNameText?.Alpha = 1;
            DescriptionText?.Alpha = 1;
            return;
        }
        Transform.LocalScale = Vector3.Zero;
        Transform.TweenScale(InitialScale, ShowSeconds).SetEase(Ease.OutBack).OnComplete(() => onComplete?.Invoke());
        CardNameText?.TweenAlpha(1, ShowSeconds).SetEase(Ease.OutSine);
        DescriptionText?.TweenAlpha(1, ShowSeconds).SetEase(Ease.OutSine);
    }

    public void Hide(Action? onComplete, bool isInstant)
    {
        KillTween();
        CardNameText?.Alpha = 0;
        DescriptionText?.Alpha = 0;
        if (!isInstant)
        {
            Transform.TweenScale(Vector3.Zero, HideSeconds).SetEase(Ease.InBack).OnComplete(() => onComplete?.Invoke());
            return;
        }
        Transform.LocalScale = Vector3.Zero;
        onComplete?.Invoke();
    }

    protected override void Created()
    {
        if (StaticObject) Transform.LocalScale = Vector3.Zero;
    }

    /// <summary>The words come with the card.</summary>
    static void Write(Text? text, string term)
    {
        if (text is null) return;
        text.SetTerm(term);
        text.Alpha = 0;
    }

    void KillTween()
    {
        Tween.KillAll(Transform);
        if (CardNameText is not null) Tween.KillAll(CardNameText);
        if (DescriptionText is not null) Tween.KillAll(DescriptionText);
    }
}
