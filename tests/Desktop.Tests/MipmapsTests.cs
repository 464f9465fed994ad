/*
 * Checks with small masks, worked out by hand, that each further level holds the means of
 * neighbours in the level before.
 */
namespace Hairpin.Desktop.Tests;

public class MipmapsTests
{
    /// <summary>
    /// Width 5 halves to 2: 20 is the mean of 10 and 30, 60 that of 50 and 70, and the 255 between
    /// them leaves no trace.
    /// </summary>
    [Theory]
    [InlineData(4, 2, new byte[] { 0, 40, 200, 200, 80, 40, 100, 100 }, new byte[] { 40, 150, 95 })]
    [InlineData(5, 1, new byte[] { 10, 30, 255, 50, 70 }, new byte[] { 20, 60, 40 })]
    [InlineData(1, 4, new byte[] { 10, 30, 50, 70 }, new byte[] { 20, 60, 40 })]
    public void A_mask_of_any_shape_is_halved_down_to_one_pixel_and_stays_white(int width, int height, byte[] mask, byte[] smaller)
    {
        var pixels = new Mipmaps().Of(new Texture(width, height, mask), out var levels).ToArray().Chunk(4).ToList();

        Assert.Equal(3, levels);
        Assert.Equal([.. mask, .. smaller], pixels.Select(pixel => pixel[3]));
        Assert.All(pixels, pixel => Assert.Equal([255, 255, 255], pixel[..3]));
    }
}
