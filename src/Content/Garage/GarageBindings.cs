namespace Hairpin.Content;

/// <summary>The services behind the cars' looks and tuning.</summary>
static class GarageBindings
{
    [Bindings(order: 1)]
    static void Bind(Container container)
    {
        container.Bind(CarCatalogue.Shared.Customizations);
        container.BindAll(CarCatalogue.Shared.Tunings);
        container.BindAll(new CarModificationSettingsSO());
        container.BindAll(new TuningCloseUps());
        container.Bind(new TuningShop());
        container.BindAll(new TuningCostHolderSO()).LoadFromRawData(container.Resolve<CrestwayData>());
    }
}
