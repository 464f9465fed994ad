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

/// <summary>Makes the table of screens out of the marked templates, and places the loader that shows them.</summary>
static class ScreenBindings
{
    [Bindings]
    static void Bind(Container container) => container.BindAll(new ScreenDataSO(
        Marked.With<ScreenAttribute, Func<SceneObject>>()
            .Select(screen => screen.Mark)
            .ToDictionary(row => row.Type, row => new ScreenSettings(row.Key, row.IsPopup, OverridePopups: row.OverridePopups))));

    [Resident(Home.Core)]
    static SceneObject Screens() => new("Screens") { Components = { new ScreenLoader(), new LoadingProgressRunner() } };
}
