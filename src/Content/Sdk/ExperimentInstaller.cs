namespace Hairpin.Content;

/// <summary>The A/B switches, which the remote values decide.</summary>
static class ExperimentInstaller
{
    [Bindings(order: -90)]
    static void InstallBindings(Container container)
    {
        container.BindAll<CarOrderAb>();
        container.BindAll<ChestIntIntervalAb>();
        container.BindAll<RaceVariantAB>();
        container.BindAll<RollScreenAb>();
        container.BindAll<LocalizationAb>();
        container.BindAll<RewardedAb>();
        container.BindAll<RoadQuestAb>();
    }
}
