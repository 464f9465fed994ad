namespace Hairpin.Engine.Tests;

public class NoiseTests
{
    [Fact]
    public void Noise_is_smooth_stays_in_its_range_and_uses_most_of_it()
    {
        float[] line = [.. Enumerable.Range(-20_000, 40_000).Select(step => Maths.PerlinNoise(step * 0.01f, step * 0.0037f))];

        Assert.All(line, value => Assert.InRange(value, 0, 1));
        Assert.True(line.Min() < 0.15f && line.Max() > 0.85f);
        Assert.Equal(0.5f, line.Average(), 0.03f);
        Assert.All(line.Zip(line.Skip(1)), pair => Assert.Equal(pair.First, pair.Second, 0.03f));
    }
}
