namespace Hairpin.Game;

/// <summary>What each mountain is called, and its pictures: its map and its badge.</summary>
public static class MountainLooks
{
    public static readonly IReadOnlyList<string> Names = ["forest", "mud", "desert", "winter", "blossom", "city"];

    /// <param name="mountain">The count of mountains climbed before; it goes on after the last.</param>
    public static string NameOf(int mountain) => Names[MountainManager.GetLoopedMountainIndex(mountain, Names.Count)];

    /// <summary>Behind it the road goes on with a mountain that has been climbed before.</summary>
    public static bool IsLast(int mountain) => MountainManager.GetLoopedMountainIndex(mountain, Names.Count) == Names.Count - 1;

    public static string TitleOf(int mountain) => Localization.ToUpper($"{Localization.Translate("Generic/Mountain")} {mountain + 1}");

    /// <summary>The mountain that the player is on: one of the main road's, or that of a weekend event.</summary>
    public static (string Name, string Title) Shown(int mountain) =>
        EventManager.WeekendEventAmericaLoaded ? ("america", Localization.Translate("Map/America"))
        : EventManager.WeekendEventLoaded ? ("tokyo", Localization.Translate("Map/Tokyo"))
        : (NameOf(mountain), TitleOf(mountain));
}
