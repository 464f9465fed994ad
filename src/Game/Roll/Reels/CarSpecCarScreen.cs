namespace Hairpin.Game;

/// <summary>The reel of cars.</summary>
public sealed class CarSpecCarScreen : CarSpecReel
{
    IReadOnlyList<CarEntry> _cars = [];

    public void PopulateFromData(RollScreenDataSO data, CarType target)
    {
        _cars = data.cars;
        if (_cars.Count > 0) Initialize([.. _cars.Select(car => car.sprite)], Math.Max(_cars.ToList().FindIndex(car => car.carType == target), 0));
    }

    protected override void Fill(CarSpecStateTypeObject slot, int entry) => slot.Show(_cars[entry].sprite);
}
