namespace Hairpin.Content;

/// <summary>Builds the objects marked with <see cref="ResidentAttribute"/>.</summary>
static class Residents
{
    const Home BoundHomes = Home.Core | Home.Start | Home.Managers | Home.Main;

    /// <summary>The sleeping residents of a home, already bound, so that they can ask for each other when they wake.</summary>
    public static List<SceneObject> Of(Home home)
    {
        var residents = Marked.With<ResidentAttribute, Func<SceneObject>>()
            .Where(resident => resident.Mark.Home.HasFlag(home))
            .Select(resident => resident.Method())
            .ToList();
        if (!BoundHomes.HasFlag(home)) return residents;
        foreach (var component in residents.SelectMany(resident => resident.Components)) Container.Current.BindAll(component);
        return residents;
    }
}
