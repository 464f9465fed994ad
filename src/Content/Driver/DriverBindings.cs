/*
 * Registers the driver's side of the game: sheet-backed assets, bindings, resident managers and
 * reward kinds, each found by the attribute on its method. The looks all start from the Tiers
 * table: a tier is looked up there directly, and a chest goes through TierOf first. Bind turns
 * those looks into the containers that the screens read, going through the whole enum each time,
 * so a new tier, tab or chest has to be covered here before the game can start with it.
 */
using Hairpin.Game.InventorySystem;
using static Hairpin.Game.RewardType;
using static Hairpin.Game.StaticAttributeTriggerCondition;
using static Hairpin.Game.StaticAttributeType;
using DriverChest = Hairpin.Game.InventorySystem.ChestType;

namespace Hairpin.Content;

/// <summary>What the driver can own, how it looks, and what his perks do.</summary>
static class DriverBindings
{
    /// <summary>The look of each tier, in the order of <see cref="ItemTierType"/>.</summary>
    static readonly Tier[] Tiers = [Tier.Common, Tier.Rare, Tier.Epic, Tier.Legendary, Tier.Mythic];

    /// <summary>The paper of plans.</summary>
    public static readonly Paint Blueprint = new(0x3F8CF0, 0x1A4FB8, 0x12347C);

    /// <summary>
    /// Uses the enum's number as the index. Bind asks for the look of each tier, so one without an
    /// entry in Tiers throws there already, while entries in the wrong order would only swap
    /// colours without a fault.
    /// </summary>
    public static Tier LookOf(ItemTierType tier) => Tiers[(int)tier];

    /// <summary>The tier whose colours a driver's chest wears.</summary>
    public static Tier TierOf(DriverChest chest) =>
        LookOf(chest == DriverChest.PREMIUM ? ItemTierType.LEGEND : UIUtils.GetChestTierTypeByItemTierType(chest));

    /// <summary>The picture of a tab: one of its items.</summary>
    public static string IconOf(ItemType tab) => tab switch
    {
        ItemType.HatTab => "items/Hat7",
        ItemType.OutfitTab => "items/Outfit4",
        ItemType.AccessoriesTab => "items/Accessory8",
        ItemType.GlovesTab => "items/Gloves1",
        ItemType.ShoesTab => "items/Shoes9",
        _ => "items/Charm5",
    };

    /// <summary>
    /// The sprites do more than draw: the developer console makes its perk buttons from the keys of
    /// this dictionary, so a perk that is missing here can't be fired there.
    /// </summary>
    [DataAssets]
    static IEnumerable<IExcelDataSO> Items() =>
    [
        new InventoryData(), new ItemVisualHolder(), new ItemObjectContainer(), new ItemTierDynamicAttributeContainer(),
        new ItemUpgradeData(), new CoPilotSettings(), new ChestContainer(),
        new StaticAttributesDisplayTextContainer
        {
            Formats =
            [
                new(PowerBoost, StaticAttributeValueDisplayFormat.Plus), new(StaminaReload, StaticAttributeValueDisplayFormat.MinusPercent),
                new(IncomeInterval, StaticAttributeValueDisplayFormat.MinusPercent),
            ],
            Sprites = new Dictionary<StaticAttributeType, Sprite>
            {
                [AccelerationBoost] = Sprite.Named("boost"),
                [TopSpeedBoost] = Sprite.Named("boost"),
                [InstantStamina] = Sprite.Named("stamina"),
                [StaticAttributeType.FreezeStamina] = Sprite.Named("snowflake"),
                [DriveIncome] = Sprite.Named("income"),
                [BulkGold] = Sprite.Named("gold"),
                [InstantGrip] = Sprite.Named("tyres"),
                [StaminaReload] = Sprite.Named("stamina"),
                [AwdBlockerDecrease] = Sprite.Named("drive_4"),
                [PowerBoost] = Sprite.Named("power"),
                [IncomeInterval] = Sprite.Named("money"),
            },
        },
    ];

    [Bindings]
    static void Bind(Container container)
    {
        container.BindAll(new PassiveStaticAttributeTotals());
        container.Bind(new ItemWorkshop());
        container.BindAll(new MetaAttributesValueDataSO(new Dictionary<StaticAttributeType, float>
        {
            [TopSpeedBoost] = 15,
            [DriveIncome] = 2,
            [BulkGold] = 1,
        }));
        // Pairs a perk with the moment that may set it off: top speed for the speed boost, a money
        // spawn for the drive's income. Those marked Passive wait for no such moment.
        container.Bind(new StaticAttributeTriggerConditions(
        [
            new(TopSpeedBoost, TopSpeed), new(DriveIncome, MoneySpawn),
            new(StaminaReload, Passive), new(AwdBlockerDecrease, Passive), new(PowerBoost, Passive), new(IncomeInterval, Passive),
        ]));
        container.Bind(new ItemTierColorContainer(Enum.GetValues<ItemTierType>().ToDictionary(tier => tier, LooksOf)));
        // IconOf has a fallback picture, so a tab that it doesn't name still gets a charm and
        // doesn't throw.
        container.Bind(new TabVisualContainer(
            [.. Enum.GetValues<ItemType>().Select(tab => new TabVisualData(tab, Sprite.Named(IconOf(tab))))]));
        // The elements are chests, so this picks the LookOf that takes a chest, not the one for
        // tiers.
        container.Bind(new ChestVisualHolder([.. Enum.GetValues<DriverChest>().Select(LookOf)]));
    }

    /// <summary>
    /// Others reach these in different ways: the co-pilot button has the timer manager injected,
    /// the developer console resolves the chest manager from the container and finds the inventory
    /// manager in the scene. Taking one out breaks them only when they run.
    /// </summary>
    [Resident(Home.Core)]
    static SceneObject Inventory() => new("Driver's inventory")
    {
        Components = { new InventoryManager(), new ChestManager(), new CoPilotManager(), new CoPilotTimerManager() },
    };

    [Resident(Home.Drive)]
    static SceneObject Perks() => new("Perks")
    {
        Components = { new AttributesManager(), new AttributesTriggerManager(), new StaminaPerks(), new InstantAttributeDisplay() },
    };

    /// <summary>
    /// The picture is looked up while the rows are read, but the reward and its flight are made
    /// anew at each call of their functions. Both the picture and the flight follow from the reward
    /// type, so a new kind needs an entry in DriverChestReward and a picture of that name.
    /// </summary>
    [Rewards]
    static IEnumerable<RewardKind> Chests() =>
        from type in DriverChestReward.Kinds
        let picture = Sprite.Named($"chests/Driver_{DriverChestReward.ChestOf(type)}")
        select new RewardKind(type, picture, () => new DriverChestReward(), () => new DriverChestCurrencyFly(type));

    /// <summary>
    /// The four tiers share one picture and one reward class; only the type tells them apart.
    /// </summary>
    [Rewards]
    static IEnumerable<RewardKind> SingleItems() =>
        from type in new[] { CommonItem, RareItem, EpicItem, LegendaryItem }
        select new RewardKind(type, Sprite.Named("hat"), () => new DriverItemReward());

    static TierVisualData LooksOf(ItemTierType tier)
    {
        // The tier's paint colours the card, popup and button, and its window is the default
        // background. The blueprint's background alone ignores the tier, so plans look the same
        // whether common or mythic.
        var (_, paint) = LookOf(tier);
        return new(
            tier, paint.Top,
            DefaultBG: LookOf(tier).Window,
            SituationBG: new SolidShape(paint, Theme.CardCorner, Theme.Lip),
            BlueprintBG: new Plate(24, Blueprint.Face),
            PopupBG: new Plate(Theme.CardCorner, paint.Face),
            ButtonBG: new SolidShape(paint, Theme.ButtonCorner, Theme.Lip));
    }

    /// <summary>
    /// The enum's name is part of the picture's name, so COMMON needs chests/Driver_COMMON, and
    /// renaming a member means renaming its file. The premium chest has its own picture but the
    /// colours of the legendary tier.
    /// </summary>
    static ChestVisual LookOf(DriverChest chest)
    {
        var look = TierOf(chest);
        return new(chest, Sprite.Named($"chests/Driver_{chest}"), look.Paint.Top, ChestInstaller.ButtonFaceOf(look));
    }
}
