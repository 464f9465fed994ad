namespace Hairpin.Content;

/// <summary>Places what reaches outside the game.</summary>
static class SdkResidents
{
    [Bindings(order: -90)]
    static void Bind(Container container)
    {
        container.Bind(new VelloranMono(container.Bind(SDKConfiguration.Load())));
        container.Bind(AnalyticsTable.Create(container.Resolve<ParameterRegistry>()));
        container.BindAll<TransactionReport>();

        // A desktop has none of the outside services. These write down what they are told.
        var journal = container.Bind(new ServiceJournal());
        container.Bind<ICrashReportingService>(new LocalAnalytics(SdkType.FirebaseSdk, journal), nameof(SdkType.FirebaseSdk));
        container.Bind<IAnalyticsService>(new LocalAnalytics(SdkType.GameAnalyticsSdk, journal), nameof(SdkType.GameAnalyticsSdk));
        container.Bind<IAnalyticsService>(new LocalAnalytics(SdkType.BytebrewSdk, journal), nameof(SdkType.BytebrewSdk));
        container.Bind<IAttributionService>(new LocalAttribution(journal));
        container.Bind<ISocialService>(new LocalSocial(journal));
        container.Bind<IStoreReview>(new LocalStoreReview(journal));
    }

    [Resident(Home.Core)]
    static SceneObject Dispatcher() => VelloranThreadDispatcher.Initialize();

    [Resident(Home.Core)]
    static SceneObject Sdk() => new("Sdk")
    {
        Components = { new EventFile(), new TamberBootStrap(), Container.Current.Resolve<VelloranMono>(), new SDKController() },
    };

    [Resident(Home.Managers)]
    static SceneObject Statistics() => new("Statistics")
    {
        Components = { new PlaytimeTracker(), new AnalyticsEventInitializer(), new AbGroupAnalyticsAttacher() },
    };
}
