namespace Hairpin.Content;

/// <summary>Marks the template of a screen, and is its row in the table of screens.</summary>
public sealed class ScreenAttribute(ScreenType type) : AssetAttribute(ProjectBuilder.UiAssets, type.ToString())
{
    public ScreenType Type { get; } = type;

    /// <summary>It lies over the main screen instead of replacing it.</summary>
    public bool IsPopup { get; init; }

    /// <summary>As a popup it first hides all others.</summary>
    public bool OverridePopups { get; init; }
}
