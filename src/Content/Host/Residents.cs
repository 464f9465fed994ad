namespace Hairpin.Content;

/// <summary>Builds the objects marked with <see cref="ResidentAttribute"/>.</summary>
static class Residents
{
    /// <summary>The sleeping residents of a home, already bound, so that they can ask for each other when they wake.</summary>
    public static List<SceneObject> Of(Home home)
    {
        var residents = Marked.With<ResidentAttribute, Func<SceneObject>>()
            .Where(resident => resident.Mark.Home == home)
            .Select(resident => resident.Method())
            .ToList();
        if (home == Home.Road) return residents;
        foreach (var component in residents.SelectMany(resident => resident.Components)) Container.Current.BindAll(component);
        return residents;
    }
}
