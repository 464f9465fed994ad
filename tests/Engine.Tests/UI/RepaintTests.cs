namespace Hairpin.Engine.Tests;

public class RepaintTests
{
    static readonly Color Red = new(0.9f, 0.2f, 0.1f), Blue = new(0.1f, 0.3f, 0.8f);

    public static TheoryData<string, Color, Color> Pixels => new()
    {
        { "the paint", Red, Blue },
        { "in the shade", new(0.45f, 0.1f, 0.05f), new(0.05f, 0.15f, 0.4f) },
        { "with a highlight", new(0.95f, 0.6f, 0.55f), new(0.55f, 0.65f, 0.9f) },
        { "at the picture's edge", new(0.45f, 0.1f, 0.05f, 0.5f), new(0.05f, 0.15f, 0.4f, 0.5f) },
        { "a tyre", new(0.2f, 0.2f, 0.2f), new(0.2f, 0.2f, 0.2f) },
        { "a green door", new(0.1f, 0.7f, 0.2f), new(0.1f, 0.7f, 0.2f) },
    };

    [Theory, MemberData(nameof(Pixels))]
    public void Only_the_paint_gets_another_colour_with_its_light_and_shade(string what, Color before, Color after)
    {
        byte[] pixel = [.. Bytes(before)];
        new Repaint(Red, Blue).Apply(pixel);
        Assert.All(Bytes(after).Zip(pixel), channel => Assert.True(Math.Abs(channel.First - channel.Second) <= 2, $"{what}: {string.Join(' ', pixel)}"));
    }

    static IEnumerable<byte> Bytes(Color color) => new[] { color.R, color.G, color.B, color.A }.Select(channel => (byte)MathF.Round(255 * channel));
}
