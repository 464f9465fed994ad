/*
 * Hands the base reel a list of cars, whose pictures it asks for by index through Fill.
 */
namespace Hairpin.Game;

/// <summary>The reel of cars.</summary>
public sealed class CarSpecCarScreen : CarSpecReel
{
    IReadOnlyList<CarEntry> _cars = [];

    public void PopulateFromData(RollScreenDataSO data, CarType target)
    {
        // Must precede Initialize, which already calls Fill.
        _cars = data.cars;
        Initialize(_cars.Count, _cars.ToList().FindIndex(car => car.carType == target));
    }

    protected override void Fill(CarSpecStateTypeObject slot, int entry) => slot.Show(_cars[entry].sprite);
}
