namespace Hairpin.Content;

/// <summary>Places what reaches outside the game, and binds the A/B switches that it decides.</summary>
static class SdkResidents
{
    [Bindings(order: -90)]
    static void Bind(Container container)
    {
        var configuration = container.Bind(SDKConfiguration.Load());
        container.Bind(new VelloranMono(configuration, AnalyticsTable.Create(container.Resolve<ParameterRegistry>())));
        container.BindAll<CarOrderAb>();
        container.BindAll<ChestIntIntervalAb>();
        container.BindAll<RaceVariantAB>();
        container.BindAll<RollScreenAb>();
        container.BindAll<LocalizationAb>();
        container.BindAll<RewardedAb>();
        container.BindAll<RoadQuestAb>();
    }

    [Resident(Home.Core)]
    static SceneObject Sdk() => new("Sdk") { Components = { Container.Current.Resolve<VelloranMono>(), new EventFile() } };

    [Resident(Home.Managers)]
    static SceneObject Statistics() => new("Statistics") { Components = { new PlaytimeTracker(), new AnalyticsEventInitializer() } };
}
