namespace Hairpin.Content;

/// <summary>Gathers every marked asset into the tables, and binds the facade that loads them.</summary>
static class ProjectBuilderInstaller
{
    [Bindings]
    static void Bind(Container container)
    {
        container.Bind(new Assets(
        [
            .. Marked.With<AssetAttribute, Func<object>>().Select(asset => asset.Mark.EntryOf(asset.Method)),
            .. Marked.With<AssetsAttribute, Func<IEnumerable<ObjectReference>>>().SelectMany(family => family.Method()),
        ]));
        container.BindAll<ProjectBuilder>();
    }
}
