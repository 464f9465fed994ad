/*
 * Plays loops of 1000 pictures against PictureRate in calculated seconds, without a clock or a
 * window, so each run gives the same numbers. One test imitates a card that waits for the monitor,
 * the other a card that doesn't.
 */
namespace Hairpin.Desktop.Tests;

public class PictureRateTests
{
    [Theory]
    [InlineData(50, 60, 1)]
    [InlineData(60, 60, 1)]
    [InlineData(75, 60, 1)]
    [InlineData(100, 60, 1)]
    [InlineData(120, 60, 1)]
    [InlineData(144, 60, 1)]
    [InlineData(165, 60, 1)]
    [InlineData(240, 60, 2)]
    [InlineData(360, 60, 3)]
    [InlineData(61, 30, 2)]
    [InlineData(144, 30, 5)]
    public void Every_picture_stands_equally_long(int monitor, int asked, int refreshes)
    {
        // A card shows what was drawn at the monitor's next refresh, and keeps the game waiting until then. The first pictures find the beat.
        var drawing = new Random(1);
        double now = 0, begun = 0, shown = 0;
        for (var picture = 0; picture < 1000; picture++)
        {
            begun = now = Math.Max(now, PictureRate.NextFrame(begun, asked, monitor));
            // Drawing takes 0.1 to 0.8 of the time a picture is to stand: at 144 Hz and 5
            // refreshes, 3.5 to 27.8 ms.
            now += (0.1 + 0.7 * drawing.NextDouble()) * refreshes / monitor;
            now = Math.Max(now, PictureRate.NextPicture(shown, asked, monitor));
            now = Math.Ceiling(now * monitor) / monitor;
            if (picture > 50) Assert.Equal(refreshes, (now - shown) * monitor, tolerance: 0.001);
            shown = now;
        }
    }

    [Fact]
    public void A_card_that_does_not_wait_for_the_monitor_is_hardly_quicker()
    {
        double now = 0;
        // Only NextFrame holds the loop back here, so 1000 / now is its pictures per second.
        for (var picture = 0; picture < 1000; picture++) now = PictureRate.NextFrame(now, 60, 144);

        Assert.InRange(1000 / now, 144, 165);
    }
}
