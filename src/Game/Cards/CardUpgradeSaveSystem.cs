namespace Hairpin.Game;

/// <summary>How far a card is, as it is saved.</summary>
[SavedRecord]
public sealed record SerializableCardUpgradeData(int typeId, int Level, int CurrentProgress, bool hasNotif);

/// <summary>How far the collection is, as it is saved.</summary>
[SavedRecord]
public sealed record SerializableCardCollectionData(int Level, int Progress);

/// <summary>Keeps the cards and their collection in two records.</summary>
public static class CardUpgradeSaveSystem
{
    const string CardsKey = "CardUpgradeData";
    const string CollectionKey = "CardCollectionData";

    public static void SaveCardUpgradeDatas(IReadOnlyDictionary<CardUpgradeType, CardUpgradeData> cards)
    {
        var records = from card in cards.Values
                      select new SerializableCardUpgradeData((int)card.upgradeType, card.level, card.currentProgress, card.hasNotif);
        SaveSystem.Save(CardsKey, records.ToList());
    }

    public static void SaveCardCollectionData(int level, int progress) =>
        SaveSystem.Save(CollectionKey, new SerializableCardCollectionData(level, progress));

    public static List<SerializableCardUpgradeData> LoadCardUpgradeDatas() =>
        SaveSystem.LoadList<SerializableCardUpgradeData>(CardsKey);

    public static SerializableCardCollectionData LoadCardCollectionData() =>
        SaveSystem.Load<SerializableCardCollectionData>(CollectionKey) ?? new(1, 0);
}
