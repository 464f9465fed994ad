namespace Hairpin.Content;

/// <summary>
/// Fills the container of a new game with the services and data of every folder, and places what lives from its first moment.
/// </summary>
static class ManagerInstaller
{
    public static void InstallBindings(Container container, Action<Container>? rebind)
    {
        foreach (var (_, bind) in Marked.With<BindingsAttribute, Action<Container>>().OrderBy(each => each.Mark.Order)) bind(container);
        var residents = Residents.Of(Home.Core);
        rebind?.Invoke(container);
        container.Complete();
        Scene.Persistent.AddAll(residents);
    }
}
