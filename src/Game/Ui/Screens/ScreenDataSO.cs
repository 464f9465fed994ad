namespace Hairpin.Game;

/// <summary>How one screen is shown.</summary>
/// <param name="Key">Its template in <see cref="ProjectBuilder.UiAssets"/>.</param>
/// <param name="IsPopup">It lies over the main screen instead of replacing it.</param>
/// <param name="DestroyOnDisable">It is built anew for every request.</param>
/// <param name="OverridePopups">As a popup it first hides all others.</param>
public sealed record ScreenSettings(string Key, bool IsPopup = false, bool DestroyOnDisable = false, bool OverridePopups = false);

/// <summary>Knows all screens.</summary>
public interface IScreenDataProvider
{
    IReadOnlyDictionary<ScreenType, ScreenSettings> GetScreens();
}

/// <inheritdoc cref="IScreenDataProvider"/>
public sealed class ScreenDataSO(IReadOnlyDictionary<ScreenType, ScreenSettings> screenKeys) : IScreenDataProvider
{
    public IReadOnlyDictionary<ScreenType, ScreenSettings> GetScreens() => screenKeys;
}
