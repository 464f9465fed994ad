namespace Hairpin.Game;

/// <summary>The conventions by which keyed assets are named and measured.</summary>
public static class Extensions
{
    const float BytesInMegabyte = 1 << 20;

    /// <summary>Splits a container path at its first hyphen. A path without one names both.</summary>
    public static (string Collection, string Container) GetKeys(this string path) => Halves(path, '-');

    /// <summary>Splits an address such as "MountainRoads-RoadSets/RP_01" at its first slash.</summary>
    public static (string Container, string Key) SplitAddress(this string address) => Halves(address, '/');

    /// <summary>The pool key of an instance: its name up to the first underscore.</summary>
    public static string GetAssetKey(this SceneObject instance) => instance.Name.Split('_', 2)[0];

    public static bool IsDefault<T>(this T value) => EqualityComparer<T>.Default.Equals(value, default);

    public static float BytesToMegabytes(this long bytes) => bytes / BytesInMegabyte;

    static (string, string) Halves(string text, char separator)
    {
        var parts = text.Split(separator, 2);
        return (parts[0], parts[^1]);
    }
}
