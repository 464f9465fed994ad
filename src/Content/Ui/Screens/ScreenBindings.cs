namespace Hairpin.Content;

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
