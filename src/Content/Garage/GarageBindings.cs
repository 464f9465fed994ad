/*
 * Registers what the garage's looks and tuning need and opens them to developers. Bind fills the
 * container; Parts later resolves the same CarModificationSettingsSO from it and flips its test
 * switch; CarsAndPrices hands out the shared catalogue and the tuning costs as data assets.
 */
namespace Hairpin.Content;

/// <summary>The services behind the cars' looks and tuning.</summary>
static class GarageBindings
{
    [Bindings(order: 1)]
    static void Bind(Container container)
    {
        // The registry must be bound before this runs, and must hold both parameters named below.
        var parameters = container.Resolve<ParameterRegistry>();
        container.BindAll(new CarModificationSettingsSO
        {
            commonParameterAssetsToDelete = [parameters["ReachedMaxEventLevelID"], parameters["CurrentRoadQuestWeekend"]],
        });
        container.BindAll(new CustomizationCameraTransformSettingsHolderSO());
        container.Bind(new TuningShop());
    }

    /// <summary>
    /// Both lambdas hold the same settings object, so the row shows the switch's new value as soon
    /// as it is read again.
    /// </summary>
    [DevPage("Cars")]
    static IEnumerable<DevRow> Parts()
    {
        var settings = Container.Current.Resolve<CarModificationSettingsSO>();
        return
        [
            new("The garage lends all parts", () => settings.testCustomization,
                new DevAction("switch", () => settings.testCustomization = !settings.testCustomization)),
        ];
    }

    [DataAssets]
    static IEnumerable<IExcelDataSO> CarsAndPrices() =>
        [CarCatalogue.Shared.Customizations, CarCatalogue.Shared.Tunings, new TuningCostHolderSO()];
}
