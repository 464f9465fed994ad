/*
 * Registers what chests of car parts need and decides how they look. Bind puts the services and
 * tables into the container, among them the result of Looks, which takes its colours and sprites
 * from the two LookOf methods; a change of look there reaches cards, buttons and offers together.
 * FirstChests and Chests stand apart from this: one lists driver chests by where they drop, the
 * other makes the chests of car parts available as rewards. The two enums must not be mixed up:
 * ChestType is for car parts, DriverChestKind for drivers.
 */
using Hairpin.Game.ChestSystem;
using static Hairpin.Game.ChestType;
using DriverChestKind = Hairpin.Game.InventorySystem.ChestType;
using Drop = Hairpin.Game.InventorySystem.ChestDropType;

namespace Hairpin.Content;

/// <summary>What the chests of car parts hold, how they look, and who keeps and opens them.</summary>
static class ChestInstaller
{
    /// <summary>The look of each tier of car parts.</summary>
    public static Tier LookOf(CustomizationTierType tier) => tier switch
    {
        CustomizationTierType.Rare => Tier.Rare,
        CustomizationTierType.Epic => Tier.Epic,
        CustomizationTierType.Legendary => Tier.Legendary,
        _ => Tier.Common,
    };

    /// <summary>
    /// The cast relies on chests and tiers having the same numbers. MYTHICAL has no such tier and
    /// is caught before it; a number that matches no tier named in the other method ends up as
    /// Common.
    /// </summary>
    public static Tier LookOf(ChestType chest) => chest == MYTHICAL ? Tier.Mythic : LookOf((CustomizationTierType)chest);

    /// <summary>The face of a button that opens or claims such a chest. Grey would look switched off.</summary>
    public static SolidShape ButtonFaceOf(Tier look) => new(look == Tier.Common ? Theme.Yellow : look.Paint, Theme.ButtonCorner, Theme.Lip);

    [DataAssets]
    static IEnumerable<IExcelDataSO> Definitions() => [new ChestCollectionSO()];

    [Bindings]
    static void Bind(Container container)
    {
        container.BindAll(new ChestManager());
        container.BindAll(new ChestOpener());
        container.BindAll(new ChestQueueOpening());
        container.BindAll(new OfferTimerService());
        container.BindAll(new OfferStateService());
        // The order matters as well as the counts: of twelve chests seven are common and three
        // rare, the first rare one is third, the epic one eighth and the legendary one last.
        container.BindAll(new ChestFunnelSO(COMMON, COMMON, RARE, COMMON, COMMON, RARE, COMMON, EPIC, COMMON, RARE, COMMON, LEGENDARY));
        container.BindAll(new CustomizationTierXPDatabaseSO(new Dictionary<CustomizationTierType, float>
        {
            [CustomizationTierType.Common] = 1,
            [CustomizationTierType.Rare] = 2,
            [CustomizationTierType.Epic] = 3,
            [CustomizationTierType.Legendary] = 5,
        }));
        // The text key comes from the enum's own name, so renaming a member also changes the key
        // that has to exist among the texts.
        container.BindAll(new CustomizationMappingSO(
            Enum.GetValues<CustomizationType>().ToDictionary(type => type, type => $"Tuning/{type}")));
        // The name has to be the one the card's pool is registered under; nameof on the same
        // method keeps both in step.
        container.BindAll(new ChestDropConfigCollectionSO(
            new ChestDropConfigSO(ChestContentType.Customization, nameof(ChestCards.CustomizationCard), new(312, 440), new(28, 36), padding: 44)));
        container.BindAll(Looks());
    }

    static TierMappingSO Looks()
    {
        var tiers = Enum.GetValues<CustomizationTierType>();
        // The zero value is put in front for a chest that isn't set, as GetValues lists just the
        // named ones. If zero became a named chest, ToDictionary would throw on the duplicate key.
        ChestType[] chests = [default, .. Enum.GetValues<ChestType>()];
        Dictionary<ChestType, Sprite> Faces(Func<Tier, Sprite> face) => chests.ToDictionary(chest => chest, chest => face(LookOf(chest)));
        // Tier tables have a key for each tier and chest tables one for each chest and for zero,
        // so a new enum member gets its entries by itself. Masks go 0.66 of the way to white: a
        // channel of 0.4 becomes about 0.8.
        return new()
        {
            tierColors = tiers.ToDictionary(tier => tier, tier => LookOf(tier).Paint.Top),
            chestCardMaskColors = tiers.ToDictionary(tier => tier, tier => Color.Lerp(LookOf(tier).Paint.Top, Color.White, 0.66f)),
            tierSprites = tiers.ToDictionary(tier => tier, Sprite (tier) => new SolidShape(LookOf(tier).Paint, Corner: 36, Lip: 12)),
            garageTierSprites = tiers.ToDictionary(tier => tier, Sprite (tier) => LookOf(tier).Window),
            chestColors = chests.ToDictionary(chest => chest, chest => LookOf(chest).Paint.Top),
            chestButtonSprites = Faces(ButtonFaceOf),
            chestNameSprites = Faces(look => new SolidShape(look.Paint, Corner: 34, Lip: 8)),
            chestStrokeOfferSprites = Faces(look => new Plate(44, new(Color.Lerp(look.Paint.Lip, Theme.Ink, 0.55f), look.Paint.Bottom), Theme.Edge)),
            chestStrokeOpenSprites = Faces(look => new ContourLines(look.Paint)),
            chestOfferBackgroundSprites = Faces(look => new SolidShape(look.Paint, Theme.CardCorner, Theme.Lip)),
        };
    }

    [Resident(Home.Core)]
    static SceneObject FirstChests()
    {
        static IReadOnlyList<DriverChestManipulationData> Each(params DriverChestKind[] kinds) =>
            [.. kinds.Select(kind => new DriverChestManipulationData(kind))];

        // One list under four of the drops below, entries included, whereas the shop and the
        // events get lists of their own from separate calls to Each.
        var ordinary = Each(DriverChestKind.RARE, DriverChestKind.EPIC, DriverChestKind.LEGEND);
        return new("First chests")
        {
            Components =
            {
                new ChestManipulationController
                {
                    driverChestManipulationStatus = new Dictionary<Drop, IReadOnlyList<DriverChestManipulationData>>
                    {
                        [Drop.Shop] = Each(DriverChestKind.RARE, DriverChestKind.EPIC, DriverChestKind.PREMIUM),
                        [Drop.DriverReward] = ordinary,
                        [Drop.TimeRace] = ordinary,
                        [Drop.RoadQuest] = ordinary,
                        [Drop.SevenDayChallenge] = ordinary,
                        [Drop.AmericanEvent] = Each(DriverChestKind.LEGEND, DriverChestKind.AMERICAN),
                        [Drop.DubaiEvent] = Each(DriverChestKind.LEGEND, DriverChestKind.DUBAI),
                        [Drop.JapanEvent] = Each(DriverChestKind.LEGEND, DriverChestKind.JAPAN),
                        [Drop.GermanEvent] = Each(DriverChestKind.LEGEND, DriverChestKind.GERMAN),
                    },
                },
            },
        };
    }

    /// <summary>
    /// The picture's name is made from the chest that belongs to the reward type, so a new kind
    /// needs a sprite of that name. The two lambdas make a new reward and a new flying currency at
    /// each call, so that no two payouts share one.
    /// </summary>
    [Rewards]
    static IEnumerable<RewardKind> Chests() =>
        from type in CustomizationChestReward.Kinds
        let picture = Sprite.Named($"chests/Customization_{CustomizationChestReward.ChestOf(type)}")
        select new RewardKind(type, picture, () => new CustomizationChestReward(), () => new CustomizationChestCurrencyFly(type));
}
