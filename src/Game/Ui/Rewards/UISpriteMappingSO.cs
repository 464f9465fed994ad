namespace Hairpin.Game;

/// <summary>
/// The one table of the pictures and colours that stand for a kind of thing. Of two entries for one kind the first holds; a kind without
/// an entry has no picture, and its colour is white.
/// </summary>
public sealed class UISpriteMappingSO
{
    public static UISpriteMappingSO Instance => Container.Current.Resolve<UISpriteMappingSO>();

    public required IReadOnlyList<RewardSpriteMapping> rewardSpriteMapping { get; init; }
    public required IReadOnlyList<UnlockSpriteMapping> unlockSpriteMapping { get; init; }
    public required IReadOnlyList<UIEventBgMapping> uiEventBgMapping { get; init; }
    public required IReadOnlyList<UIEventLeaderboardCupImages> uiEventLeaderboardCupImages { get; init; }
    public required IReadOnlyList<UISpriteMapping> spriteMappings { get; init; }
    public required IReadOnlyList<UIChallengeEventIconMap> challengeEventIconMaps { get; init; }
    public required IReadOnlyList<UIEventShopChestMapping> shopEventChestMappings { get; init; }

    public Sprite? GetSpriteByRewardType(RewardType type) => rewardSpriteMapping.FirstOrDefault(each => each.rewardType == type)?.rewardItemSprite;
    public Sprite? GetSpriteByUnlockType(UnlockType type) => unlockSpriteMapping.FirstOrDefault(each => each.unlockType == type)?.unlockSprite;
    public Sprite? GetSprite(UISpriteType spriteType) => spriteMappings.FirstOrDefault(each => each.spriteType == spriteType)?.spriteAsset;

    public Sprite? GetEventBgSprite(EventTypes type) => EventLook(type)?.bgSpriteAsset;
    public Color GetEventBgColor(EventTypes type) => EventLook(type)?.eventStrokeColor ?? Color.White;
    public Sprite? GetEventPassItemSprite(EventTypes type) => EventLook(type)?.challengeItemBg;
    public Sprite? GetEventTicketCardSprite(EventTypes type) => EventLook(type)?.eventPassCardSprite;
    public Sprite? GetFooterLineSprite(EventTypes type) => EventLook(type)?.footerLineSprite;

    public Sprite? GetLeaderboardCupImageByRank(int rank) => uiEventLeaderboardCupImages.FirstOrDefault(each => each.rank == rank)?.cupImage;

    public Sprite? GetChallengeIconSprite(ProgressType progress) =>
        challengeEventIconMaps.FirstOrDefault(each => each.challengeProgressType == progress)?.iconSprite;

    public Sprite? GetShopChestBgSprite(EventTypes type) => ShopLook(type)?.shopBgSprite;
    public Sprite? GetShopChestPassBgSprite(EventTypes type) => ShopLook(type)?.shoppPassBgSprite;
    public Color GetShopChestBgColor(EventTypes type) => ShopLook(type)?.shopHeaderColor ?? Color.White;

    UIEventBgMapping? EventLook(EventTypes type) => uiEventBgMapping.FirstOrDefault(each => each.eventType == type);
    UIEventShopChestMapping? ShopLook(EventTypes type) => shopEventChestMappings.FirstOrDefault(each => each.eventType == type);
}

/// <summary>Pictures that stand for themselves.</summary>
public enum UISpriteType { None, DisableButton, ChallengeEventDisableButton }

public sealed record UISpriteMapping(UISpriteType spriteType, Sprite spriteAsset);

public sealed record RewardSpriteMapping(RewardType rewardType, Sprite rewardItemSprite);

public sealed record UnlockSpriteMapping(UnlockType unlockType, Sprite unlockSprite);

/// <summary>What a task of a challenge counts, as an icon.</summary>
public sealed record UIChallengeEventIconMap(ProgressType challengeProgressType, Sprite iconSprite);

public sealed record UIEventLeaderboardCupImages(int rank, Sprite cupImage);

/// <summary>How the popup of a timed event looks.</summary>
/// <param name="challengeItemBg">Behind what only the pass gives.</param>
/// <param name="footerLineSprite">The line above the popup's foot.</param>
public sealed record UIEventBgMapping(
    EventTypes eventType, Sprite bgSpriteAsset, Sprite challengeItemBg, Sprite footerLineSprite, Sprite eventPassCardSprite, Color eventStrokeColor);

/// <summary>How the regional chest of an event looks in the shop.</summary>
public sealed record UIEventShopChestMapping(EventTypes eventType, Sprite shopBgSprite, Color shopHeaderColor, Sprite shoppPassBgSprite);
