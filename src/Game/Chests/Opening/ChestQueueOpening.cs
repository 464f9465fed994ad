namespace Hairpin.Game.ChestSystem;

/// <summary>The cards that are shown together: those of one chest, or of all that were opened at once.</summary>
/// <param name="Type">The best of the chests.</param>
public sealed record OpenedChests(ChestType Type, int Count, IReadOnlyList<CustomizationCardData> Cards)
{
    /// <summary>The bolts on them, which the player has already.</summary>
    public double Bolts => Cards.Sum(card => card.amount);
}

/// <summary>
/// Takes chests out of the queue and gives what they hold, both in one frame: whoever ends the game while he looks at the cards loses
/// nothing, and no chest opens twice.
/// </summary>
public sealed class ChestQueueOpening
{
    [Inject] ChestManager _chestManager = null!;
    [Inject] IChestCollectionProvider _chestCollectionProvider = null!;
    [Inject] ChestOpener _rewardProvider = null!;
    [Inject] ICarModificationProvider _cars = null!;
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject("chestType")] GenericParameter<string> _chestType = null!;
    [Inject("chestTier")] GenericParameter<string> _chestTier = null!;
    [Inject("carChestCount")] GenericParameter<int> _carChestCount = null!;
    [Inject("chDropPlace")] GenericParameter<string> _chDropPlace = null!;
    [Inject("chRw")] GenericParameter<string> _chRw = null!;

    /// <summary>The oldest one.</summary>
    /// <returns>What is shown one after the other: first everything, then once more what a card has doubled.</returns>
    public List<OpenedChests> OpenNext() => Open(_chestManager.GetQueue()[..1], _chestManager.RemoveChest);

    /// <summary>All that wait, together.</summary>
    /// <inheritdoc cref="OpenNext"/>
    public List<OpenedChests> OpenAll() => Open(_chestManager.GetQueue(), _chestManager.ClearChests);

    List<OpenedChests> Open(List<QueuedChest> chests, Action takeOut)
    {
        List<OpenedChests> opened = [Roll(chests)];
        var others = chests.FindAll(chest => !chest.HadItsLuck);
        if (others.Count > 0 && CardLuck.CheckDoubleChestChance()) opened.Add(Roll(others));
        takeOut();
        foreach (var chest in chests)
        {
            SendChestUnlockedEvent(chest);
            EventManager.OnChestOpeningCompleted?.Invoke(chest.Type);
        }
        SaveSystem.SaveCommonParameterAssets();
        return opened;
    }

    /// <summary>Of several chests the best parts come first, and all bolts are on one card.</summary>
    OpenedChests Roll(List<QueuedChest> chests)
    {
        var cards = chests.SelectMany(Roll).ToList();
        NotifyTabs(cards);
        if (chests.Count > 1)
        {
            var bolts = cards.Where(card => card.CardType == ChestCardType.Currency).Sum(card => card.amount);
            cards = [.. cards.Where(card => card.Item is not null).OrderByDescending(card => card.Item!.CustomizationTierType)];
            if (bolts > 0) cards.Add(new(ChestCardType.Currency, amount: bolts));
        }
        return new(chests.Max(chest => chest.Type), chests.Count, cards);
    }

    List<CustomizationCardData> Roll(QueuedChest chest) => _rewardProvider.GetRewards(
        _chestCollectionProvider.GetChest(ChestContentType.Customization, chest.Type)!, chest.Manipulated, out _);

    /// <summary>Leaves word for the garage that there is something new.</summary>
    void NotifyTabs(List<CustomizationCardData> cards)
    {
        if (_levels.GetCurrentLevelData() is not { } level) return;

        var openTabs = _cars.GetSelectedCarCompletedTuningItems(level).Where(step => step.UnlockTab).Select(step => step.Type).ToHashSet();
        foreach (var type in cards.Select(card => card.Item?.CustomizationType).OfType<CustomizationType>().Distinct())
        {
            Preferences.SetInt($"NotifyTabArcade{level.LevelID}{type}", 1);
            if (!openTabs.Contains(type)) continue;
            Preferences.SetInt($"TuningButtonNotify{level.LevelID}", 1);
            Preferences.SetInt($"NotifyCustomizationTab{level.LevelID}", 1);
        }
    }

    void SendChestUnlockedEvent(QueuedChest chest)
    {
        _chestType.Value = "carChest";
        _chestTier.Value = GameUtilities.GetChestName(chest.Type, firstLetterUpperCase: false);
        _carChestCount.Value++;
        _chDropPlace.Value = GameUtilities.ToCamelCase($"{chest.Drop}");
        _chRw.Value = chest.IsRewarded ? "yes" : "no";
        VelloranAPI.TrackEvent("chestUnl");
    }
}
