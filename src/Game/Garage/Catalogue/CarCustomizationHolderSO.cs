/*
 * Looks up a car type's catalogue in the dictionary it was given, with null for a type that has
 * none.
 */
namespace Hairpin.Game;

/// <summary>Finds what a car body can wear.</summary>
public sealed class CarCustomizationHolderSO(IReadOnlyDictionary<CarType, CarCustomizationSO> cars) : IExcelDataSO
{
    public IReadOnlyDictionary<CarType, CarCustomizationSO> Cars => cars;

    public string SheetName => "CarCustomizationHolder";

    public CarCustomizationSO? GetCarCustomization(CarType carType) => cars.GetValueOrDefault(carType);
}
