namespace Hairpin.Game;

/// <summary>A version such as "0.1.0", and the number of its build.</summary>
public readonly record struct VersionInfo(string BuildVersion, string BuildNumber);

/// <summary>The version that Directory.Build.props gave this build.</summary>
public static class VersionInfoService
{
    public static VersionInfo GetVersionInfo()
    {
        var version = typeof(VersionInfoService).Assembly.GetName().Version!;
        return new(version.ToString(3), FormattableString.Invariant($"{version.Revision}"));
    }
}
