using Hairpin.Pace;

namespace Hairpin.Play.Tests;

public class PaceTests
{
    [Fact]
    public void The_first_mountain_keeps_its_pace()
    {
        var cars = Climb.Of(mountain: 1, Temper.Ordinary).ToList();

        Assert.Empty(cars.SelectMany(Aims.MissedBy));
        Assert.Equal([1, 2, 3, 4], cars.Select(car => car.Level));
    }

    [Theory]
    [InlineData(KeyTuningVariant.A, 1, 2)]
    [InlineData(KeyTuningVariant.B, 1, 2)]
    [InlineData(KeyTuningVariant.B, 2, 1)]
    public void Where_tuning_costs_keys_the_first_cars_last_as_long(KeyTuningVariant keys, int mountain, int count)
    {
        var cars = Climb.Of(mountain, Temper.Average, count, keys).ToList();

        Assert.All(cars, car => Assert.True(car.Arrived));
        Assert.All(cars, car => Assert.InRange(car.Seconds / CarRecord.WantedSeconds(car.Level), 0.75, 1.25));
    }
}
