namespace Hairpin.Game;

/// <summary>Chooses the cars of the traffic, by the keys of their templates.</summary>
public interface INpcSpawnerProvider
{
    string GetRandomNpc();

    /// <summary>A car that fits wherever another does.</summary>
    string GetRandomSedanNpc();

    List<string> GetNpcKeys();
}

/// <param name="npcKeys">At least three, and the two that are no sedans last.</param>
public sealed class NpcSpawnerSO(IReadOnlyList<string> npcKeys) : INpcSpawnerProvider
{
    public const string ContainerKey = "NpcCarCollection-NpcCars";

    const int NoSedans = 2;

    public string GetRandomNpc() => npcKeys[Chance.Range(0, npcKeys.Count)];
    public string GetRandomSedanNpc() => npcKeys[Chance.Range(0, npcKeys.Count - NoSedans)];
    public List<string> GetNpcKeys() => [.. npcKeys];
}
