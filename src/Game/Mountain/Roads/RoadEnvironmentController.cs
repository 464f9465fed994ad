namespace Hairpin.Game;

/// <summary>Scenery that takes the place of a piece's own while its theme is applied.</summary>
public sealed record EventThemeOverride(string themeName, SceneObject root, bool replaceTrees = true, bool replaceProps = true);

/// <summary>Shows the plants and things of a piece, or those of one of its themes.</summary>
public sealed class RoadEnvironmentController : Component
{
    public SceneObject? BaseTrees { get; init; }
    public SceneObject? BaseProps { get; init; }
    public IReadOnlyList<EventThemeOverride> Themes { get; init; } = [];
    public string DefaultThemeOnAwake { get; init; } = "";

    /// <summary>Empty while the piece shows its own scenery.</summary>
    public string ActiveTheme { get; private set; } = "";

    public IEnumerable<string> AvailableThemes => Themes.Select(theme => theme.themeName);

    public bool HasTheme(string themeName) => Themes.Any(theme => theme.themeName == themeName);

    /// <summary>An empty name takes every theme off.</summary>
    public void ApplyTheme(string themeName)
    {
        var applied = Themes.FirstOrDefault(theme => theme.themeName == themeName);
        if (applied is null && themeName.Length > 0)
            Log.Warning($"[RoadEnvironmentController] '{SceneObject.Name}' — theme '{themeName}' not found. Falling back to default.");

        ActiveTheme = applied?.themeName ?? "";
        BaseTrees?.Active = applied?.replaceTrees != true;
        BaseProps?.Active = applied?.replaceProps != true;
        foreach (var theme in Themes) theme.root.Active = theme == applied;
    }

    protected override void Created() => ApplyTheme(DefaultThemeOnAwake);
}
