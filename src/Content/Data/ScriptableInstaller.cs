namespace Hairpin.Content;

/// <summary>Binds the sheets and the data assets that are filled from them.</summary>
static class ScriptableInstaller
{
    /// <summary>First of all, so that a bad cell stops the start before anything is saved.</summary>
    [Bindings(order: -1000)]
    static void Bind(Container container)
    {
        var sheets = container.Bind(GameSheets.Data);
        container.BindAll(new GameSettingsSO(GameSheets.Settings));
        var assets = container.Bind(ExcelDataLoader.Discover());
        foreach (var asset in assets.RegisteredDataSOs) container.BindAll(asset);
        assets.LoadData(sheets);

        container.Bind(new AddressableKeyMapperSO(new Dictionary<AddressableAssetType, string>
        {
            [AddressableAssetType.CarBmw] = KeyOf(CarType.PS_003),
            [AddressableAssetType.CarAudi] = KeyOf(CarType.PS_008),
            [AddressableAssetType.EnvHighway] = $"{RoadSetPrefabLoader.ContainerKey}/RP_02",
        }));
        container.BindAll<FeatureDataSO>();
        container.BindAll<GameLoopSettingsSO>();
        container.BindAll<LevelSettingsProvider>();
        container.Bind(new SavedPower());
    }

    static string KeyOf(CarType type)
    {
        var (container, key) = PlayerCarKeysHolder.GetPlayerCarKeys(type);
        return $"{container}/{key}";
    }

    [DataAssets]
    static IEnumerable<IExcelDataSO> RoadAndCars() =>
    [
        new LevelDatabaseSO(), new LevelSettingsSO(), new LevelUpgradeSettingsSO(), new AllMountainsSO(),
        new HillCompleteRewardsSO(), new MountainCompleteRewardsSO(), new RaceFunnelSO(), new LevelRewardsSO(),
    ];
}
