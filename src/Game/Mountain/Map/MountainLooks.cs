namespace Hairpin.Game;

/// <summary>What the pictures of each mountain are called: its map and its badge.</summary>
public static class MountainLooks
{
    public static readonly IReadOnlyList<string> Names = ["forest", "mud", "desert", "winter", "blossom", "city"];

    /// <param name="mountain">The count of mountains climbed before; it goes on after the last.</param>
    public static string NameOf(int mountain) => Names[MountainManager.GetLoopedMountainIndex(mountain, Names.Count)];
}
