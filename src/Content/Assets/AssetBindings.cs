namespace Hairpin.Content;

/// <summary>Gathers every marked asset into the game's tables.</summary>
static class AssetBindings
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
