using System.Globalization;

namespace Hairpin.Desktop;

/// <summary>Written as 540x960.</summary>
readonly record struct WindowSize(int Width, int Height)
{
    public static readonly WindowSize Usual = new(540, 960), Smallest = new(180, 320), Largest = new(8192, 8192);

    public static WindowSize? TryParse(string text) =>
        text.Split('x') is [var first, var second]
        && int.TryParse(first, CultureInfo.InvariantCulture, out var width) && width >= Smallest.Width && width <= Largest.Width
        && int.TryParse(second, CultureInfo.InvariantCulture, out var height) && height >= Smallest.Height && height <= Largest.Height
            ? new WindowSize(width, height)
            : null;

    public override string ToString() => $"{Width}x{Height}";
}
