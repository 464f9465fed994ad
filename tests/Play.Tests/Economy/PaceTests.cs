using Hairpin.Pace;

namespace Hairpin.Play.Tests;

public class PaceTests
{
    [Fact]
    public void The_first_mountain_keeps_its_pace()
    {
        var cars = Climb.Of(mountain: 1, Temper.Average);

        Assert.Empty(cars.SelectMany(Aims.MissedBy));
        Assert.Equal([1, 2, 3, 4], cars.Select(car => car.Level));
    }
}
