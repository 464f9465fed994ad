namespace Hairpin.Content;

/// <summary>The driver's training, and what its sheet may hold.</summary>
static class TrainingBindings
{
    public static string IconOf(DriverUpgradeType type) => type == DriverUpgradeType.TopSpeed ? "power" : "stamina";

    [DataAssets]
    static IEnumerable<IExcelDataSO> Levels() => [new DriverUpgradeDatabaseSO()];

    [Bindings]
    static void Bind(Container container) => container.BindAll(new DriverUpgradeMappingSO(
        Enum.GetValues<DriverUpgradeType>().ToDictionary(type => type, Sprite (type) => Sprite.Named(IconOf(type)))));

    [Resident(Home.Core)]
    static SceneObject Manager() => new SceneObject("Training").With(new DriverUpgradeManager());

    [SheetCheck]
    static void Check(CrestwayData data)
    {
        foreach (var (index, row) in data.DriverUpgradeData.Index())
        {
            if (row.LevelID != index + 1) throw Sheet.Fault(row, nameof(row.LevelID), $"level {index + 1} must come here");
            if (row.UpgradeType is not (DriverUpgradeType.TopSpeed or DriverUpgradeType.StaminaReload))
                throw Sheet.Fault(row, nameof(row.UpgradeType),
                    $"the drive doesn't ask for {row.UpgradeType}; it asks for TopSpeed and StaminaReload");
            Sheet.RequireAbove(0, row, nameof(row.UpgradeMultiplier), row.UpgradeMultiplier);
            Sheet.RequireNotNegative(row, nameof(row.UpgradeCost), row.UpgradeCost);
        }
        if (data.DriverUpgradeData.Count < DriverUpgradeManager.LastLevel)
            throw new ReadableException($"content/sheets/DriverUpgradeData.csv needs {DriverUpgradeManager.LastLevel} levels: the training shows so many.");
    }
}
