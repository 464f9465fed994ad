namespace Hairpin.Game;

/// <summary>The race that the current car has to run next, as the interface tells of it.</summary>
public sealed class DueRace
{
    [Inject] IRaceFunnelProvider _races = null!;
    [Inject] ILevelSettingsProvider _levelSettings = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;

    public int Level => _currentLevelID.Value;

    public int Id => _races.GetActiveRaceId(Level);

    /// <summary>Null for a car without races.</summary>
    public RaceFunnelData? Row => _races.GetRaceFunnel(Level, Id);

    /// <summary>The car has a race left.</summary>
    public bool IsOpen => !_races.AreAllRacesCompleted(Level) && Row is not null;

    /// <summary>In whole horsepower, as every screen writes it: who reads as much as the race takes has it.</summary>
    public float PlayerPower => MathF.Round(_levelSettings.GetPowerInRace(), MidpointRounding.AwayFromZero);

    /// <summary>The power that it asks for; null without a race.</summary>
    public float? Difficulty => _races.TryGetRaceDifficulty(Level, Id, out var difficulty) ? difficulty : null;

    /// <summary>The car has less power than the race asks for. Whatever else stops it, this is what to mend first.</summary>
    public bool AsksForMorePower => PlayerPower < Difficulty;

    /// <summary>
    /// What the player has to do for it, as a term and its values: buy power, with what it takes and what he has, go to it, or drive on to his
    /// next car where none is left.
    /// </summary>
    public (string Term, object[] Values) WhenItOpens()
    {
        if (!IsOpen) return ("Race/OpensWithNextCar", []);
        return AsksForMorePower
            ? ("Race/NextTakes", [Id, Difficulty!, PlayerPower])
            : ("Race/Awaits", [Id]);
    }

    /// <summary>"easy", "challenging" or "hard"; null without a race.</summary>
    public string? DifficultyWord(float band = RaceDifficultyClassifier.DefaultBand) =>
        Difficulty is { } difficulty ? RaceDifficultyClassifier.Resolve(PlayerPower, difficulty, band) : null;
}
