using static Hairpin.Content.ParameterTable;

namespace Hairpin.Content;

/// <summary>A race's own metres, and its rival's place and speed for whoever shows them.</summary>
static class RaceParameters
{
    [Parameters]
    static IEnumerable<ParameterAsset> Parameters() =>
    [
        .. All(0f, Saved.Common, Limits.OnARoad, "RaceCurrentDistance", "RaceMaxDistance"),
        .. All(0f, Saved.Never, Limits.Signed, "OpponentDistance", "OpponentGapToPlayer", "RivalSpeed"),
        .. All(false, Saved.Never, "RaceActive", "RaceDriverRewardsActive"),
        P("WinSpinMultiplier", 0f), new("RaceMode", new RaceModeTypeParameter()),

        // For analytics.
        P("totalRaceCount", 0, Saved.Common), P("raceId", 0), P("raceDifficulty", ""),
    ];
}

/// <summary>The rivals' cars: each drives the body of its own number.</summary>
static class RivalCars
{
    [Assets]
    static IEnumerable<ObjectReference> All()
    {
        foreach (var rival in Enum.GetValues<RivalType>())
        {
            var body = RaceOpponentCustomizationCarTypeResolver.CarOf(rival);
            var (container, key) = PlayerCarKeysHolder.GetRivaKeys(rival);
            yield return ObjectReference.Template(container, key, () => CarTemplates.Rival(body), () => CarModel.Of(body).ReadFiles());
        }
    }
}
