namespace Hairpin.Game.ChestSystem;

/// <summary>
/// Decides what a chest of car parts gives, and gives it: the parts belong to the current car, and the bolts to the player, before anybody
/// sees a card.
/// </summary>
public sealed class ChestOpener
{
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject] ICarModificationProvider _cars = null!;
    [Inject] IFeatureDataProvider _features = null!;
    [Inject] ICustomizationTierXpDtabaseProvider _worth = null!;

    /// <summary>Bolts are good for nothing before there are cards to buy.</summary>
    bool GivesBolts => _features.IsFeatureUnlocked(FeatureType.CardUpgrade);

    /// <summary>Those of the chest itself, beside what parts are worth that the car has already.</summary>
    public double BoltsIn(ChestBase chest) =>
        GivesBolts ? Math.Round((double)(EventManager.GetCardEffectValue(CardUpgradeType.BoltBoost) * chest.upgradeAmount)) : 0;

    /// <summary>Writes what a chest surely holds: "1 part", and the bolts where it gives any.</summary>
    public void Describe(ChestBase chest, Text text)
    {
        var bolts = BoltsIn(chest);
        if (bolts > 0) text.SetTerm("ChestScreen/PartsAndBolts", chest.rewardCount, bolts);
        else text.SetTerm("Generic/Items", chest.rewardCount);
    }

    /// <summary>Draws the cards of one chest, the common ones first and the bolts last, and gives what is on them.</summary>
    /// <param name="manipulated">The first card is drawn from better ranges.</param>
    /// <param name="isExtraItem">There is one card more than usual.</param>
    public List<CustomizationCardData> GetRewards(ChestBase chest, bool manipulated, out bool isExtraItem)
    {
        isExtraItem = CardLuck.Wins(CardUpgradeType.DropCount);
        List<CustomizationCardData> cards = [];
        if (_levels.GetCurrentLevelData() is { } level && _cars.GetSelectedCarCustomization(level.CarType) is { } catalogue)
        {
            var draw = new Draw(chest, catalogue, _cars.GetCustomizationState(level), level.CarVariantType);
            for (var left = chest.rewardCount + (isExtraItem ? 1 : 0); left > 0 && draw.TryGenerateReward(manipulated, out var item, out var isNew); left--)
            {
                manipulated = false;
                if (isNew) Announce(item, level);
                cards.Add(new(ChestCardType.Customization, item, !isNew, isNew || !GivesBolts ? 0 : _worth.GetXPForTier(item.CustomizationTierType)));
            }
            _cars.SaveCustomizationData(level);
        }
        cards = [.. cards.OrderBy(card => card.Item!.CustomizationTierType)];
        if (isExtraItem && cards.Count > 0)
        {
            var marked = Chance.Range(0, cards.Count);
            cards[marked] = cards[marked] with { isExtraItem = true };
        }
        var bolts = BoltsIn(chest);
        if (bolts > 0) cards.Add(new(ChestCardType.Currency, amount: bolts));

        var all = cards.Sum(card => card.amount);
        if (all > 0) RewardFactory.Grant(RewardType.UpgradeCurrency, all);
        return cards;
    }

    /// <summary>Where the part can be put on already, the garage points at it.</summary>
    void Announce(CustomizationItemBase item, LevelData level)
    {
        if (!_cars.IsTuningCompleted(item.CustomizationType)) return;

        EventManager.NotifyGarageButton(_levels.GetCurrentLevelID(), _levels.GetCurrentLevelMode());
        EventManager.NotifyTab(item.CustomizationType, _levels.GetCurrentLevelID(), level.CarType, _levels.GetCurrentLevelMode());
    }

    /// <summary>The draw of one chest's parts.</summary>
    sealed class Draw(ChestBase chest, CarCustomizationSO catalogue, CarCustomizationState look, CarVariantType variant)
    {
        /// <summary>The slots of each tier in which something new may still be found.</summary>
        readonly Dictionary<CustomizationTierType, List<CustomizationType>> _typesByTier = [];

        /// <summary>False if no chest has anything for this car.</summary>
        public bool TryGenerateReward(bool manipulated, out CustomizationItemBase item, out bool isNew)
        {
            var chances = manipulated && chest.manipulatedDatas is { } better ? better : chest.rewardDatas;
            var found = Scripted() ?? Find(NearestTier(chances.Draw(CustomizationTierType.Common)));
            (item, isNew) = (found!, found is not null && !look.IsUnlocked(found));
            if (!isNew) return found is not null;

            look.UnlockItem(item);
            look.SetNotification(item, true);
            return true;
        }

        /// <summary>The first chests of a car hold certain parts. What is meant for another car of that body isn't for this one.</summary>
        CustomizationItemBase? Scripted()
        {
            if (!catalogue.manipulateChest || catalogue.ManipulationId >= catalogue.manipulations.Count) return null;

            var next = catalogue.manipulations.Where(script => script.Variant == variant)
                .Select(script => catalogue.GetItem(script.CustomizationType, script.ObjectID))
                .FirstOrDefault(item => item is not null && !look.IsUnlocked(item));
            if (next is not null) catalogue.ManipulationId++;
            return next;
        }

        /// <summary>That tier, unless nothing of it exists for this car.</summary>
        CustomizationTierType NearestTier(CustomizationTierType tier) =>
            Enum.GetValues<CustomizationTierType>()[1..].OrderBy(other => Math.Abs(other - tier)).FirstOrDefault(other => TypesOf(other).Count > 0);

        /// <summary>A part that the car doesn't have, from any slot; if it has them all, any of them.</summary>
        CustomizationItemBase? Find(CustomizationTierType tier)
        {
            if (!_typesByTier.TryGetValue(tier, out var types)) _typesByTier[tier] = types = TypesOf(tier);
            while (types.Count > 0)
            {
                var type = types.GetRandom();
                if (look.GetRandomLockedItemByTier(type, tier) is { } missing) return missing;
                types.Remove(type);
            }
            return TypesOf(tier) is { Count: > 0 } all ? catalogue.GetCustomization(all.GetRandom())!.GetRandomItemByTier(tier, variant) : null;
        }

        /// <summary>On a weekend event's mountain nobody carries a flag.</summary>
        List<CustomizationType> TypesOf(CustomizationTierType tier) =>
            catalogue.GetAvailableCustomizationTypes(tier, variant).FindAll(type => type != CustomizationType.Flag || !EventManager.WeekendEventLoaded);
    }
}
