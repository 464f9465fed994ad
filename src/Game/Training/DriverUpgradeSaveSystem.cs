namespace Hairpin.Game;

/// <summary>One level of the training in the saved game.</summary>
[SavedRecord]
public sealed record SerializableDriverUpgradeData(int ID, bool Completed, int ProgressLevel);

/// <summary>Keeps the training in one record.</summary>
public static class DriverUpgradeSaveSystem
{
    const string SaveKey = "DriverUpgradeData";

    public static void SaveDriverUpgradeDatas(List<DriverUpgrade> upgradeDataList) =>
        SaveSystem.Save(SaveKey,
            upgradeDataList.ConvertAll(level => new SerializableDriverUpgradeData(level.levelId, level.completed, level.progressLevel)));

    public static List<SerializableDriverUpgradeData> LoadDriverUpgradeDatas() =>
        SaveSystem.LoadList<SerializableDriverUpgradeData>(SaveKey);
}
