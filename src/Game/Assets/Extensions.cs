namespace Hairpin.Game;

/// <summary>The conventions by which keyed assets are named and measured.</summary>
public static class Extensions
{
    const float BytesInMegabyte = 1 << 20;

    /// <summary>Splits a container path at its first hyphen. A path without one names both.</summary>
    public static (string Collection, string Container) GetKeys(this string path)
    {
        var parts = path.Split('-', 2);
        return (parts[0], parts[^1]);
    }

    /// <summary>The pool key of an instance: its name up to the first underscore.</summary>
    public static string GetAssetKey(this SceneObject instance) => instance.Name.Split('_', 2)[0];

    public static bool IsDefault<T>(this T value) => EqualityComparer<T>.Default.Equals(value, default);

    public static float BytesToMegabytes(this long bytes) => bytes / BytesInMegabyte;
}
