namespace Hairpin.Game.ChestSystem;

/// <summary>What stands on a card from a chest.</summary>
/// <param name="Name">The term.</param>
public readonly record struct ChestItem(ChestContentType ContentType, string Name, Sprite Icon);

/// <summary>A card from a chest of car parts: a part with its tier, or bolts. It lies face down until it is shown.</summary>
public sealed class ItemCardView : Component
{
    const float FlipSeconds = 0.3f;

    [Inject] ITierMappingProvider _tiers = null!;
    [Inject] ICustomizationMappingProvider _names = null!;
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject] ICarModificationProvider _cars = null!;

    /// <summary>Both sides. It turns over from the back to the face.</summary>
    public required SceneObject sides { get; init; }

    public required SceneObject back { get; init; }
    public required SceneObject face { get; init; }
    public required Image tierBg { get; init; }
    public required Image cardMaskImage { get; init; }
    public required Text tierText { get; init; }
    public required Image iconImage { get; init; }
    public required Text customizationTypeText { get; init; }

    /// <summary>The car has the part already; its bolts stand below.</summary>
    public required SceneObject ownedObject { get; init; }

    public required SceneObject newObject { get; init; }

    /// <summary>In place of the part's name, while it can't be put on: the tuning step that it waits for.</summary>
    public required Text waitsText { get; init; }
    public required SceneObject wrenchObject { get; init; }
    public required Text wrenchText { get; init; }
    public required Text currencyText { get; init; }
    public required Sprite currencySprite { get; init; }

    /// <summary>Luck has added a card.</summary>
    public required SceneObject extraItemEffect { get; init; }

    /// <summary>A glow around the best parts.</summary>
    public required SceneObject rareEffect { get; init; }

    /// <summary>The light that breaks out with it, and fades.</summary>
    public required CanvasGroup rareLight { get; init; }

    public CustomizationCardData? Data { get; private set; }

    CustomizationTierType Tier => Data?.Item?.CustomizationTierType ?? CustomizationTierType.Common;

    public void Setup(CustomizationCardData card)
    {
        Data = card;
        var isPart = card.Item is not null;
        tierBg.Sprite = _tiers.GetTierBackground(Tier);
        cardMaskImage.Color = _tiers.GetCardMaskColor(Tier);
        tierText.SetTerm($"Generic/{Tier}");
        tierText.SceneObject.Active = isPart;
        var waitsFor = card is { Item: { } part, isDuplicate: false } && !_cars.IsTuningCompleted(part.CustomizationType) ? part : null;
        waitsText.SceneObject.Active = waitsFor is not null;
        if (waitsFor is not null) waitsText.SetTerm("Tuning/UnlockInTuning", new Localized($"Tuning/{waitsFor.CustomizationType}"));
        customizationTypeText.SceneObject.Active = isPart && waitsFor is null;
        currencyText.SceneObject.Active = !isPart;
        currencyText.Value = $"+{card.amount}";
        ownedObject.Active = isPart && card.isDuplicate;
        newObject.Active = isPart && !card.isDuplicate;
        wrenchObject.Active = isPart && card.amount > 0;
        wrenchText.Value = $"+{card.amount}";
        SetExtraItemEffect(card.isExtraItem);
        if (card.Item is { } item) ShowPart(item);
        else iconImage.Sprite = currencySprite;
    }

    public void SetExtraItemEffect(bool isShown) => extraItemEffect.Active = isShown;

    /// <summary>Turns the card over. The better it is, the more is made of it.</summary>
    public void ShowCard()
    {
        SoundManager.PlaySound(Tier switch
        {
            CustomizationTierType.Epic => SoundType.CardEpic,
            CustomizationTierType.Legendary => SoundType.CardLegendary,
            _ => SoundType.CardFlip,
        });
        EventManager.HapticPulse?.Invoke(Tier == CustomizationTierType.Legendary ? HapticType.Heavy : HapticType.Light);
        Tween.Value(-1, 1, FlipSeconds, Turn).SetEase(Ease.InOutQuad).SetUnscaled().SetTarget(sides.Transform);
        if (Tier < CustomizationTierType.Epic) return;

        rareEffect.Active = true;
        rareLight.Alpha = 1;
        rareLight.DOFade(0, 0.7f).SetDelay(0.5f).SetUnscaled();
        Transform.PunchScale(Tier == CustomizationTierType.Legendary ? 0.3f : 0.16f, 0.7f, vibrato: 4, elasticity: 0.4f).SetUnscaled();
    }

    /// <summary>Lays it face down again.</summary>
    public void HideCard()
    {
        Tween.KillAll(sides.Transform);
        Tween.KillAll(Transform);
        Transform.LocalScale = Vector3.One;
        rareEffect.Active = false;
        Turn(-1);
    }

    /// <summary>From -1, the back, to 1, the face.</summary>
    void Turn(float side)
    {
        back.Active = side < 0;
        face.Active = !back.Active;
        sides.Transform.LocalScale = new(Math.Abs(side), 1, 1);
    }

    void ShowPart(CustomizationItemBase item)
    {
        var face = Describe(item);
        customizationTypeText.SetTerm(face.Name);
        iconImage.Sprite = face.Icon;
    }

    ChestItem Describe(CustomizationItemBase item) => new(
        ChestContentType.Customization,
        _names.GetCustomizationName(item.CustomizationType) ?? $"{item.CustomizationType}",
        _levels.GetCurrentLevelData()!.PictureOf(item));
}
