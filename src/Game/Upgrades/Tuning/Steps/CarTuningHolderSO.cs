/*
 * Looks up a car's tuning steps in two stages, by body in the dictionary given to the constructor
 * and then by variant in the CarTuningSO found there; a miss at either stage gives null.
 */
namespace Hairpin.Game;

/// <summary>Finds the tuning steps of a car; none for one that has no tuning.</summary>
public interface ICarTuningHolderProvider
{
    CarTuningSO? GetCarTuning(CarType carType);
    TuningItems? GetCarTuningItems(CarType carType, CarVariantType variantType);
}

/// <inheritdoc cref="ICarTuningHolderProvider"/>
public sealed class CarTuningHolderSO(IReadOnlyDictionary<CarType, CarTuningSO> tunings) : ICarTuningHolderProvider, IExcelDataSO
{
    public string SheetName => "CarTuningHolder";

    public CarTuningSO? GetCarTuning(CarType carType)
    {
        if (tunings.TryGetValue(carType, out var tuning)) return tuning;

        CustomizationLogger.LogWarning($"No tuning found for CarType: {carType}");
        return null;
    }

    /// <summary>
    /// An unknown body is logged by GetCarTuning; a known body without this variant gives null
    /// silently.
    /// </summary>
    public TuningItems? GetCarTuningItems(CarType carType, CarVariantType variantType) =>
        GetCarTuning(carType)?.GetTuningItems(variantType);
}
