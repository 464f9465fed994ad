namespace Hairpin.Game;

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
