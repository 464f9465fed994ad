namespace Hairpin.Game;

// Values of the installation, not of the saved game: a small file for each key, in the data folder.
public sealed partial class VelloranMono
{
    /// <summary>"1" for the real services, "0" for their sandboxes.</summary>
    public const string EnvironmentKey = "VelloranEnvironment";

    const string FirstBootKey = "Velloran_FirstBoot";

    public static string GetKeyPath(string key) => KeyFile.PathOf("VelloranLocal", key);

    public static bool HasKey(string key) => File.Exists(GetKeyPath(key));

    public static string GetString(string key, string defaultValue) => KeyFile.Read(GetKeyPath(key)) ?? defaultValue;

    public static void SetString(string key, string value) => KeyFile.Write(GetKeyPath(key), value);

    public static void DeleteKey(string key) => File.Delete(GetKeyPath(key));

    internal static bool GetIsFirstSession() => bool.TryParse(GetString(FirstBootKey, bool.TrueString), out var isFirst) && isFirst;

    internal static void SetIsFirstSession(bool value) => SetString(FirstBootKey, value.ToString());

    static void EndFirstSession()
    {
        if (GetIsFirstSession()) SetIsFirstSession(false);
    }
}
