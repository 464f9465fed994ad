using Hairpin.RoughPlay;

namespace Hairpin.Play.Tests;

public class RoughPlayTests
{
    /// <summary>To look into a failure: <c>dotnet run --project tools/long/RoughPlay -- 1 --cars=4</c> makes the same journey.</summary>
    [Fact]
    public void The_first_mountain_is_climbed_through_kills_and_other_mishaps_with_nothing_out_of_step()
    {
        var diary = new Diary(seed: 1, isOneSitting: false);

        Journey.Make(diary, cars: LevelDatabaseSO.CarsPerMountain);

        Assert.True(diary.Faults.Count == 0, string.Join('\n', diary.Faults));
        Assert.True(diary.Mishaps.Count >= 15, $"Only these could happen: {string.Join(", ", diary.Mishaps.Keys)}.");
    }
}
